namespace Halcyon.Ads;

public enum OfferwallGoal
{
    ChooseName = 1,
    SignIn = 2,
    WinBattles = 3,
}

/// <summary>One task of the offerwall and how far the player is with it.</summary>
public sealed record OfferwallTask(OfferwallGoal Goal, int Progress, int Target, int Gold, bool IsPaid)
{
    [JsonIgnore]
    public bool CanBeTaken => !IsPaid && Progress >= Target;
}
