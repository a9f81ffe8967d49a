namespace Grimwall;

/// <summary>Point capture: teams score by holding capture points.</summary>
public sealed class PointCaptureController : TDM
{
    private const int FIRST_TEAM = 1;
    private const float POINTS_CHECK_INTERVAL = 2;

    [FromTemplate]
    private Label? _capturingText;
    private RoomPlayer _myPhotonPlayer;
    private float _pointsCheckTimer = POINTS_CHECK_INTERVAL;

    public override void SetModeResponse(BattleMode row)
    {
        base.SetModeResponse(row);
        if (_capturingText.IsAlive())
            _capturingText.Key = "cp_capturing";
        MatchDuration = row.Duration;
        pointsForWin = row.PointCapture ?? int.MaxValue;
        _myPhotonPlayer = Network.Client.LocalPlayer;
        PointsManager.OnExist(() => PointsManager.Instance!.Initialize());
    }

    public override void SetBattleTarget() =>
        InterfaceController.Instance?.SetBattleTarget(Texts.Get(mode.TargetLocalizationKey));

    protected override void OnFrame()
    {
        _pointsCheckTimer -= Clock.Delta;
        if (_pointsCheckTimer > 0 || !IsActive)
            return;
        _pointsCheckTimer = POINTS_CHECK_INTERVAL;
        UpdatePlayersScore(); // first, because the teams' points may end the match
        SetRetentionPoints();
    }

    public void SetRetentionPoints()
    {
        (float mine, float theirs) = PointsManager.Instance?.GetRetentionProgress() ?? default;
        if (GlobalVariables.myTeam != FIRST_TEAM)
            (mine, theirs) = (theirs, mine);
        if (_myPointsLabel.IsAlive())
            _myPointsLabel.Text = ((int)mine).ToString();
        if (_enemyPointsLabel.IsAlive())
            _enemyPointsLabel.Text = ((int)theirs).ToString();
        if (_blueProgressBar.IsAlive())
            _blueProgressBar.Value = mine;
        if (_redProgressBar.IsAlive())
            _redProgressBar.Value = theirs;
        if (!Network.Client.IsMaster || !IsActive)
            return;
        // together, or the first alone would decide a close finish
        Network.Client.SetRoomProperties(new() { [MyPointsKey] = (int)mine, [EnemyPointsKey] = (int)theirs });
    }

    /// <summary>
    /// A score is counted by one game and told to the others, or their tables would drift apart: a player's by his own,
    /// a bot's by the master's.
    /// </summary>
    public void UpdatePlayersScore()
    {
        foreach (VirtualPlayer player in Players.CurrentPlayers)
        {
            // taken in every game, so that a new master doesn't pay it again
            int earned = PointsManager.Instance?.GetPlayerScore(player) ?? 0;
            bool isCountedHere =
                player.PlayerType == PlayerType.Bot
                    ? Network.Client.IsMaster
                    : player.Id == _myPhotonPlayer.ActorNumber;
            if (earned <= 0 || !isCountedHere)
                continue;
            player.IncreaseScore(earned);
            OnPlayerScoreChange(player);
        }
    }
}
