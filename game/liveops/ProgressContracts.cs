namespace Grimwall;

/// Not built yet: the player's progress in contracts.
public static class ProgressContracts
{
    /// Not built yet: loading the contract progress from the server.
    public static void LoadData() { }
}
