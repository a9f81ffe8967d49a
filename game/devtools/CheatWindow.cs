namespace Grimwall;

/// Run-time cheats for developer accounts; they have no effect for other players.
public static class CheatWindow
{
    internal static bool _botsStandStill;

    /// Joins any room and plays any mode.
    public static ReactiveParameter<bool> NoRoomFilter { get; } = new(false);
    public static bool FastConnect => Dal.Settings.IsDeveloper && NoRoomFilter.Value;
    /// Whether bots that spawn from now on stand still.
    public static bool BotsStandStill() => Dal.Settings.IsDeveloper && _botsStandStill;
}
