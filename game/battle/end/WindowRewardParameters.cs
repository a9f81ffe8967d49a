/*
 * Plain data for the reward and pause windows; the records compare by value, but the rewards list
 * by reference.
 */
using GameItems;

namespace Grimwall;

/// What a reward was given for.
public enum RewardSource { Battle = 0, LevelUp = 1, Lobby = 2 }

public sealed record WindowRewardParameters(RewardSource source, bool isCanToDoubleReward, int experienceIncome, List<GameItem> rewards);

public sealed record PauseParameters(int OurScore, int EnemyScore);
