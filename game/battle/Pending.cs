namespace Grimwall;

// What of the bots and of the survival mode characters call, until it is there.

public class InsanityCharacterBot(BotController player) : CharacterBot(player);
public class InsanityBotBoss : BotController;
public sealed class BotAim : Component { public void Init(BotController bot, NavAgent agent) { } }
public sealed class BotLogicController : Component
{
    public void Init(BotController bot) { }
    public void Enable() { }
    public void Disable() { }
}
public sealed class BattleUserActiveHelper { public void Check(System.Numerics.Vector3 movement) { } }
