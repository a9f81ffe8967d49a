namespace Grimwall;

/// <summary>Shows the "waiting for players" message until the match starts.</summary>
public sealed class BattleMessages : Component
{
    [FromTemplate]
    private Node _notEnoughPlayers;

    protected override void OnEnable() => Events.OnUpdateWaitForPlayersStatus += ActivateNotEnoughPlayers;

    protected override void OnDisable() => Events.OnUpdateWaitForPlayersStatus -= ActivateNotEnoughPlayers;

    public void ActivateNotEnoughPlayers(bool state) => _notEnoughPlayers.Active = state;
}
