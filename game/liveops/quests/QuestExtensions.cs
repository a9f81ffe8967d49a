/*
 * Derives what the menu shows of a quest, its texts, rewards and tab, from the quest's own fields
 * and the DB catalogues.
 */
using GameItems;

namespace Grimwall;

public static class QuestExtensions
{
    public static string GetTitle(this Quest quest) => Texts.Format(quest.TitleLocalizationKey, quest.Target);

    public static string GetDescription(this Quest quest) =>
        Texts.Format(quest.DescriptionLocalizationKey, quest.Target);

    public static List<GameItem> GetRewardsAsGameItems(this Quest quest)
    {
        if (quest.RewardId is not short id)
            return [];
        // RewardInfo takes precedence; RewardItems is asked only for an id missing there, and an
        // id unknown to both gives an empty list.
        if (DB.RewardInfo.TryGetItem(id, out Reward? reward))
            return reward.RewardItems.ToGameItems();
        return DB.RewardItems.TryGetValue(id, out RewardItem[]? items) ? items.ToGameItems() : [];
    }

    /// <summary>The tab of the contracts window that lists the quest.</summary>
    public static CategoryContracts GetTab(this Quest quest) =>
        quest.Type == QuestType.Daily ? CategoryContracts.DailyMissions : CategoryContracts.MainMissions;
}
