namespace Grimwall;

/// <summary>
/// Converts between points and the progression along the ladder, on which the k-th reward is reached at k. The rewards
/// are ordered by their points.
/// </summary>
public static class WindowInsanityRewardConverter
{
    public static float ToProgressionValue(List<InsanityReward> rewards, int points)
    {
        int reached = rewards.FindLastIndex(reward => reward.Points <= points) + 1;
        if (reached == rewards.Count)
            return reached;
        int low = Threshold(rewards, reached);
        return reached + (float)(points - low) / (Threshold(rewards, reached + 1) - low);
    }

    public static int ToPoints(List<InsanityReward> rewards, float progression)
    {
        int reached = (int)progression;
        if (reached >= rewards.Count)
            return rewards[^1].Points;
        int low = Threshold(rewards, reached);
        return (int)((progression - reached) * (Threshold(rewards, reached + 1) - low) + low);
    }

    private static int Threshold(List<InsanityReward> rewards, int number) =>
        number == 0 ? 0 : rewards[number - 1].Points;
}
