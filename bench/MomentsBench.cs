/*
 * Runs a parent that does the damage and child processes that play, all against one backend on a
 * fixed address. Run starts them, kills a player or the backend at random until the time is up,
 * then sends the players "end" and judges their exit codes. Play is the child's side: it drives
 * the game frame by frame through Live and reports on its standard output. RecordLine picks the
 * lines that begin with Lobby or Fault out of that output. Folders are kept between starts, so a
 * new process finds what the killed one had saved.
 */
using System.Diagnostics;
using System.Globalization;

/// <summary>
/// Stress test: players leave, minimise the game or are killed at random, and the services crash now and then. Each
/// player must get back to the lobby with nothing lost.
///   moments [GAMES] [SECONDS]
/// </summary>
internal static class MomentsBench
{
    private const string Fault = "FAULT ";
    private const string Lobby = "lobby ";
    private const int SecondsOfABattle = 20;
    /// <summary>
    /// The child gives up after this long without a change; the parent waits up to twice as long
    /// for each player's end, so a stuck child can still report it.
    /// </summary>
    private const int SecondsStuck = 100;

    public static int Run(string[] more)
    {
        // Run starts its own players with these arguments, so the same entry point serves parent
        // and child.
        if (more is ["player", var address, var folder])
            return Play(address, folder);
        int games = more.Length > 0 ? Number(more[0]) : 6,
            seconds = more.Length > 1 ? Number(more[1]) : 180;
        string services = BattleBench.FreeAddress(),
            home = Directory.CreateTempSubdirectory("grimwall-moments-").FullName;
        int faults = 0,
            kills = 0,
            outages = 0,
            visits = 0;
        var players = new Process[games];
        Process backend = StartServices();
        // The last number of battles each player has reported. It lives in the parent, so it
        // outlasts a killed player and shows whether his progress did too.
        var battles = new int[games];
        for (int i = 0; i < games; i++)
            players[i] = StartPlayer(i);

        for (var watch = Stopwatch.StartNew(); watch.Elapsed.TotalSeconds < seconds; )
        {
            Thread.Sleep(Random.Shared.Next(3000, 12000));
            // One time in four the services go down, for up to 15 seconds; otherwise one player is
            // killed and started again at once.
            if (Random.Shared.Next(4) == 0)
            {
                backend.Kill();
                // The new backend uses the same address and data folder, so the old process must
                // be gone first.
                backend.WaitForExit();
                outages++;
                LogEvent("the services are gone");
                Thread.Sleep(Random.Shared.Next(15000));
                backend = StartServices();
                LogEvent("the services are back");
                continue;
            }
            int victim = Random.Shared.Next(games);
            players[victim].Kill();
            players[victim].WaitForExit();
            players[victim] = StartPlayer(victim);
            kills++;
            LogEvent($"player {victim} was killed");
        }
        // The services are up again by now, as each outage ends with a new start, so every player
        // can reach the lobby online, which he needs to end well.
        foreach (Process player in players)
            if (!player.HasExited)
                player.StandardInput.WriteLine("end");
        foreach (Process player in players)
        {
            // Waits up to 200 seconds for each player. Play returns 0 only from the lobby, so any
            // other exit code is a fault, as is not ending at all.
            if (player.WaitForExit(SecondsStuck * 2000) && player.ExitCode == 0)
                continue;
            faults++;
            if (!player.HasExited)
                player.Kill();
        }
        backend.Kill();
        BattleBench.Print("moments.visits", visits, "");
        BattleBench.Print("moments.kills", kills, "");
        BattleBench.Print("moments.outages", outages, "");
        BattleBench.Print("moments.faults", faults, "");
        return faults == 0 ? 0 : 1;

        Process StartServices()
        {
            string dll = Path.Combine(AppContext.BaseDirectory, "services", "backend.dll");
            Process process = Process.Start(
                new ProcessStartInfo("dotnet", [dll, $"--urls={services}", $"--data={home}", "--idle=60"])
                {
                    RedirectStandardOutput = true,
                    RedirectStandardError = true,
                }
            )!;
            process.OutputDataReceived += (_, said) => LogEvent("services: " + said.Data);
            process.ErrorDataReceived += (_, said) => LogEvent("services: " + said.Data);
            // Redirected output has to be read all the time, or the process would block once the
            // pipe is full.
            process.BeginOutputReadLine();
            process.BeginErrorReadLine();
            return process;
        }
        void LogEvent(string what)
        {
            // Events come from the main loop and from the threads that read the services' output;
            // the array merely serves as their common lock.
            lock (players)
                File.AppendAllText(Path.Combine(home, "events.log"), $"{DateTime.Now:HH:mm:ss} {what}\n");
        }
        Process StartPlayer(int number)
        {
            // The folder depends on the number alone, so a restarted player goes on with his own
            // data, while the log below carries the time of the start in its name.
            string folder = Path.Combine(home, $"player{number}");
            Directory.CreateDirectory(folder);
            ProcessStartInfo start = Own.Order("moments", "player", services, folder);
            start.RedirectStandardOutput = true;
            start.RedirectStandardError = true;
            start.RedirectStandardInput = true;
            Process process = Process.Start(start)!;
            StreamWriter log = File.AppendText(Path.Combine(home, $"player{number}.{DateTime.Now:HHmmss}.log"));
            process.OutputDataReceived += (_, said) => RecordLine(said.Data);
            process.ErrorDataReceived += (_, said) => RecordLine(said.Data);
            process.BeginOutputReadLine();
            process.BeginErrorReadLine();
            return process;

            void RecordLine(string? line)
            {
                // A null marks the end of the stream.
                if (line is null)
                    return;
                // Standard output and standard error are read independently, so two lines may
                // arrive at once.
                lock (log)
                {
                    log.WriteLine($"{DateTime.Now:HH:mm:ss} {line}");
                    log.Flush();
                }
                if (line.StartsWith(Lobby, StringComparison.Ordinal))
                {
                    Interlocked.Increment(ref visits);
                    // Takes the number out of a line such as "lobby 4 battles, level 2, ...". If 5
                    // was known before, the line is turned into a fault and falls through to the
                    // check below, which counts and prints it. Then 4 becomes the known number, so
                    // one loss is reported once.
                    int now = Number(line[Lobby.Length..].Split(' ')[0]);
                    if (now < battles[number])
                        line = $"{Fault}he has fought {battles[number]} battles, and finds {now}";
                    battles[number] = now;
                }
                if (!line.StartsWith(Fault, StringComparison.Ordinal))
                    return;
                Interlocked.Increment(ref faults);
                Console.WriteLine($"player {number}: {line} (the log lies in {home})");
            }
        }
    }

    private static int Number(string text) => int.Parse(text, CultureInfo.InvariantCulture);

    // ---- one player

    private static readonly Beginner Hands = new();
    private static double _reads;

    private static int Play(string address, string folder)
    {
        App.DataFolder = folder;
        Connection.CONFIG_SERVER_URL = address;
        Tasks.Enter();
        GameSetup.Register();
        Log.Written += (level, line) =>
        {
            // Only errors that carry a stack trace count. The trace is joined into one line
            // because the parent reads line by line and looks for the prefix at the start.
            if (level == LogLevel.Error && line.Contains("   at "))
                Console.WriteLine(Fault + line.ReplaceLineEndings(" | "));
        };
        bool ends = false;
        // ReadLine blocks, so it can't run on the thread that drives the frames. As a background
        // thread it doesn't keep the process alive when Play returns.
        new Thread(() =>
        {
            Console.ReadLine();
            ends = true;
        })
        {
            IsBackground = true,
        }.Start();
        Scenes.Load("Startup");
        while (true)
        {
            if (
                !Live(() =>
                    Scenes.Active == "MainMenu" && WindowsController.IsActiveLobbyWindow && !LoadingMenu.IsActive
                )
            )
                return 1;
            Console.WriteLine(
                $"{Lobby}{Statistics.TotalBattlesPlayed} battles, level {GameParams.Level.Value}, {GameParams.SoftCurrency.Value} money{(Offline.Settings.IsOffline ? ", offline" : "")}"
            );
            // A lobby reached offline doesn't count as being back, so the player goes on until he
            // is online.
            if (ends && !Offline.Settings.IsOffline)
                return 0;
            if (!MainMenuLoader.CanFight)
            {
                // Waits 20 seconds at most, then goes round again, which checks the lobby and
                // reports it once more.
                Live(() => MainMenuLoader.CanFight || ends, 20);
                continue;
            }
            (WindowsController.ActiveWindow as WindowLobby)?.OnToBattleClick();

            // half of the troubles come while the battle is being found and loaded
            double moment = Clock.RealTime + Random.Shared.NextSingle() * (Random.Shared.Next(2) == 0 ? 6 : 60);
            // The game goes on during this time, with GoOn playing and closing windows.
            Live(() => Clock.RealTime > moment);
            // Taken before the trouble, since leaving the battle changes what it describes.
            string where =
                $"{Scenes.Active}, {(BattleController.IsBattleActive ? "fighting" : "not fighting")}, {WindowsController.ActiveWindow?.Type}{(LoadingMenu.IsActive ? ", loading" : "")}";
            // A 2, or a 0 without a battle to leave, causes no trouble, so some battles go on
            // undisturbed.
            switch (Random.Shared.Next(3))
            {
                case 0 when BattleController.Controller is not null:
                    Console.WriteLine("leaves: " + where);
                    BattleController.QuitBattle();
                    break;
                case 1:
                    Console.WriteLine("looks away: " + where);
                    App.Pause(true);
                    // This thread also drives the frames, so none run while the game is paused.
                    Thread.Sleep(Random.Shared.Next(14000));
                    App.Pause(false);
                    break;
            }
        }
    }

    /// <summary>As fast as life, since others play too. False when nothing has changed for too long.</summary>
    private static bool Live(Func<bool> condition, float atMost = float.MaxValue)
    {
        // Describes where the game stands. Any change restarts the clock that tells whether it is
        // stuck.
        string state = "";
        var since = Stopwatch.StartNew();
        var watch = Stopwatch.StartNew();
        // The condition is checked before the first frame, so one that already holds costs none.
        // Running out of atMost also gives true; only being stuck gives false.
        for (double end = Clock.RealTime + atMost; !condition() && Clock.RealTime < end; )
        {
            float passed = (float)watch.Elapsed.TotalSeconds;
            watch.Restart();
            // A frame that took 2 seconds moves the game on by only 0.1, so a slow load doesn't
            // become one huge step.
            Loop.Frame(Math.Clamp(passed, 0.001f, 0.1f));
            GoOn();
            // Fills a frame up to 20 ms: after 5 ms of work it sleeps for 15.
            Thread.Sleep(Math.Max(0, 20 - (int)watch.ElapsedMilliseconds));
            string now =
                $"{Scenes.Active}, {WindowsController.ActiveWindow?.Type}, {BattleController.IsBattleActive}, {LoadingMenu.IsActive}, {StartupHelper.GetStepInProgressMessage()}";
            if (now != state)
            {
                state = now;
                since.Restart();
            }
            if (since.Elapsed.TotalSeconds < SecondsStuck)
                continue;
            Console.WriteLine($"{Fault}stuck: {state}");
            return false;
        }
        return true;
    }

    /// <summary>Fights, answers questions, reads what comes after a battle.</summary>
    private static void GoOn()
    {
        if (BattleController.IsBattleActive)
            Hands.Frame();
        if (Clock.RealTime < _reads)
            return;
        // Windows are dealt with every 0.7 seconds, while the fighting above needs each frame.
        _reads = Clock.RealTime + 0.7;
        // Short battles bring the player back to the lobby often. Repeating this also covers modes
        // that join the list later.
        foreach (BattleMode mode in DB.BattleModes.AllItems)
            mode.Duration = TimeSpan.FromSeconds(SecondsOfABattle);
        Node.FindFirst<IntroPlayer>()?.OnSkipClick();
        switch (WindowsController.ActiveWindow)
        {
            case PrivacyPolicyPanel rules:
                rules.OnAcceptClick();
                break;
            case PopupAdConsent consent:
                consent.OnClick(false);
                break;
            case WindowLobby or null:
                break;
            case WindowQuestion when Scenes.Active == "Startup":
                break; // this question closes itself when the services are back
            // Must stay last: it goes back from any window that the cases above have not claimed.
            case { } window:
                window.BackBehaviour();
                break;
        }
    }
}
