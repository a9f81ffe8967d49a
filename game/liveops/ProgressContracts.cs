namespace Grimwall;

/// <summary>Not built yet: the player's progress in contracts.</summary>
public static class ProgressContracts
{
    /// <summary>Not built yet: loading the contract progress from the server.</summary>
    public static void LoadData() { }
}
