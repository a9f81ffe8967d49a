using System.Diagnostics;

/// <summary>
/// How far a beginner gets in his first survival run, and what a frame costs with the largest wave.
///   survival [RUNS]
/// </summary>
internal static class SurvivalBench
{
    private const float LongestRun = 1200;

    public static void Run(string[] more)
    {
        BattleBench.SignIn();
        int runs = more.Length > 0 ? int.Parse(more[0]) : 9;
        int[] waves = [.. Enumerable.Range(0, runs).Select(_ => Play()).Order()];
        if (runs > 0)
            BattleBench.Print("survival.wave", waves[runs / 2], $"the median of {string.Join(' ', waves)}");
        MeasureLargestWave();
        LocalServices.Leave();
    }

    private static InsanityController Begin()
    {
        BattleStarter.StartSelectedMode(BattleModeType.Insanity);
        BattleBench.Stand();
        return (InsanityController)BattleController.Controller!;
    }

    private static void Leave()
    {
        BattleController.QuitBattle();
        Loop.RunUntil(() => Scenes.Active == "MainMenu" && !LoadingMenu.IsActive, 60);
    }

    /// <summary>Plays until the first death; returns the wave in which it came.</summary>
    private static int Play()
    {
        InsanityController run = Begin();
        PlayerController me = GlobalVariables.MyPlayerController!;
        Loop.RunUntil(() => !me.IsDead);
        var player = new Beginner();
        double begin = Clock.Time;
        while (!me.IsDead && Clock.Time < begin + LongestRun)
        {
            player.Frame();
            Loop.Frame(Clock.FixedStep);
        }
        player.Frame(); // lets go of the keys
        int wave = run.WaveNumber;
        Console.Error.WriteLine($"wave {wave} after {Clock.Time - begin:0} s, {run.CollectedPoints} points");
        Leave();
        return wave;
    }

    /// <summary>The player can't die, and changes his place now and then, so that the wave keeps running.</summary>
    private static void MeasureLargestWave()
    {
        const int frames = 3000;
        const int framesAtOnePlace = 250;
        List<InsanityWaveData> waves = DB.InsanityWaveData.AllItems;
        waves[0].InsanityWaveEnemyData = waves.MaxBy(wave => wave.GetEnemiesCount())!.InsanityWaveEnemyData;
        InsanityController run = Begin();
        Loop.RunUntil(() => run.IsCreationBotFinished, 60);
        PlayerController me = GlobalVariables.MyPlayerController!;
        using var game = Process.GetCurrentProcess();
        RunAway(); // until the compiler is done with it
        double before = PictureBench.Processor(game).Own;
        RunAway();
        double each = (PictureBench.Processor(game).Own - before) / frames;
        BattleBench.Print("survival.rules", each, $"ms with {run.EnemiesLeft} enemies");
        Leave();

        void RunAway()
        {
            for (int i = 0; i < frames; i++)
            {
                if (i % framesAtOnePlace == 0)
                {
                    Keys.Press(Key.R); // who does nothing at all is sent away
                    Keys.Release(Key.R);
                    me.Node.Position = RespawnFacade.GetRespawn(me.Team).Position;
                }
                if (i % 50 == 0)
                    me.StartGodMode();
                Loop.Frame(Clock.FixedStep);
            }
        }
    }
}
