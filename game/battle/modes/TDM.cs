/*
 * Scores are read from the room's properties, so the clients in a room compare the same numbers.
 * When points change, the base class stores them in myPoints and enemyPoints and checks for the
 * win; the bars follow from those fields.
 */
namespace Grimwall;

/// <summary>Base of the modes with two teams.</summary>
public abstract class TDM : PointedBattleController
{
    [FromTemplate]
    protected SimpleProgressBar? _blueProgressBar;

    [FromTemplate]
    protected SimpleProgressBar? _redProgressBar;

    public override int GetMyPoints() => PropManager.GetRoomProp<int>(MyPointsKey);

    public override int GetEnemyPoints() => PropManager.GetRoomProp<int>(EnemyPointsKey);

    public override void StartBattle()
    {
        base.StartBattle();
        SetProgressBars();
    }

    /// <summary>
    /// Passes pointsForWin along with the scores, so SetModeResponse has to come first.
    /// </summary>
    public void SetProgressBars()
    {
        _blueProgressBar.Alive()?.SetValues(myPoints, 0, pointsForWin);
        _redProgressBar.Alive()?.SetValues(enemyPoints, 0, pointsForWin);
    }

    public override void OnPointsChange()
    {
        base.OnPointsChange();
        if (_blueProgressBar.IsAlive())
            _blueProgressBar.Value = myPoints;
        if (_redProgressBar.IsAlive())
            _redProgressBar.Value = enemyPoints;
    }

    /// <summary>
    /// With MaxPlayers at 10 the place is at most 5; an ally with two better allies is third.
    /// </summary>
    public override int GetPlace() =>
        PlaceAmong(Ranked.Where(player => player.IsAlly), player => player.score, MaxPlayers / 2);

    public override void HandleBots()
    {
        HandleBotsForTeam(1);
        HandleBotsForTeam(2);
    }

    public void HandleBotsForTeam(int team)
    {
        // Requested bots count as present, or repeated calls would add too many: 10 / 2 - 3 - 1
        // leaves 1 to add.
        int missing = MaxPlayers / 2 - GetCountPlayersInTeam(team) - BattlePoolBots.Requested(team);
        for (; missing > 0; missing--)
            BattlePoolBots.AddBot(team);
        for (; missing < 0; missing++)
            BattlePoolBots.RemoveBot(
                Players.CurrentPlayers.Find(player => player.team == team && player.PlayerType == PlayerType.Bot)
            );
    }

    public int GetCountPlayersInTeam(int team) => Players.CurrentPlayers.Count(player => player.team == team);
}
