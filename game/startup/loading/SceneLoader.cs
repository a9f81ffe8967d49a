using System.Collections;

namespace Grimwall;

/// Changes scenes: loads the next one in the background while the current one keeps running.
public static class SceneLoader
{
    private const float READY = 0.9f;

    public static void LoadScene(string name) => LoadSceneAsync(name).Forget();

    /// Starts loading a scene. The task completes at once, not when the scene is loaded.
    public static Task LoadSceneAsync(string name)
    {
        CoroutineContainer.Start(LoadSceneAsyncAndWait(name));
        return Task.CompletedTask;
    }
    public static IEnumerator LoadSceneAsyncAndWait(string name)
    {
        SceneLoad? load = Scenes.Load(name);
        if (load is not null)
        {
            load.AllowActivation = false;
            while (load.Progress < READY) yield return null;
            load.AllowActivation = true;
            while (!load.IsDone) yield return null;
        }
        // one that isn't there would leave the player behind the loading picture for ever
        if (Scenes.Active != name && name != Storage.Scene.MAIN_MENU) yield return LoadSceneAsyncAndWait(Storage.Scene.MAIN_MENU);
    }
}

/// Prepares each scene that has been loaded.
public sealed class SceneLoadingLogger : Component
{
    protected override void OnEnable() => Scenes.Loaded += OnLevelFinishedLoading;
    protected override void OnDisable() => Scenes.Loaded -= OnLevelFinishedLoading;

    public static void OnLevelFinishedLoading(string scene)
    {
        ZQDebug.Log($"<color=maroon><b>{scene} scene loaded (in Single mode)</b></color> ", LogContext.System);
        string name = scene == TestContentSettings.Settings.TestMapScene ? Storage.Scene.TEST_MAP : scene;
        bool isBattle = DB.Maps.IsBattleScene(name);
        if (isBattle && Network.Client.InRoom) PrepareBattleScene();      // without a room it is a map to look at
        QualityEffectsController.OnSceneLoaded(isBattle);
        if (isBattle) LoadingMenu.Hide();
        PrefabLoader.GetMapSettings(name)?.SetCurrent();
    }
    private static void PrepareBattleScene()
    {
        Content.Load<Template>("Pool")?.Instantiate();
        PrefabLoader.GetHUD()?.Instantiate();
        // nobody sees it behind the loading picture, and a battle itself leaves next to nothing to collect
        if (!App.IsHeadless) GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive);
    }
}
