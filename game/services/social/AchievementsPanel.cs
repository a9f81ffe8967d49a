/*
 * Fills its rows and counter from one reading of the account's achievements when it opens;
 * progress made meanwhile shows at the next opening. The button at the end goes through the social
 * adapter instead of calling Show itself.
 */
namespace Grimwall;

/// <summary>The game services' list of achievements.</summary>
public sealed class AchievementsPanel : Overlay
{
    [FromTemplate]
    private PanelTemplates<AchievementProgress> _achievements;

    [FromTemplate]
    private Label _unlocked;

    public static void Show()
    {
        // Each read of the property builds a new array, so one copy serves both the rows and the
        // counter.
        AchievementProgress[] all = GameServices.Achievements;
        AchievementsPanel panel = Open<AchievementsPanel>("Achievements");
        panel._achievements.SetItems(all);
        panel._unlocked.Text = $"{all.Count(achievement => achievement.Completed)} / {all.Length}";
    }

    public override void BackBehaviour() => Dismiss();
}

public sealed class AchievementRow : Template<AchievementProgress>
{
    [FromTemplate]
    private Label _title;

    [FromTemplate]
    private Label _task;

    [FromTemplate]
    private Label _steps;

    [FromTemplate]
    private Slider _progress;

    [FromTemplate]
    private ColorChanger _completed;

    public override void Setup(AchievementProgress achievement)
    {
        _title.Text = achievement.Goal.Title;
        _task.Text = achievement.Goal.Task;
        _steps.Text = $"{achievement.Steps} / {achievement.Goal.Steps}";
        // The percentage is scaled down to a fraction: 3 of 4 steps give 75, and the slider gets
        // 0.75.
        _progress.Value = (float)achievement.PercentCompleted / 100;
        _completed.Change(achievement.Completed);
    }
}

/// <summary>A button that opens the list of achievements.</summary>
public sealed class AchievementsButton : Component
{
    public void ShowAchievements() => SocialService.Adapter.ShowNativeUI();
}
