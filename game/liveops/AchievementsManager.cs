namespace Grimwall;

/// <summary>Not built yet: achievements.</summary>
public static class AchievementsManager
{
    /// <summary>Not built yet: progress of the achievements for reaching a level.</summary>
    public static void LevelUpReceived() { }

    /// <summary>Not built yet: progress of the achievement for watching adverts.</summary>
    public static void AdWasWatched() { }

    /// <summary>Not built yet: mirroring the account's achievements after a sign-in.</summary>
    public static void OnReceivedAchievements(IAchievement[] achievements) { }
}
