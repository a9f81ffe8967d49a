/*
 * Keeps one quest on the lobby card: the one with the greatest share of its target done. Show
 * picks it and fills the texts, and runs again whenever quests or the language change while the
 * card is enabled. A routine reloads the quests when the server's date moves on. Open leads to the
 * tab that the last shown quest belongs to.
 */
namespace Grimwall;

/// <summary>The lobby's card of the quest whose reward waits, or else of the one that is nearest to its target.</summary>
public sealed class NearestQuestCard : Component
{
    [FromTemplate]
    private Node _card;

    [FromTemplate]
    private Label _caption;

    [FromTemplate]
    private Label _task;

    [FromTemplate]
    private Label _reward;

    [FromTemplate]
    private ProgressBarWithText _progress;

    [FromTemplate]
    private Node _readyFrame;
    private CategoryContracts _tab;

    protected override void OnEnable()
    {
        Quests.Changed += Show;
        Texts.LanguageChanged += Show;
        Show();
        StartBoundRoutine(ReloadAtMidnight());
    }

    protected override void OnDisable()
    {
        // Undoes the subscriptions of OnEnable; otherwise each new enabling would add one more
        // call of Show.
        Quests.Changed -= Show;
        Texts.LanguageChanged -= Show;
    }

    /// <summary>Else the card would urge the player to finish a quest that has ended with the day.</summary>
    private static IEnumerator ReloadAtMidnight()
    {
        while (true)
        {
            // Read anew in each round, so that the wait is for the next change of date. Server
            // time is used, so the device's clock has no say.
            DateTime today = ServerDateTime.UTCTime.Date;
            yield return new WaitUntil(() => ServerDateTime.UTCTime.Date > today);
            QuestsApiHandler.Reload();
        }
    }

    private void Show()
    {
        // Progress 5 of 5 gives 1 and stands before 4 of 5 with 0.8; the cast keeps the fraction.
        // Rows whose quest is unknown are dropped first, because the ratio needs the quest's
        // target. With no rows left the result is null and the card is hidden.
        UserQuest? row = DB
            .Quests.UserItems.Where(row => row.State is QuestState.Start or QuestState.Finish)
            .Where(row => DB.Quests.TryGetItem(row.QuestId, out _))
            .MaxBy(row => (float)row.Progress / DB.Quests.GetItem(row.QuestId)!.Target);
        _card.Active = row is not null;
        if (row is null)
            return;
        Quest quest = DB.Quests.GetItem(row.QuestId)!;
        // Kept for Open, which may be called long after this.
        _tab = quest.GetTab();
        _readyFrame.Active = row.State == QuestState.Finish;
        _caption.Key =
            _readyFrame.Active ? "quests_card_ready"
            : quest.Type == QuestType.Daily ? "quests_card_daily"
            : "quests_card_main";
        _task.Text = quest.GetDescription();
        _reward.Text = string.Join("  ", quest.GetRewardsAsGameItems().Select(InWords));
        _progress.SetValues(row.Progress, 0, quest.Target);
    }

    /// <summary>
    /// Currencies are written as an amount, other rewards by their title.
    /// </summary>
    private static string InWords(GameItems.GameItem item) =>
        item.Type is ItemType.SoftCurrency or ItemType.HardCurrency
            ? Price.GetPriceString(item.Count, item.Type, item)
            : item.GetLocalizedTitle();

    public void Open() => WindowContracts.Open(_tab);
}
