namespace Grimwall;

/// <summary>The achievements that the game services know.</summary>
public sealed class AchievementsSettings : Asset
{
    public List<AchievementGoal> Goals = [];

    public static List<AchievementGoal> All =>
        Content.Load<AchievementsSettings>("ScriptableObject/Achievements")!.Goals;
}

/// <summary>One achievement and the steps that unlock it.</summary>
public sealed class AchievementGoal
{
    public string Id = "";
    public int Steps;

    /// <summary>Whether its steps are the player's levels; otherwise they are watched adverts.</summary>
    public bool CountsLevels;

    public string Title => Texts.Get("achievement_" + Id);
    public string Task => Texts.Format(CountsLevels ? "achievement_task_level" : "achievement_task_adverts", Steps);
}
