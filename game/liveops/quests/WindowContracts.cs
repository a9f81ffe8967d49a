/*
 * Opens the quest book on a chosen or default tab and keeps its daily countdown going. Both ways
 * of showing meet in ShowOn, which selects the tab, refreshes the contract, the timer and the
 * quests, and then shows the window. The countdown renews itself: OnMidnight reloads the quests
 * and the reply starts the next one.
 */
namespace Grimwall;

public sealed record ParametersContracts(CategoryContracts Tab);

/// <summary>The quest book: main and daily quests and unopened cases, under the contract's track.</summary>
public sealed class WindowContracts : WindowBaseWithParameters<ParametersContracts>
{
    [FromTemplate]
    private TabsControllerContracts _tabs;

    [FromTemplate]
    private PanelMissions _mainMissions;

    [FromTemplate]
    private PanelMissions _dailyMissions;

    [FromTemplate]
    private PanelLootboxes _storage;

    [FromTemplate]
    private ProgressContracts _progressContracts;

    [FromTemplate]
    private Node _timerHolder;

    [FromTemplate]
    private Label _timer;

    public override WindowType Type => WindowType.Contracts;

    public static void Open(CategoryContracts tab) =>
        WindowsController.Show(WindowType.Contracts, new ParametersContracts(tab));

    public override void Init(SingleWindowSettings settings)
    {
        _tabs.Action = OnCategoryChange;
        base.Init(settings);
    }

    public override void Show() => ShowOn(_tabs.DefaultCategory);

    /// <summary>
    /// Find gives null when no tab has the category, and ShowOn passes that on to the tab control.
    /// </summary>
    public override void ShowWithParameters(ParametersContracts parameters) =>
        ShowOn(_tabs.Tabs.Find(tab => tab.Category == parameters.Tab));

    private void ShowOn(TabContracts? tab)
    {
        _tabs.SelectCategory(tab);
        OnShow();
        base.Show();
    }

    private void OnShow()
    {
        _progressContracts.Init();
        StartDailyTimer();
        QuestsApiHandler.Reload(); // the day may have turned since the last request
    }

    private void OnCategoryChange(TabContracts tab)
    {
        _mainMissions.SetActive(tab.Category == CategoryContracts.MainMissions);
        _dailyMissions.SetActive(tab.Category == CategoryContracts.DailyMissions);
        _storage.SetActive(tab.Category == CategoryContracts.Storage);
    }

    /// <summary>Counts down to the server's midnight, when the daily quests change.</summary>
    private void StartDailyTimer()
    {
        // This also runs as the callback of a reload, and the window may have gone before the
        // reply arrives.
        if (!this.IsAlive())
            return;
        // At 21:30 server time the target is 00:00 of the next day, so the label starts at 2 hours
        // and 30 minutes.
        DateTime midnight = ServerDateTime.OnDeviceClock(ServerDateTime.UTCTime.Date.AddDays(1));
        TimerTicker.Start(
            new(_timer, midnight, left => Texts.Format("quests_time_left", left.Hours, left.Minutes), OnMidnight)
        );
        _timerHolder.Active = true;
    }

    private void OnMidnight()
    {
        if (!this.IsAlive())
            return;
        _timerHolder.Active = false;
        // The holder stays hidden until the reply restarts the timer. Offline, Reload returns
        // without calling back, and the next Show starts it instead.
        QuestsApiHandler.Reload(StartDailyTimer);
    }
}
