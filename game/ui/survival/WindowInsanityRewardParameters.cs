namespace Grimwall;

public sealed record WindowInsanityRewardParameters(
    BattleMode ModeData,
    WindowRewardParameters RewardWindowParams,
    InsanityStatistic statistic
);

/// <summary>What a survival run has achieved. The legends count among the bots too.</summary>
public readonly record struct InsanityStatistic(
    ObscuredInt CurrentScore,
    ObscuredInt BotsDefeated,
    ObscuredInt LegendBotsDefeated
);
