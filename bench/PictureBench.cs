using System.Diagnostics;

/// <summary>Measures rendering a battle of ten at 1280 x 720 with a simulated player. Needs a display.</summary>
internal static class PictureBench
{
    private const int Frames = 600;

    /// <summary>The arguments are the quality level and the map; without them, the default and Yard 7.</summary>
    public static void Run(string[] more)
    {
        BattleBench.SignIn();
        if (more is [var level, ..])
            OptionController.ApplyQuality(int.Parse(level));
        Screen.FrameRate = 0;
        Screen.Run(
            "Bench",
            () =>
            {
                StraightToBattle.Play(BattleModeType.TeamClassic, more.ElementAtOrDefault(1) ?? Storage.Scene.ASSAULT);
                Measure().Forget();
            }
        );
        LocalServices.Leave();
    }

    private static async Task Measure()
    {
        await Tasks.Until(() => BattleController.IsBattleActive && GlobalVariables.myPlayerExists);
        await Tasks.NextFrame(); // the battle's first picture, which lies behind the loading picture
        var player = new Beginner();
        var frameTimes = new List<double>(2 * Frames);
        var sinceFirstFrame = Stopwatch.StartNew();
        await Play(100);
        using var game = Process.GetCurrentProcess();
        (double all, double own) = Processor(game);
        var watch = Stopwatch.StartNew();
        await Play(Frames);
        double seconds = watch.Elapsed.TotalSeconds;
        (double allAfter, double ownAfter) = Processor(game);
        BattleBench.Print("battle.picture", (allAfter - all) / Frames, "ms");
        // what a frame takes at least, however many cores are free
        BattleBench.Print("battle.picture.oneCore", (ownAfter - own) / Frames, "ms");
        BattleBench.Print("battle.fps", Frames / seconds, "frames/s");
        BattleBench.Print("battle.memory", game.WorkingSet64 / 1e6, "MB");
        game.Refresh();
        BattleBench.Print("battle.memory.peak", game.PeakWorkingSet64 / 1e6, "MB");
        frameTimes.Sort();
        BattleBench.Print("battle.longestFrame", frameTimes[^1] / frameTimes[frameTimes.Count / 2], "medians");
        App.Quit();

        async Task Play(int frames)
        {
            for (int i = 0; i < frames; i++)
            {
                TimeSpan before = sinceFirstFrame.Elapsed;
                player.Frame();
                await Tasks.NextFrame();
                if (before.TotalSeconds > 1)
                    frameTimes.Add((sinceFirstFrame.Elapsed - before).TotalMilliseconds);
            }
        }
    }

    /// <summary>Milliseconds so far, of all threads that draw and of the game's own.</summary>
    internal static (double All, double Own) Processor(Process game)
    {
        game.Refresh();
        double all = 0;
        double own = 0;
        foreach (ProcessThread thread in game.Threads)
        {
            if (thread.Id == game.Id)
                own = thread.TotalProcessorTime.TotalMilliseconds;
            else if (!Draws(thread))
                continue; // a thread that works now and then costs a frame nothing
            all += thread.TotalProcessorTime.TotalMilliseconds;
        }
        return (all, own);
    }

    private static bool Draws(ProcessThread thread)
    {
        try
        {
            return File.ReadAllText($"/proc/self/task/{thread.Id}/comm")
                .StartsWith("llvmpipe", StringComparison.Ordinal);
        }
        catch (IOException)
        {
            return false;
        } // the thread has just ended
    }
}
