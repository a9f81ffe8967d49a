namespace Grimwall;

/// Not built yet: achievements.
public static class AchievementsManager
{
    /// Not built yet: progress of the achievements for reaching a level.
    public static void LevelUpReceived() { }
}
