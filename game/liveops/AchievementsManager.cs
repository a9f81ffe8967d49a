namespace Grimwall;

public static class AchievementsManager
{
    public static void LevelUpReceived() { }
}
