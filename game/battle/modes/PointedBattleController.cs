namespace Grimwall;

/// Two scores and a target: whoever reaches it has won.
public abstract class PointedBattleController : TimeLimitedBattleController
{
    protected Label? _myPointsLabel, _enemyPointsLabel;
    /// Whatever the points say.
    protected BattleResult forceBattleResult;
    protected int pointsForWin, myPoints, enemyPoints;
    private BattleResult? _outcome;

    public string MyPointsKey => PhotonKeys.MyTeamPointsKey;
    public string EnemyPointsKey => PhotonKeys.EnemyTeamPointsKey;

    public abstract int GetMyPoints();
    public abstract int GetEnemyPoints();
    /// 1 for the best, 0 for who isn't there.
    public abstract int GetPlace();

    public override void OnPointsChange()
    {
        Show(_myPointsLabel, ref myPoints, GetMyPoints());
        Show(_enemyPointsLabel, ref enemyPoints, GetEnemyPoints());
        CheckForceCompleteMatch();

        static void Show(Label? label, ref int shown, int points)
        {
            shown = points;
            if (label.IsAlive()) label.Text = points.ToString();
        }
    }
    public void CheckForceCompleteMatch() { if (myPoints >= pointsForWin || enemyPoints >= pointsForWin) ForceCompleteMatch(); }

    public override void OpenPauseMenu()
    {
        if (WindowsController.IsWindowOpened(WindowType.Pause) || WindowsController.IsWindowOpened(WindowType.Question)) return;
        WindowsController.Show(WindowType.Pause, new PauseParameters(myPoints, enemyPoints));
    }

    /// Who has won is settled at the finish; the scores that are still on their way count for place and share.
    public override ComplexBattleResult GetMatchResult()
    {
        if (_outcome is null)
        {
            _outcome = myPoints > enemyPoints ? BattleResult.Win : myPoints < enemyPoints ? BattleResult.Lose : BattleResult.Draw;
            RecountPoints(_outcome.Value);
        }
        ComplexBattleResult result = base.GetMatchResult();
        result.Result = forceBattleResult != BattleResult.None ? forceBattleResult : _outcome.Value;
        result.Place = (byte)GetPlace();
        result.Part = GetPart();
        return result;
    }
    /// The winners' bonus.
    public void RecountPoints(BattleResult result)
    {
        if (result is not (BattleResult.Win or BattleResult.Lose)) return;
        int bonus = DB.Config.GetValue("BattleScoreBonusForWin", 0);
        foreach (VirtualPlayer player in Players.AllPlayers) if (player.IsAlly == (result == BattleResult.Win)) player.score += bonus;
    }
    /// Of all that was scored.
    public float GetPart()
    {
        float sum = 0;
        foreach (VirtualPlayer player in Players.CurrentPlayers) sum += player.score;
        return Math.Abs(sum) < 0.1f ? 0 : myVirtualPlayer.score / sum;
    }
}
