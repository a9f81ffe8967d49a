/*
 * Stores one win counter per battle type in the protected preferences, under the key that KeyOf
 * picks. Writes go through SetWinsCounter, which stores the value before raising the event, so a
 * listener that reads the counter gets the new number.
 */
namespace Grimwall;

/// <summary>Counters of won battles, kept on this device.</summary>
public static class WinCounter
{
    public enum WinType
    {
        Arena = 0,
        Сhallenge = 1,
        Deathmatch = 2,
        TeamBattle = 3,
    }

    public delegate void WinsCounterUpdated(WinType type);

    /// <summary>
    /// Saved counts are found by these keys; renaming one would cut players off from their earlier
    /// wins.
    /// </summary>
    private const string arenaCounter = "MaxScoreArena";
    private const string challengeCounter = "ChallengeWins";
    private const string deathmatchCounter = "DeathmatchWins";
    private const string teamBattleCounter = "TeamBattleWins";

    public static event WinsCounterUpdated? onWinsCounterUpdated;

    /// <summary>
    /// Null marks a type without a counter: it reads as 0, and setting it stores nothing.
    /// </summary>
    private static string? KeyOf(WinType type) =>
        type switch
        {
            WinType.Arena => arenaCounter,
            WinType.Сhallenge => challengeCounter,
            WinType.Deathmatch => deathmatchCounter,
            WinType.TeamBattle => teamBattleCounter,
            _ => null,
        };

    public static int GetWinsCounter(WinType type) => KeyOf(type) is { } key ? Preferences.Protected.GetInt(key) : 0;

    public static void SetWinsCounter(WinType type, int value)
    {
        if (KeyOf(type) is { } key)
            Preferences.Protected.Set(key, value);
        onWinsCounterUpdated?.Invoke(type);
    }

    public static void IncWinsCounter() => SetWinsCounter(WinType.TeamBattle, GetWinsCounter(WinType.TeamBattle) + 1);

    /// <summary>
    /// Adds deathmatches and team battles, so 3 and 4 wins give 7; arena and challenge wins stay
    /// out.
    /// </summary>
    public static int GetOnlineWinsCounter()
    {
        Log.Info("//!! GetOnlineWinsCounter");
        return GetWinsCounter(WinType.Deathmatch) + GetWinsCounter(WinType.TeamBattle);
    }
}
