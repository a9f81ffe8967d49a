/*
 * Turns the platform's achievement records into objects that also carry a type and a group. The
 * base constructor copies and logs the record, while the two subclasses fix the type and the group
 * and take the number of steps their goal needs.
 */
namespace Social.Achievements;

public enum AchievementType : byte
{
    WayUp1 = 1,
    WayUp2 = 2,
    WayUp3 = 3,
    WayUp4 = 4,
    WayUp5 = 5,
    WayUp6 = 6,
    WayUp7 = 7,
    WayUp8 = 8,
    WayUp9 = 9,
    MoreCash1 = 10,
    MoreCash2 = 11,
    MoreCash3 = 12,
}

/// <summary>What advances an achievement.</summary>
public enum AchievementGroup : byte
{
    /// <summary>
    /// The group is what AchievementsManager compares to find the achievements that an event
    /// advances.
    /// </summary>
    LevelUp = 0,
    WatchAds = 1,
}

/// <summary>An achievement as it stood at the sign-in.</summary>
public abstract class Achievement
{
    /// <summary>
    /// The values are copied once, so a later change in the record doesn't show here.
    /// </summary>
    protected Achievement(IAchievement record, AchievementType type, AchievementGroup group)
    {
        ID = record.Id;
        Hidden = record.Hidden;
        Completed = record.Completed;
        PercentCompleted = record.PercentCompleted;
        AchievementType = type;
        AchievementGroup = group;
        ZQDebug.Log($"Init achievement: {ID}. Completed: {Completed}, Percent: {PercentCompleted}", LogContext.Social);
    }

    public string ID { get; }
    public bool Hidden { get; }
    public bool Completed { get; set; }
    public double PercentCompleted { get; }
    public AchievementType AchievementType { get; }
    public AchievementGroup AchievementGroup { get; }
}

/// <summary>
/// Each instance has the type WayUp1, whatever its level, so ID is what tells two of them apart.
/// </summary>
public sealed class LevelUpAchievement(IAchievement record, int level)
    : Achievement(record, AchievementType.WayUp1, AchievementGroup.LevelUp)
{
    private readonly int _levelsNeedCount = level;
}

public sealed class WatchAdsAchievement(IAchievement record, int adverts)
    : Achievement(record, AchievementType.MoreCash1, AchievementGroup.WatchAds)
{
    private readonly int _watchAdsNeedCount = adverts;
}
