namespace Grimwall;

/// <summary>Run-time cheats for developer accounts; they have no effect for other players.</summary>
public static class CheatWindow
{
    internal static bool _botsStandStill;

    /// <summary>Joins any room and plays any mode.</summary>
    public static ReactiveParameter<bool> NoRoomFilter { get; } = new(false);
    public static bool FastConnect => Dal.Settings.IsDeveloper && NoRoomFilter.Value;

    /// <summary>Whether bots that spawn from now on stand still.</summary>
    public static bool BotsStandStill() => Dal.Settings.IsDeveloper && _botsStandStill;
}
