/*
 * Pairs the records received at sign-in with the goals in AchievementsSettings and keeps the
 * matches in one list. A level-up or a watched advert then runs through that list and reports
 * steps to the game services and to analytics. Until the list is filled, those events report
 * nothing.
 */
namespace Social.Achievements;

/// <summary>Mirrors the account's achievements after a sign-in, and advances them with levels and watched adverts.</summary>
public static class AchievementsManager
{
    private static readonly List<Achievement> _allAchievments = [];

    public static void OnReceivedAchievements(IAchievement[] achievements) => ParseAllAchievments(achievements);

    public static void ParseAllAchievments(IAchievement[] achievements)
    {
        _allAchievments.Clear(); // a second sign-in would count every step twice
        // Ids must be unique, since ToDictionary throws on a repeated key.
        Dictionary<string, IAchievement> loaded = achievements.ToDictionary(record => record.Id);
        // Going by the goals leaves out records that have no goal, and goals without a record are
        // skipped.
        foreach (AchievementGoal goal in AchievementsSettings.All)
            if (loaded.TryGetValue(goal.Id, out IAchievement? record))
                _allAchievments.Add(
                    goal.CountsLevels
                        ? new LevelUpAchievement(record, goal.Steps)
                        : new WatchAdsAchievement(record, goal.Steps)
                );
    }

    /// <summary>Level 2 also counts level 1, so that the steps add up to the player's level.</summary>
    public static void LevelUpReceived() =>
        IncrementAchievementGroup(AchievementGroup.LevelUp, GameParams.Level.Value == 2 ? 2 : 1);

    public static void AdWasWatched() => IncrementAchievementGroup(AchievementGroup.WatchAds, 1);

    /// <summary>
    /// Unfinished achievements of a group advance together: reaching level 5 sends 1 step to each
    /// one that counts levels.
    /// </summary>
    public static void IncrementAchievementGroup(AchievementGroup group, int steps)
    {
        foreach (Achievement achievement in _allAchievments)
        {
            if (achievement.AchievementGroup != group || achievement.Completed)
                continue;
            IncrementAchievement(achievement.ID, steps);
            achievement.Completed = achievement.PercentCompleted >= 100;
        }
    }

    public static void IncrementAchievement(string achievementID, int steps)
    {
        // The steps are a gain since the last call, not a total.
        GameServices.IncrementAchievement(achievementID, steps);
        AnalyticsManager.AchievementUnlocked(achievementID, steps);
    }

    /// <summary>
    /// Goes straight to the services and leaves the mirrored list as it is.
    /// </summary>
    public static void UnlockAchievment(string achvId) => GameServices.UnlockAchievement(achvId);
}
