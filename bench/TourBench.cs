/*
 * Drives the real game from map to map and prints load time, picture cost and memory for each
 * visit. Run signs in and opens the window; Travel goes to the main menu once, then calls Visit
 * for each map in two rounds. Visit starts a battle, waits for the player, lets LookAbout measure
 * the views and returns to the menu, from which the next visit starts.
 */
using System.Diagnostics;

/// <summary>
/// Visits every map twice in a window, as an evening does: how long it loads, what its picture costs from its way
/// points, and whether memory grows. Needs a display.
///   tour [MAP...]
/// </summary>
internal static class TourBench
{
    private const int FramesOfAView = 4;
    private static readonly Vector3 Eye = new(0, 1.64f, 0);

    public static void Run(string[] more)
    {
        BattleBench.SignIn();
        Screen.Run(
            "Bench",
            () => Travel(more.Length > 0 ? more : [.. DB.Maps.Playable.Select(map => map.Name)]).Forget()
        );
        LocalServices.Leave();
    }

    private static async Task Travel(string[] maps)
    {
        Content.Load<Template>("UI/App")!.Instantiate(); // it holds the loading picture
        SceneLoader.LoadScene(Storage.Scene.MAIN_MENU);
        await Tasks.Until(() => Scenes.Active == Storage.Scene.MAIN_MENU);
        await Tasks.Frames(30);
        // The whole list is done before it is repeated, so "again" comes after the other maps have
        // been loaded, and its memory can be compared with that of "first".
        foreach (string visit in (string[])["first", "again"])
        foreach (string map in maps)
            await Visit(map, $"tour.{map}.{visit}");
        App.Quit();
    }

    private static async Task Visit(string map, string key)
    {
        using var game = Process.GetCurrentProcess();
        TimeSpan before = game.TotalProcessorTime;
        var watch = Stopwatch.StartNew();
        StraightToBattle.Play(BattleModeType.TeamClassic, map);
        await Tasks.Until(() => Scenes.Active == map);
        await Tasks.Frames(2);
        game.Refresh();
        BattleBench.Print(key + ".load", watch.Elapsed.TotalSeconds, "s");
        BattleBench.Print(key + ".load.processor", (game.TotalProcessorTime - before).TotalSeconds, "s");
        // The load figures are already printed; the views wait until the loading picture is gone
        // and can't hide the map.
        await Tasks.Until(() => GlobalVariables.myPlayerExists && !LoadingMenu.IsActive);
        await LookAbout(game, key);
        // Process keeps figures it has read until Refresh, and the working set would otherwise be
        // an old one.
        game.Refresh();
        BattleBench.Print(key + ".memory", game.WorkingSet64 / 1e6, "MB");
        // The forced collection leaves what is still referenced, so a rise between the two rounds
        // means objects that are being held.
        BattleBench.Print(key + ".heap", GC.GetTotalMemory(forceFullCollection: true) / 1e6, "MB");
        BattleController.QuitBattle();
        await Tasks.Until(() => Scenes.Active == Storage.Scene.MAIN_MENU && !LoadingMenu.IsActive);
    }

    private static async Task LookAbout(Process game, string key)
    {
        Screen.FrameRate = 0; // each scene sets the option's limit again
        Node viewer = new Node("Viewer").Add<Camera>(camera => camera.Depth = 50).Node;
        Node[] points = [.. Node.FindRoot(nameof(WayPointsManager))!.Children];
        long triangles = 0;
        double before = PictureBench.Processor(game).All;
        var watch = Stopwatch.StartNew();
        foreach (Node point in points)
        {
            viewer.Position = point.Position + Eye;
            // Looks level towards the middle of the map: from (3, 2, 5) along (-3, 0, -4). The
            // added Z gives a point at the origin a direction, too.
            viewer.Forward = -point.Position with { Y = 0 } + Vector3.UnitZ;
            await Tasks.Frames(FramesOfAView);
            // Read once per view, after its last frame, which is why the sum is divided by the
            // points and not by the frames.
            triangles += GraphicsDevice.Triangles;
        }
        BattleBench.Print(key + ".fps", points.Length * FramesOfAView / watch.Elapsed.TotalSeconds, "frames/s");
        double spent = PictureBench.Processor(game).All - before;
        BattleBench.Print(key + ".picture", spent / points.Length / FramesOfAView, "ms");
        BattleBench.Print(key + ".triangles", triangles / points.Length, "triangles/frame");
    }
}
