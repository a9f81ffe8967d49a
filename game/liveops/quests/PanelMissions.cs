/*
 * Shows the player's quests of the type set in the template and hands out rewards for the finished
 * ones. SetUserQuests rebuilds the rows when the panel is switched on, when quests or the language
 * change while it is enabled, and after a reward was taken. IsCanCreate decides which rows belong
 * here.
 */
using GameItems;

namespace Grimwall;

/// <summary>The list of the player's quests of one type.</summary>
public sealed class PanelMissions : Component
{
    [FromTemplate]
    private QuestType _missionsType;

    [FromTemplate]
    private PanelTemplates<UserQuest> _panelTemplates;
    private readonly QuestStateComparer _questStateComparer = new();

    protected override void OnEnable()
    {
        Quests.Changed += SetUserQuests;
        Texts.LanguageChanged += SetUserQuests;
    }

    protected override void OnDisable()
    {
        Quests.Changed -= SetUserQuests;
        Texts.LanguageChanged -= SetUserQuests;
    }

    public void SetActive(bool active)
    {
        Node.Active = active;
        if (active)
            SetUserQuests();
    }

    public void SetUserQuests() =>
        _panelTemplates
            .SetCreateCondition(IsCanCreate)
            .SetItems(DB.Quests.UserItems.Where(row => row.State != QuestState.Sleep).Order(_questStateComparer));

    public bool IsCanCreate(UserQuest row)
    {
        // A row whose quest is missing from the database is logged and skipped, so the rest of the
        // list still appears.
        if (DB.Quests.TryGetItem(row.QuestId, out Quest? quest))
            return quest.Type == _missionsType;
        ZQDebug.LogError($"PanelMissions quest {row.QuestId} is null", LogContext.General);
        return false;
    }

    public void OnButtonClick(TemplateUserQuest row)
    {
        // A tap on a quest in another state does nothing.
        if (row.UserQuest.State == QuestState.Finish)
            QuestsApiHandler.TakeReward(row.Quest, OnSuccess);
    }

    public void OnSuccess(List<GameItem> items)
    {
        WindowsController.Show(WindowType.Reward, new WindowRewardParameters(items));
        SetUserQuests();
    }
}
