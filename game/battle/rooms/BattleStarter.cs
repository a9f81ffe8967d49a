/*
 * Turns a choice in the menus into a call on PhotonController. The random, team and single battles
 * end in StartSelectedMode with one mode, which reports the start and picks the way into the
 * battle. A chosen map goes to PhotonController directly.
 */
namespace Grimwall;

/// <summary>The entry points from the menus into a battle.</summary>
public static class BattleStarter
{
    public static List<BattleMode> AllModes() => DB.BattleModes.AllItems;

    /// <summary>A random mode among those unlocked at the player's level.</summary>
    public static BattleModeType GetRandomMode() =>
        AllModes()
            .FindAll(mode => mode.UnlockLevel <= GameParams.Level.Value && mode.AvailableInRandom)
            .GetRandomElement()
            .Type;

    public static void StartSelectedMode(BattleModeType mode)
    {
        // Insanity and offline play need no lobby. Otherwise a room that was left in the same mode
        // comes first, and matchmaking starts if there is none.
        AnalyticsManager.StartBattle(mode);
        if (mode == BattleModeType.Insanity || Offline.Settings.IsOffline)
            PhotonController.Instance.StartOfflineInsanity();
        else if (!PhotonController.Instance.TryToJoinAbandonedRoom(mode))
            PhotonController.Instance.JoinMap(mode);
    }

    public static void StartSelectedMode(BattleMode[] modes)
    {
        if (modes.GetRandomElement() is { } mode)
            StartSelectedMode(mode.Type);
    }

    /// <summary>
    /// Undefined leaves the mode open; CheckMap settles it if a room has to be created.
    /// </summary>
    public static void StartRandomBattle() => StartSelectedMode(BattleModeType.Undefined);

    public static void StartTeamBattle() => StartSelectedMode([.. AllModes().Where(mode => mode.IsCommandMode)]);

    public static void StartSingleBattle() => StartSelectedMode([.. AllModes().Where(mode => !mode.IsCommandMode)]);

    /// <summary>Always in a new room.</summary>
    public static void StartSelectedMap(string mapName)
    {
        if (DB.Maps.GetItemByName(mapName) is not { } map)
            return;
        // The mode must be set before the call, because CreateMapRoom takes it from
        // BattleController.
        BattleController.CurrentMode = Maps.GetModeWithAvailableLevel(map);
        PhotonController.Instance.CreateMapRoom(map);
    }

    public static void StartSelectedMapAndMode(string mapName, BattleModeType mode)
    {
        // An unknown map name gives null, which JoinMap treats as a free choice of map.
        AnalyticsManager.StartBattle(mode);
        PhotonController.Instance.JoinMap(mode, DB.Maps.GetItemByName(mapName));
    }

    public static void StartTestBattle() =>
        WindowQuestion.ShowQuestion(
            "Стрельбище: тестовая зона для отработки механик.\nПрототип карты: грейбокс будущих карт",
            "Выбор тестовой комнаты",
            PhotonController.Instance.CreateTestRoom,
            PhotonController.Instance.CreateTestMapRoom,
            "СТРЕЛЬБИЩЕ",
            "ПРОТОТИП"
        );
}
