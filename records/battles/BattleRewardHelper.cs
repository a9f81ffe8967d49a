/*
 * Turns a finished battle into a reward through fixed tables. Each public method looks up the
 * match-point row for the player's current total, picks the upper or lower figure from the
 * outcome, and hands it to Reward with the experience table of its mode. Reward fills in the
 * changes only; the totals stay at their defaults for the caller to set.
 */
namespace Halcyon.Battles;

/// <summary>
/// Computes a battle's reward: experience by place, currency by share of the points, match points by division.
/// </summary>
public static class BattleRewardHelper
{
    /// <summary>
    /// Indexed by place. Entry 0 is for a result without a place and pays nothing.
    /// </summary>
    private static readonly int[] _soloExp = [0, 400, 320, 240, 220, 170, 120, 120, 110, 110, 110];
    private static readonly int[] _winExp = [0, 400, 320, 320, 240, 240];
    private static readonly int[] _loseExp = [0, 220, 220, 170, 170, 120];

    /// <summary>
    /// Rows must stay in rising order of Below, since the first row above the player's points is
    /// taken. The bound is exclusive: 39 points give 6 and 3, 40 points give 7 and 4.
    /// </summary>
    private static readonly (int Below, int Upper, int Lower)[] _matchPoints =
    [
        (40, 6, 3),
        (200, 7, 4),
        (550, 9, 5),
        (1100, 11, 0),
        (2700, 18, 0),
        (7000, 23, 0),
        (16000, 28, 0),
        (30000, 32, 0),
        (int.MaxValue, 35, -35),
    ];

    /// <summary>
    /// Places up to 5 get the upper figure. Place 6 with 100 points earns 120 experience and 4
    /// match points.
    /// </summary>
    public static BattleRewardResponse GetExpectedRewardForSoloMode(
        ComplexBattleResult result,
        int currentMatchPoints,
        bool firstBattle
    )
    {
        var (upper, lower) = MatchPoints(currentMatchPoints);
        return Reward(_soloExp, result, result.Place <= 5 ? upper : lower, firstBattle);
    }

    public static BattleRewardResponse GetExpectedRewardForTeamMode(
        ComplexBattleResult result,
        int currentMatchPoints,
        bool firstBattle
    )
    {
        var (upper, lower) = MatchPoints(currentMatchPoints);
        // A win in place 2 with 600 points earns 320 experience and 11 match points. A draw or no
        // result has an empty table, so it pays currency alone.
        return result.Result switch
        {
            BattleResult.Win => Reward(_winExp, result, upper, firstBattle),
            BattleResult.Lose => Reward(_loseExp, result, lower, firstBattle),
            _ => Reward([], result, 0, firstBattle),
        };
    }

    /// <summary>
    /// A place beyond the table earns 0 experience. The first battle pays no currency here.
    /// </summary>
    private static BattleRewardResponse Reward(
        int[] exp,
        ComplexBattleResult result,
        int matchPoints,
        bool firstBattle
    ) =>
        new()
        {
            Exp = result.Place < exp.Length ? exp[result.Place] : 0,
            SoftCurrencyCount = firstBattle ? 0 : SoftCurrency(result.Part),
            MatchPointsChanges = matchPoints,
        };

    private static int SoftCurrency(float part)
    {
        // Half of the points gives 400, none gives 50; a full share would be 750 and is held at
        // 700.
        float amount = part * 700 + 50;
        return amount < 700 ? (int)amount : 700; // a share that is not a number fails the comparison and also earns 700
    }

    private static (int Upper, int Lower) MatchPoints(int current)
    {
        foreach (var (below, upper, lower) in _matchPoints)
            if (current < below)
                return (upper, lower);
        // Reached only when current equals int.MaxValue, which is not below the last bound; same
        // figures as the last row.
        return (35, -35);
    }
}
