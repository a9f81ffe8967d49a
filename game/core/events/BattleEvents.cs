namespace Grimwall;

/// <summary>Tells the room who was killed by whom. One for each battle; the master makes it.</summary>
public sealed class BattleEvents : NetworkComponent
{
    private static BattleEvents? _instance;
    public static BattleEvents? Instance => _instance.Alive();

    protected override void OnWake() => _instance = Instance ?? this;

    /// <summary>Reports a kill to the whole room; the damage record names the victim.</summary>
    public void SendKillEvent(DamageInfo info) => NetworkView.Call(nameof(OnKill), To.All, info);

    [RemoteCall]
    private void OnKill(DamageInfo dInfo)
    {
        if (Players.GetPlayer(dInfo.VictimPlayerId) is not { } victim)
            return;
        // anyone in the room can send this call; only who runs the victim may mean it
        if (victim.PlayerType == PlayerType.Bot ? !Network.Caller.IsMaster : Network.Caller.ActorNumber != victim.Id)
            return;
        CountKill(victim, dInfo);
    }

    /// <summary>Whoever has killed somebody counts it himself, and the master does for his bots.</summary>
    public static void CountKill(VirtualPlayer victim, DamageInfo dInfo)
    {
        if (dInfo.DamageDealer is not { } dealer)
            return;
        if (dealer.Id == Network.Client.LocalPlayer.ActorNumber)
            Events.MyKill(victim, dInfo);
        if (Network.Client.IsMaster && dealer.PlayerType == PlayerType.Bot)
            BattlePoolBots.OnKill(victim, dInfo);
    }
}
