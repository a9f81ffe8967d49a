namespace Grimwall;

/// <summary>Says how many things wait to be taken on one tab of the contracts window, or in all of it.</summary>
public sealed class QuestBadge : Component
{
    /// <summary><c>Undefined</c> stands for the whole window.</summary>
    [FromTemplate]
    private CategoryContracts _tab;

    [FromTemplate]
    private Node _badge;

    [FromTemplate]
    private Label _count;

    protected override void OnEnable()
    {
        Quests.Changed += Show;
        ProgressContracts._onLoad += Show;
        Show();
    }

    protected override void OnDisable()
    {
        Quests.Changed -= Show;
        ProgressContracts._onLoad -= Show;
    }

    private void Show()
    {
        int waiting = Waiting(_tab);
        _badge.Active = waiting > 0;
        _count.Text = $"{Math.Min(waiting, 99)}";
    }

    private static int Waiting(CategoryContracts tab) =>
        tab switch
        {
            CategoryContracts.Storage => DB.RewardInfo.UserItems.Sum(box => box.Count),
            CategoryContracts.Undefined => Waiting(CategoryContracts.MainMissions)
                + Waiting(CategoryContracts.DailyMissions)
                + Waiting(CategoryContracts.Storage)
                + (ProgressContracts.IsPrizeReady ? 1 : 0),
            _ => DB.Quests.UserItems.Count(row =>
                row.State == QuestState.Finish && DB.Quests.GetItem(row.QuestId)?.GetTab() == tab
            ),
        };
}
