namespace Grimwall;

/// <summary>Orders quests by the sum of their block and their state's rank.</summary>
public sealed class QuestStateComparer : IComparer<UserQuest>
{
    public const short ADS_QUEST_ID = 39;

    public int Compare(UserQuest? x, UserQuest? y) => GetPriority(x!) - GetPriority(y!);

    /// <summary>
    /// A lower sum sorts first. In block 10 a finished quest gets 11 and a rewarded one 13, which
    /// equals a finished quest of block 12, so blocks with close ids interleave.
    /// </summary>
    public static int GetPriority(UserQuest quest) => GetQuestBlock(quest) + GetQuestState(quest);

    /// <summary>
    /// A quest missing from the catalogue gets 32767, which puts it behind smaller block ids.
    /// </summary>
    public static int GetQuestBlock(UserQuest quest) =>
        DB.Quests.TryGetItem(quest.QuestId, out Quest? model) ? model.QuestBlockId : short.MaxValue;

    public static int GetQuestState(UserQuest quest) =>
        quest.State switch
        {
            QuestState.Start when quest.QuestId == ADS_QUEST_ID => 0,
            QuestState.Finish => 1,
            QuestState.Start => 2,
            QuestState.Rewarded => 3,
            QuestState.Sleep => 4,
            _ => 5,
        };
}
