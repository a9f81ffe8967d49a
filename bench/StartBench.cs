/*
 * Starts the game in child runs and prints how long each takes to reach its first usable scene.
 * Without arguments Run makes a temporary data folder and starts three runs, one after the other,
 * with the same folder and address; with arguments it is such a run and goes to Play. Play sets up
 * the services and loads the first scene, while Measure waits beside it, prints the times and
 * quits. The first run also goes on to a battle.
 */
using System.Diagnostics;

/// <summary>
/// Measures loading times: launch to a new player's first scene, to the first battle, then twice to the menu. Needs a
/// display.
/// </summary>
public static class StartBench
{
    public static void Run(string[] more)
    {
        if (more.Length > 0)
        {
            Play(more[0], more[1], more[2]);
            return;
        }
        string data = Directory.CreateTempSubdirectory("grimwall-bench-").FullName;
        string address = BattleBench.FreeAddress();
        // The order matters: "start.first" needs the empty folder and reports a finished battle,
        // which is what lets the two later runs begin in the menu.
        foreach (string key in (string[])["start.first", "start.menu", "start.menu"])
            Own.Run("start", key, data, address);
        Directory.Delete(data, recursive: true);
    }

    private static void Play(string key, string data, string address)
    {
        App.DataFolder = data;
        Connection.CONFIG_SERVER_URL = address;
        Tasks.Enter();
        LocalServices.Begin(new(address));
        GameSetup.Register();
        // Runs beside the loading; the processor time it has used by then is part of the printed
        // total.
        _ = Task.Run(() => Json.Prepare(typeof(CatalogsAllResponse)));
        Scenes.Load("Startup");
        Screen.Run("Start", () => Measure(key).Forget());
    }

    private static async Task Measure(string key)
    {
        // The condition also clicks away the two consent windows when they come up, since nobody
        // is there to do it and the start would wait for them.
        await Tasks.Until(() =>
        {
            if (WindowsController.ActiveWindow is PrivacyPolicyPanel policy)
                policy.OnAcceptClick();
            if (WindowsController.ActiveWindow is PopupAdConsent consent)
                consent.OnClick(false);
            return key == "start.menu"
                ? WindowsController.IsActiveLobbyWindow
                : Node.FindFirst<IntroPlayer>() is not null;
        });
        await Tasks.NextFrame();
        using var game = Process.GetCurrentProcess();
        // Counts from the start of the process, so the time before Run is included.
        Print(key, (DateTime.Now - game.StartTime).TotalSeconds);
        Print(key + ".processor", game.TotalProcessorTime.TotalSeconds);
        Print(
            key + ".oneCore",
            game.Threads.Cast<ProcessThread>().Max(thread => thread.TotalProcessorTime).TotalSeconds
        ); // what a start takes at least, however many cores are free
        if (key == "start.first")
        {
            // The intro and the reading are ended by code, so no time of a human player is in the
            // figure.
            var watch = Stopwatch.StartNew();
            Node.FindFirst<IntroPlayer>()!.OnFinish(skipped: true);
            await Tasks.Until(() => LoadingMenu.IsPlayerReading);
            Node.FindFirst<LoadingScene>()!.EndReading();
            await Tasks.Until(() => GlobalVariables.myPlayerExists);
            await Tasks.NextFrame();
            Print("start.battle", watch.Elapsed.TotalSeconds);
            await Fight();
        }
        App.Quit();
    }

    private static void Print(string key, double seconds) =>
        Console.WriteLine(FormattableString.Invariant($"{key} {seconds:f1} s"));

    /// <summary>Who has fought begins in the menu.</summary>
    private static async Task Fight()
    {
        // Each answer is awaited before the next request, because starting and finishing need the
        // id that creating returns.
        long id = await Answer(BattlesApi.Battles.CreateBattle(BattleModeType.TeamClassic, DB.Maps.AllItems[0].Id));
        await Answer(BattlesApi.Battles.StartBattle(id));
        await Answer(
            BattlesApi.Battles.FinishBattle(
                new(
                    id,
                    new ComplexBattleResult
                    {
                        Result = BattleResult.Win,
                        Place = 1,
                        Part = 0.1f,
                        Medals = [],
                        WeaponStatistics = [],
                    }
                )
            )
        );
    }

    /// <summary>
    /// Reads the result after IsDone has become true; until then it keeps waiting, without a time
    /// limit.
    /// </summary>
    private static async Task<T> Answer<T>(IResponseHandler<T> request)
    {
        await Tasks.Until(() => request.IsDone);
        return request.Result;
    }
}
