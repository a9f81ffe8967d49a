namespace Grimwall;

/// <summary>An achievement as the game services report it.</summary>
public interface IAchievement
{
    string Id { get; }
    bool Hidden { get; }
    bool Completed { get; }

    /// <summary>From 0 to 100.</summary>
    double PercentCompleted { get; }
}

/// <summary>How far the account is with one achievement.</summary>
public sealed record AchievementProgress(AchievementGoal Goal, int Steps) : IAchievement
{
    public string Id => Goal.Id;
    public bool Hidden => false;
    public bool Completed => Steps >= Goal.Steps;
    public double PercentCompleted => 100.0 * Steps / Goal.Steps;
}
