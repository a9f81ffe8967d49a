namespace Grimwall;

/// <summary>Reports a survival run's points, or keeps them until the server is back, and shows the result.</summary>
public sealed class InsanityFinishHandler(BattleMode mode) : FinishHandler
{
    /// <summary>Seconds that the result waits for the server, which is asked for minutes when it is away.</summary>
    private const float PATIENCE = 2;

    private readonly BattleMode _mode = mode;
    private InsanityStatistic _statistic;
    private bool _isPanelOpen;

    public void SetFinalStatistic(InsanityStatistic statistic) => _statistic = statistic;

    public override void ShowReward(ComplexBattleResult result)
    {
        _match = BattleController.Controller;
        int points = _statistic.CurrentScore;
        if (Offline.Settings.IsOffline || App.IsQuitting) // a game that is closing wouldn't hear the reply
        {
            CacheChanges.CacheInsanity.Save(points);
            OpenPanel();
            return;
        }
        CacheChanges.CacheInsanity.SendPointsToBase(points, OnRewardReceived).Otherwise(OpenPanel);
        CoroutineContainer.DelayRealtimeAction(PATIENCE, OpenPanel);
    }

    public void OnRewardReceived(ChangesProfileResponse reply)
    {
        ServerActions.UpdateProfile(reply);
        OpenPanel();
        WindowInsanityReward.DayBest.Raise(_statistic.CurrentScore); // also if he has left without seeing the ladder
    }

    public void OpenPanel()
    {
        if (_isPanelOpen || !IsAwaited)
            return;
        _isPanelOpen = true;
        WindowRewardParameters reward = GetWindowRewardParameter();
        MainMenuHelper.lastBattleReward = reward;
        WindowsController.Show(
            WindowType.RewardInsanity,
            new WindowInsanityRewardParameters(_mode, reward, _statistic)
        );
    }

    public static WindowRewardParameters GetWindowRewardParameter() =>
        new(WindowRewardParameters.Source.Battle, false, 0, []);
}
