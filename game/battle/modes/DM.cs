namespace Grimwall;

/// <summary>Base of the free-for-all modes, in which each kill is a point.</summary>
public abstract class DM : PointedBattleController
{
    [FromTemplate]
    protected Label? _myPlace;

    public override int GetMyPoints() => myVirtualPlayer.kills;

    public override int GetEnemyPoints()
    {
        int best = 0;
        foreach (VirtualPlayer player in Players.CurrentPlayers)
            if (player != myVirtualPlayer)
                best = Math.Max(best, player.kills);
        return best;
    }

    public override void OnPointsChange()
    {
        base.OnPointsChange();
        if (_myPlace.IsAlive())
            _myPlace.Text = $"#{GetPlace()}";
    }

    /// <summary>Rechecks the score when a player's kill count changes, so every client sees the final kill.</summary>
    public override void OnPlayerUpdate(object[] playerAndProps)
    {
        base.OnPlayerUpdate(playerAndProps);
        if (
            playerAndProps is [_, IReadOnlyDictionary<string, object> props]
            && props.ContainsKey(PhotonKeys.PLAYER_KILLS)
        )
            OnPointsChange();
    }

    public override int GetPlace() => PlaceAmong(Ranked, player => player.kills, MaxPlayers);

    /// <summary>The master gives a new player a team of his own, unless he already has one.</summary>
    public override void OnRealPlayerConnected(VirtualPlayer player)
    {
        base.OnRealPlayerConnected(player);
        if (
            !Network.Client.IsMaster
            || VirtualPlayer.GetPhotonPlayer(player) is not { } member
            || PropManager.GetPlayerProp<int>(member, PhotonKeys.PLAYER_TEAM) != 0
        )
            return;
        player.team = OwnTeam();
        PropManager.SetPlayerProp(member, PhotonKeys.PLAYER_TEAM, player.team);
    }

    private static int OwnTeam() => Dice.Shared.Next(int.MinValue, int.MaxValue);

    public override void HandleBots()
    {
        int missing = MaxPlayers - Players.CurrentPlayers.Count - BattlePoolBots.Requested();
        for (; missing > 0; missing--)
            BattlePoolBots.AddBot(OwnTeam());
        for (; missing < 0; missing++)
            BattlePoolBots.RemoveBot(Players.CurrentPlayers.Find(player => player.PlayerType == PlayerType.Bot));
    }
}
