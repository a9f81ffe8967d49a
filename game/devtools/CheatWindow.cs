namespace Grimwall;

/// What a developer may switch while the game runs; for everybody else it is off.
public static class CheatWindow
{
    internal static bool _botsStandStill;

    /// Joins any room and plays any mode.
    public static ReactiveParameter<bool> NoRoomFilter { get; } = new(false);
    public static bool FastConnect => Dal.Settings.IsDeveloper && NoRoomFilter.Value;
    /// Of those that are made from now on.
    public static bool BotsStandStill() => Dal.Settings.IsDeveloper && _botsStandStill;
}
