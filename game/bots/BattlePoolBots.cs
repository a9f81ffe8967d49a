namespace Grimwall;

/// Makes the bots of a battle; works on the master client.
public class BattlePoolBots : Component
{
    public static void OnKill(VirtualPlayer target, DamageInfo dInfo)
    {
        VirtualPlayer dealer = dInfo.DamageDealer!;
        (dealer.lastKillTimeTicks, dealer.lastVictimId) = (Clock.Now.Ticks, target.Id);
        Events.BotKill(target, dInfo);
    }
}
