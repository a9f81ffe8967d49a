/*
 * Shows the figures of a finished run and animates a line along a ladder of rewards. Two sliders
 * share the ladder: the new one climbs from 0 to this run's score, while the old one starts at the
 * day's earlier best and is pushed along once overtaken. The slots follow the old line, so they
 * show what the day has reached, not just this run. Pressing back first finishes a running fill,
 * then leaves for the reward window or quits the battle.
 */
namespace Grimwall;

/// <summary>The result of a survival run, and how far the day's best score has climbed the ladder of rewards.</summary>
public sealed class WindowInsanityReward : WindowBaseWithParameters<WindowInsanityRewardParameters>
{
    /// <summary>Rewards a second.</summary>
    private const float FILLING_SPEED = 0.75f;
    private const float ADDITIONAL_OFFSET = 200;
    private const string REWARD_CACHED_DATE_KEY = "WindowInsanityRewardCachedDate";
    private const string REWARD_CACHED_VALUE_KEY = "WindowInsanityRewardCachedValue";

    /// <summary>The day's best score, whether or not the server has heard of it.</summary>
    public static readonly DailyBest DayBest = new(REWARD_CACHED_VALUE_KEY, REWARD_CACHED_DATE_KEY);

    [FromTemplate]
    private WindowInsanityRewardStatistic _statisticTemplate;

    [FromTemplate]
    private Node _statisticHolder;

    [FromTemplate]
    private Node _ladder;

    [FromTemplate]
    private Scroll _scrollRect;

    [FromTemplate]
    private Row _slotHolder;

    [FromTemplate]
    private InsanityGameItemUI _slot;

    [FromTemplate]
    private Rect _lineRect;

    [FromTemplate]
    private Label _pointsCollectedNew;

    [FromTemplate]
    private Label _pointsCollectedOld;

    [FromTemplate]
    private Slider _progressOldSlider;

    [FromTemplate]
    private Slider _progressNewSlider;

    /// <summary>Tells the player that his rewards come once the server is back.</summary>
    [FromTemplate]
    private Node _unsentNote;
    public int pointsToDebug;
    private readonly WindowInsanityRewardSlotsController _slotsController = new();
    private readonly WindowInsanityRewardStatisticController _statisticsController = new();
    private WindowInsanityRewardParameters _parameters;
    /// <summary>
    /// Ascending by points, since the converter's search and the slot numbers depend on that order.
    /// </summary>
    private List<InsanityReward> _rewards = [];

    /// <summary>The day's best before this run.</summary>
    private int _collectedPointsForToday;
    private Routine? _filling;
    private bool _isFillingLineNow;

    public override WindowType Type => WindowType.RewardInsanity;
    private int NewPoints => _parameters.statistic.CurrentScore;

    public override void ShowWithParameters(WindowInsanityRewardParameters parameters)
    {
        base.ShowWithParameters(parameters);
        _parameters = parameters;
        _rewards = [.. DB.InsanityRewards.AllItems.OrderBy(reward => reward.Points)];
        // Must come before Raise, or the old line would already start at this run's score whenever
        // it is a new best.
        _collectedPointsForToday = GetMaxCollectedPointsForToday();
        DayBest.Raise(NewPoints);
        _unsentNote.Active = CacheChanges.CacheInsanity.IsExist;
        ShowStatistics();
        ShowLadder();
    }

    public static int GetMaxCollectedPointsForToday() => DayBest.Value;

    private void ShowStatistics()
    {
        // the profile doesn't know a run that the server hasn't heard of
        int record = Math.Max(UserData.PlayerProfile.RecordForInsanity, DayBest.Value);
        InsanityStatistic statistic = _parameters.statistic;
        Add(WindowInsanityRewardStatisticController.TOTAL_SCORE_LOCALIZATION, NewPoints).SetSpecialColor();
        Add(WindowInsanityRewardStatisticController.BEST_SCORE_LOCALIZATION, record);
        Add(WindowInsanityRewardStatisticController.DEFEATED_LOCALIZATION, statistic.BotsDefeated);
        Add(WindowInsanityRewardStatisticController.DEFEATED_BOSS_LOCALIZATION, statistic.LegendBotsDefeated);

        WindowInsanityRewardStatistic Add(string key, int value) =>
            _statisticsController.CreateSlot(_statisticTemplate, _statisticHolder, key, value);
    }

    /// <summary>For developers: fills the ladder again, as if the run had brought <c>pointsToDebug</c>.</summary>
    public void DebugFills()
    {
        // Only the score in the parameters is replaced; neither the stored best nor the old line's
        // starting point changes.
        _parameters = _parameters with { statistic = _parameters.statistic with { CurrentScore = pointsToDebug } };
        ShowLadder();
    }

    // ---- the ladder

    private void ShowLadder()
    {
        _ladder.Active = _rewards.Count > 0;
        if (_rewards.Count == 0)
            return;
        LayOut();
        InitLines();
    }

    private void LayOut()
    {
        // One unit of either slider is one reward, so progression values can be assigned directly.
        _progressOldSlider.MaxValue = _rewards.Count;
        _progressNewSlider.MaxValue = _rewards.Count;
        float step = _slot.Get<Rect>()!.Width + _slotHolder.Spacing;
        // With a step of 250 and 5 rewards the line is 250 * 6 - 200 = 1300 wide.
        _lineRect.Width = step * (_rewards.Count + 1) - ADDITIONAL_OFFSET;
    }

    private void InitLines()
    {
        SetNewLine(0, 0);
        _slotsController.CreateSlots(_slot, _slotHolder.Node, _rewards);
        // Comes after CreateSlots, whose Init clears the gotten state that this call sets again
        // from the day's earlier best.
        SetOldLine(_collectedPointsForToday, ToProgression(_collectedPointsForToday));
        // A fill already under way is kept, so two routines never drive the same line.
        if (!_isFillingLineNow)
            _filling = StartRoutine(FillLine());
    }

    /// <summary>
    /// With rewards at 100 and 300 points, 150 points give 1 + 50 / 200 = 1.25, a quarter of the
    /// way from the first reward to the second; scores past the last reward stay at the count of
    /// rewards.
    /// </summary>
    private float ToProgression(int points) => WindowInsanityRewardConverter.ToProgressionValue(_rewards, points);

    private IEnumerator FillLine()
    {
        _isFillingLineNow = true;
        float goal = ToProgression(NewPoints);
        // Steps are measured in rewards, not points, so a goal of 3 takes about 4 seconds however
        // far apart the thresholds lie.
        for (float filled = 0; filled < goal; filled += FILLING_SPEED * Clock.Delta)
        {
            SetNewLine(WindowInsanityRewardConverter.ToPoints(_rewards, filled), filled);
            yield return Yielders.EndOfFrame;
        }
        EndFilling();
    }

    private void EndFilling()
    {
        // The loop stops short of the goal and its points are rounded down, so the exact score is
        // set here.
        SetNewLine(NewPoints, ToProgression(NewPoints));
        _isFillingLineNow = false;
    }

    private void SetNewLine(int points, float progression)
    {
        SetLine(_progressNewSlider, _pointsCollectedNew, points, progression);
        _scrollRect.SnapTo(_pointsCollectedNew, 0, 0);
        if (progression <= _progressOldSlider.Value)
            return;
        // Sounds when a whole number is crossed: going from 1.9 to 2.1 reaches the second reward,
        // from 2.1 to 2.4 reaches none.
        if ((int)progression > (int)_progressOldSlider.Value)
            UiSystem.PlaySound("Reward");
        SetOldLine(points, progression);
    }

    private void SetOldLine(int points, float progression)
    {
        SetLine(_progressOldSlider, _pointsCollectedOld, points, progression);
        _slotsController.SetSlotsGotten(progression);
    }

    /// <summary>The label rides on the line's end. Where the two labels meet, the old one gives way.</summary>
    private void SetLine(Slider line, Label label, int points, float progression)
    {
        line.Value = progression;
        label.Text = points.ToString();
        label.X = _lineRect.Width * line.Ratio;
        bool areApart = MathF.Abs(_pointsCollectedOld.X - _pointsCollectedNew.X) > _pointsCollectedOld.Width;
        _pointsCollectedOld.Node.Active = areApart;
    }

    // ---- leaving

    /// <summary>The first press ends the filling, the next one goes on.</summary>
    public override void BackBehaviour()
    {
        if (_isFillingLineNow)
        {
            // Stopped first, or the routine would draw the line back to where it was on its next
            // frame.
            StopRoutine(_filling);
            EndFilling();
            return;
        }
        base.BackBehaviour();
        if (_parameters.RewardWindowParams.IsRewardsEmpty)
            BattleController.QuitBattle();
        else
            WindowsController.Show(WindowType.Reward, _parameters.RewardWindowParams);
    }
}
