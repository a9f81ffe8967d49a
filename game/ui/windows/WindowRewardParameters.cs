/*
 * Describes a reward for WindowReward: its source, experience, items and whether it can be
 * doubled.
 */
using GameItems;

namespace Grimwall;

public sealed record WindowRewardParameters(
    WindowRewardParameters.Source source,
    bool isCanToDoubleReward,
    int experienceIncome,
    List<GameItem> rewards
)
{
    /// <summary>What the reward was given for.</summary>
    public enum Source
    {
        Battle = 0,
        LevelUp = 1,
        Lobby = 2,
    }

    public WindowRewardParameters(List<GameItem> rewards)
        : this(Source.Lobby, false, 0, rewards) { }

    /// <summary>
    /// Items with a count of 0 don't matter, so a list holding only those is empty too.
    /// </summary>
    public bool IsRewardsEmpty => !rewards.Exists(item => item.Count > 0);
}
