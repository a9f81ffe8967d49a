namespace Grimwall;

/// <summary>Changes scenes: loads the next one in the background while the current one keeps running.</summary>
public static class SceneLoader
{
    private const float READY = 0.9f;

    public static void LoadScene(string name) => LoadSceneAsync(name).Forget();

    /// <summary>Starts loading a scene. The task completes at once, not when the scene is loaded.</summary>
    public static Task LoadSceneAsync(string name)
    {
        Content.ReleaseUnused();
        CoroutineContainer.Start(LoadSceneAsyncAndWait(name));
        return Task.CompletedTask;
    }

    public static IEnumerator LoadSceneAsyncAndWait(string name)
    {
        SceneLoad? load = Scenes.Load(name);
        if (load is not null)
        {
            load.AllowActivation = false;
            while (load.Progress < READY)
                yield return null;
            load.AllowActivation = true;
            while (!load.IsDone)
                yield return null;
        }
        // one that isn't there would leave the player behind the loading picture for ever
        if (Scenes.Active != name && name != Storage.Scene.MAIN_MENU)
            yield return LoadSceneAsyncAndWait(Storage.Scene.MAIN_MENU);
    }
}
