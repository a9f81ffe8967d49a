namespace Grimwall;

/// <summary>Chooses the first scene: the main menu, the intro or a first battle.</summary>
public static class MainMenuLoader
{
    private const string INTRO_VIDEO = "IntroVideo";

    /// <summary>Whether a battle can start. Offline, only the survival mode can, and only if it has a map.</summary>
    public static bool CanFight => !Offline.Settings.IsOffline || HasSurvivalMap;

    private static bool HasSurvivalMap =>
        DB.Maps.AllItems.Exists(map => map.GetBattleModes().Contains(BattleModeType.Insanity));

    public static void SelectAndLoadFirstScene()
    {
        if (Statistics.TotalBattlesPlayed != 0 || !CanFight)
            SceneLoader.LoadScene(Storage.Scene.MAIN_MENU);
        else if (Preferences.Plain.GetInt(INTRO_VIDEO) != 0 || !Scenes.Exists(Storage.Scene.CINEMATIC))
            StartFirstBattle();
        else
        {
            Preferences.Plain.Set(INTRO_VIDEO, 1);
            SceneLoader.LoadScene(Storage.Scene.CINEMATIC);
        }
    }

    /// <summary>The map loads in a moment, so its picture stays until the new player has read the keys on it.</summary>
    public static void StartFirstBattle()
    {
        LoadingMenu.WaitForReaderOnce();
        BattleStarter.StartRandomBattle();
    }
}
