/*
 * Asks the player to rate the game and pays for it through a quest. HandleRateApp decides whether
 * the window is due, and Show records the battle count and fills in the text and the reward. A
 * click completes the quest first and then opens the store; the return to the game closes the
 * window and leads to the main missions.
 */
namespace Grimwall;

/// <summary>Invites the player, after certain numbers of battles, to the game's page. The visit finishes a quest.</summary>
public sealed class PopupRateApp : WindowBase
{
    public const string QUEST_NAME = "rate_us";
    private const string PREFS_KEY = "LastRateShowed";
    private const int BATTLES_WITHOUT_REWARD_TEXT = 3;

    [FromTemplate]
    private Label _description;

    [FromTemplate]
    private GameItemUI _reward;
    private bool _awaitReturnToGame;

    public override WindowType Type => WindowType.RateApp;

    private static Quest? RateQuest => DB.Quests.GetItemByName(QUEST_NAME);

    public static void HandleRateApp()
    {
        if (RateQuest is not { } quest)
        {
            ZQDebug.LogError("Cant find 'rate_us' quest in catalog!", LogContext.General);
            return;
        }
        // A player who doesn't have the quest, or has already finished it, isn't asked.
        if (DB.Quests.GetUserItem(quest.Id) is null or { State: QuestState.Finish or QuestState.Rewarded })
            return;
        int battles = Statistics.TotalBattlesPlayed;
        // Due at 5, 9, 12, 24, 36 and so on. The test for more than 0 matters because 0 % 12 is 0
        // as well.
        bool isDue = battles is 5 or 9 || (battles > 0 && battles % 12 == 0);
        // Show stores the count, so coming here again without a new battle doesn't reopen the
        // window.
        if (isDue && battles != Preferences.Plain.GetInt(PREFS_KEY))
            WindowsController.Show(WindowType.RateApp);
    }

    public override void Show()
    {
        base.Show();
        int battles = Statistics.TotalBattlesPlayed;
        Preferences.Plain.Set(PREFS_KEY, battles);
        GameItems.GameItem? gold = RateQuest?.GetRewardsAsGameItems().Find(item => item.Type == ItemType.HardCurrency);
        _description.Text =
            gold is null || battles == BATTLES_WITHOUT_REWARD_TEXT
                ? Texts.Get("rate_app_text")
                : Texts.Format("quest_rate_app_text", gold.Count);
        _reward.Node.Active = gold is not null;
        if (gold is not null)
            _reward.Setup(gold);
    }

    public override void Close()
    {
        // Cleared on closing, so that gaining focus later doesn't open the missions.
        _awaitReturnToGame = false;
        base.Close();
    }

    public void OnRateClick() =>
        QuestsApiHandler.CompleteSimpleQuest(
            RateQuest!.Id,
            () =>
            {
                AnalyticsManager.LogRateUsClick();
                bool hasLeft = GameUpdate.OpenStore();
                // The player may have closed the window before this callback runs; then the return
                // must not lead anywhere.
                _awaitReturnToGame = WindowsController.ActiveWindow == this;
                // If the store didn't open, no return of focus can be counted on, so the return is
                // handled at once.
                if (!hasLeft)
                    OnReturn();
            }
        );

    public void OnLaterClick() => WindowsController.Close(this);

    protected override void OnFocus(bool focused) => OnApplicationFocus(focused);

    public void OnApplicationFocus(bool focus)
    {
        if (focus)
            OnReturn();
    }

    private void OnReturn()
    {
        if (!_awaitReturnToGame)
            return;
        WindowsController.Close(this);
        WindowContracts.Open(CategoryContracts.MainMissions);
    }
}
