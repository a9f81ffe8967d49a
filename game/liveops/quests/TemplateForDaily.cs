using Guideline;

namespace Grimwall;

/// <summary>The row of a daily quest. One that has not begun yet counts down in place of its buttons.</summary>
public sealed class TemplateForDaily : TemplateUserQuest
{
    [FromTemplate]
    private GuidelineButton _guidelineButton;

    [FromTemplate]
    private Label _timer;

    public override void Setup(UserQuest row)
    {
        base.Setup(row);
        _guidelineButton.SetId($"{row.QuestId}");
        _progressParent.Active = row.State != QuestState.Rewarded;
        _timer.Node.Active = row.StartTime > ServerDateTime.UTCTime;
        if (!_timer.Node.Active)
            return;
        _doQuickButton.SetActive(false);
        _getButton.SetActive(false);
        _completedButton.SetActive(false);
        DateTime start = ServerDateTime.OnDeviceClock(row.StartTime);
        TimerTicker.Start(new(_timer, start, left => $"{left.Minutes:00}:{left.Seconds:00}", OnBegin));
    }

    private void OnBegin()
    {
        if (this.IsAlive())
            Setup(UserQuest);
    }
}
