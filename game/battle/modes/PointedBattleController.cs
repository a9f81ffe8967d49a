namespace Grimwall;

/// <summary>Base of the modes that compare two scores; the first to reach the target wins.</summary>
public abstract class PointedBattleController : TimeLimitedBattleController
{
    [FromTemplate]
    protected Label? _myPointsLabel;

    [FromTemplate]
    protected Label? _enemyPointsLabel;

    /// <summary>A result that overrides the scores.</summary>
    [FromTemplate]
    protected BattleResult forceBattleResult;
    protected int pointsForWin;
    protected int myPoints;
    protected int enemyPoints;
    private BattleResult? _outcome;

    public string MyPointsKey => PhotonKeys.MyTeamPointsKey;
    public string EnemyPointsKey => PhotonKeys.EnemyTeamPointsKey;

    public abstract int GetMyPoints();
    public abstract int GetEnemyPoints();

    /// <summary>The local player's place, counted from 1.</summary>
    public abstract int GetPlace();

    /// <summary>
    /// Whom the result compares: those who haven't left before the end, and the local player whatever peers have said of
    /// him.
    /// </summary>
    protected IEnumerable<VirtualPlayer> Ranked =>
        Players.AllPlayers.Where(player => !player.isLeave).Union([myVirtualPlayer]);

    /// <summary>
    /// The local player's place among them. Equals share the better one, and the last is the worst, however many a master
    /// has added.
    /// </summary>
    protected int PlaceAmong(IEnumerable<VirtualPlayer> players, Func<VirtualPlayer, int> merit, int places) =>
        Math.Min(players.Count(player => merit(player) > merit(myVirtualPlayer)) + 1, places);

    public override void OnPointsChange()
    {
        Show(_myPointsLabel, ref myPoints, GetMyPoints());
        Show(_enemyPointsLabel, ref enemyPoints, GetEnemyPoints());
        CheckForceCompleteMatch();

        static void Show(Label? label, ref int shown, int points)
        {
            shown = points;
            if (label.IsAlive())
                label.Text = points.ToString();
        }
    }

    public void CheckForceCompleteMatch()
    {
        if (myPoints >= pointsForWin || enemyPoints >= pointsForWin)
            ForceCompleteMatch();
    }

    public override void OpenPauseMenu()
    {
        if (WindowsController.IsWindowOpened(WindowType.Pause) || WindowsController.IsWindowOpened(WindowType.Question))
            return;
        WindowsController.Show(WindowType.Pause, new PauseParameters(myPoints, enemyPoints));
    }

    /// <summary>
    /// The first call, when the match ends, fixes the winner and gives the winners their bonus. Scores that arrive later
    /// count only for place and share.
    /// </summary>
    public override ComplexBattleResult GetMatchResult()
    {
        if (_outcome is null)
        {
            _outcome =
                myPoints > enemyPoints ? BattleResult.Win
                : myPoints < enemyPoints ? BattleResult.Lose
                : BattleResult.Draw;
            RecountPoints(_outcome.Value);
        }
        ComplexBattleResult result = base.GetMatchResult();
        result.Result = forceBattleResult != BattleResult.None ? forceBattleResult : _outcome.Value;
        result.Place = (byte)GetPlace();
        result.Part = GetPart();
        return result;
    }

    /// <summary>Applies the winners' bonus.</summary>
    public void RecountPoints(BattleResult result)
    {
        if (result is not (BattleResult.Win or BattleResult.Lose))
            return;
        int bonus = DB.Config.GetValue("BattleScoreBonusForWin", 0);
        foreach (VirtualPlayer player in Players.AllPlayers)
            if (player.IsAlly == (result == BattleResult.Win))
                player.score += bonus;
    }

    /// <summary>The local player's share of the total score. A negative score, which only a cheat has, counts as 0.</summary>
    public float GetPart()
    {
        float sum = 0;
        foreach (VirtualPlayer player in Ranked)
            sum += Math.Max((int)player.score, 0);
        return sum < 0.1f ? 0 : Math.Max((int)myVirtualPlayer.score, 0) / sum;
    }
}
