/*
 * Sizes the player's next battle from the number of battles already played. TryGetMaxPlayersInRoom
 * finds the catalog row for that number, and the properties derive the room size and the bot modes
 * from it. InOneRange reads the same rows to tell whether two players are at a comparable stage.
 */
namespace Grimwall.Scripts.DataTransfer.NadirDataModel;

/// <summary>How many real players meet in the player's next battle; bots fill the rest.</summary>
public static class MaxPlayersInRoomController
{
    private const string BOTS_ONLY_BATTLES = "BotsOnlyBattles";
    private const byte MAX_PLAYERS = 10;

    public static bool TryGetMaxPlayersInRoom(
        [System.Diagnostics.CodeAnalysis.NotNullWhen(true)] out BattlePlayersCount? playersInRoom
    )
    {
        // The first battle, with 0 played, uses the row whose BattleNumber is 0.
        playersInRoom = DB.MaxPlayersInRoom.AllItems.Find(row => row.BattleNumber == Statistics.TotalBattlesPlayed);
        return playersInRoom is not null;
    }

    public static byte TotalPlayers =>
        TryGetMaxPlayersInRoom(out BattlePlayersCount? row) ? row.GetTotal() : MAX_PLAYERS;

    /// <summary>
    /// A config value of 1 is enough alone. Otherwise the row must have no real players; a missing
    /// row gives 10 and so does not count.
    /// </summary>
    public static bool IsVSBotsOnly =>
        DB.Config.GetValue(BOTS_ONLY_BATTLES, 0) == 1 || (TotalPlayers == 0 && !CheatWindow.FastConnect);

    /// <summary>The own side may have real players, the other has none.</summary>
    public static bool IsAlliesVSBots =>
        !CheatWindow.FastConnect && TryGetMaxPlayersInRoom(out BattlePlayersCount? row) && row.RealPlayersEnemy == 0;

    /// <summary>Whether players with so many battles may meet this one.</summary>
    public static bool InOneRange(int number)
    {
        int played = Statistics.TotalBattlesPlayed;
        if (number == played)
            return true;
        // Battle numbers serve as indexes here, so the order of the rows matters. If the last row
        // without real enemies is at index 4, players with 5 and 20 battles may meet, but those
        // with 3 and 5 may not.
        List<BattlePlayersCount> rows = DB.MaxPlayersInRoom.AllItems;
        int last = rows.FindLastIndex(AgainstBots);
        if (last < number && last < played)
            return true;
        return IsAgainstBots(played) && IsAgainstBots(number);

        bool IsAgainstBots(int battle) => battle >= 0 && battle < rows.Count && AgainstBots(rows[battle]);
        static bool AgainstBots(BattlePlayersCount row) => row.RealPlayersEnemy == 0;
    }
}

public static class BattlePlayersCountExtension
{
    public static byte GetTotal(this BattlePlayersCount row) => (byte)(row.RealPlayersAlly + row.RealPlayersEnemy);
}
