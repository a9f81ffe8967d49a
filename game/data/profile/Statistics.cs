/*
 * Reads the overall totals from the profile and keeps one row per character in a list. Rows come
 * from a full server load or one at a time from replies.
 */
namespace Grimwall.Scripts.DataTransfer.NadirDataModel;

/// <summary>The player's battle statistics, in total and per character.</summary>
public static class Statistics
{
    public static List<UserCharacterStatistic> Characters { get; private set; } = [];

    public static int TotalBattlesPlayed => UserData.PlayerProfile.TotalBattlesCount;
    public static int TotalWins => UserData.PlayerProfile.WinBattlesCount;
    public static int TotalLoses => UserData.PlayerProfile.FailBattlesCount;
    /// <summary>
    /// Divides wins by losses, not by battles: 30 wins and 20 losses give 1.5. Without losses the
    /// result is 1 for any number of wins, which avoids dividing by zero.
    /// </summary>
    public static float TotalWinRate => TotalLoses == 0 ? 1 : (float)TotalWins / TotalLoses;

    public static UserCharacterStatistic GetStatByCharacter(Character character)
    {
        if (Characters.Find(row => row.CharacterId == character.Id) is { } found)
            return found;
        Log.Info($"There is no statistic for {character.Name} character");
        // The blank row is not added to the list, so changes made to it are not kept.
        return new() { CharacterId = character.Id };
    }

    public static void UpdateStatistic(UserCharacterStatistic statistic)
    {
        int index = Characters.FindIndex(row => row.CharacterId == statistic.CharacterId);
        // Removing the old row first keeps one per character; the updated row moves to the end.
        if (index >= 0)
            Characters.RemoveAt(index);
        Characters.Add(statistic);
    }

    /// <summary>Reloads the statistics from the server, unless the game is offline.</summary>
    public static void UpdateStatistic()
    {
        if (!Offline.Settings.IsOffline)
            BattlesApi.Statistics.GetStatistic().Subscribe(Update);
    }

    public static void Update(UserCharacterStatistic[] rows)
    {
        // Empties the old list for anyone still holding it, before a new list takes its place.
        Characters.Clear();
        Characters = [.. rows];
    }
}
