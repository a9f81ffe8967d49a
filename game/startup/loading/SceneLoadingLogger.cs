namespace Grimwall;

/// <summary>Prepares each scene that has been loaded.</summary>
public sealed class SceneLoadingLogger : Component
{
    protected override void OnEnable() => Scenes.Loaded += OnLevelFinishedLoading;

    protected override void OnDisable() => Scenes.Loaded -= OnLevelFinishedLoading;

    public static void OnLevelFinishedLoading(string scene)
    {
        ZQDebug.Log($"<color=maroon><b>{scene} scene loaded (in Single mode)</b></color> ", LogContext.System);
        string name = scene == TestContentSettings.Settings.TestMapScene ? Storage.Scene.TEST_MAP : scene;
        bool isBattle = DB.Maps.IsBattleScene(name);
        if (isBattle && Network.Client.InRoom)
            PrepareBattleScene(); // without a room it is a map to look at
        QualityEffectsController.OnSceneLoaded(isBattle);
        if (isBattle)
            LoadingMenu.Hide();
        PrefabLoader.GetMapSettings(name)?.SetCurrent();
    }

    private static void PrepareBattleScene()
    {
        Content.Load<Template>("Pool")?.Instantiate();
        PrefabLoader.GetHUD()?.Instantiate();
        // the first shot, hit and death would wait for these
        string[] effects =
        [
            .. Content.PathsIn("Particles"),
            .. Content.PathsIn("Trails"),
            "Blood_hit",
            "Bonus",
            "AmmoBonus",
        ];
        foreach (string path in effects)
            Content.Load<Template>(path)?.Preload();
        // nobody sees it behind the loading picture, and a battle itself leaves next to nothing to collect
        Screen.WarmUp();
    }
}
