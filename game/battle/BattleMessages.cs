namespace Grimwall;

/// <summary>Shows the "waiting for players" message until the match starts.</summary>
[Dormant("Not built yet: its place in the battle display.")]
public sealed class BattleMessages : Component
{
    private Node _notEnoughPlayers;

    protected override void OnEnable() => Events.OnUpdateWaitForPlayersStatus += ActivateNotEnoughPlayers;

    protected override void OnDisable() => Events.OnUpdateWaitForPlayersStatus -= ActivateNotEnoughPlayers;

    public void ActivateNotEnoughPlayers(bool state) => _notEnoughPlayers.Active = state;
}
