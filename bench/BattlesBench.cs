/*
 * Plays battles to the end in several processes and checks the counters of the players, the room
 * and the services against each other. Run starts the services and shares the battles out among
 * child processes, which come back into Run with "game" and go on to Evening. There each battle is
 * played by Play or Survive, led back to the menu and compared with the server. A child reports by
 * lines on its output: those that begin with "battle " count as played, those with "FAULT " as
 * faults, and Run turns the faults into its exit code.
 */
using System.Diagnostics;
using System.Globalization;

/// <summary>
/// Plays whole battles in several games at once on the same services and checks that all counters add up. Forty battles
/// take each mode to each map that has it.
///   battles [COUNT] [GAMES] [SECONDS OF A BATTLE]
/// </summary>
internal static class BattlesBench
{
    private const string Fault = "FAULT ";
    private const string Battle = "battle ";

    public static int Run(string[] more)
    {
        if (more is ["game", var address, var number, var length, var first])
            return Evening(address, Number(number), Number(length), Number(first));
        int battles = more.Length > 0 ? Number(more[0]) : 100,
            games = Math.Min(battles, more.Length > 1 ? Number(more[1]) : Environment.ProcessorCount);
        string seconds = more.Length > 2 ? more[2] : "60";

        string services = BattleBench.FreeAddress();
        App.DataFolder = Directory.CreateTempSubdirectory("grimwall-bench-").FullName;
        LocalServices.EnsureAnswer(new(services)).Wait();
        var watch = Stopwatch.StartNew();
        int played = 0,
            faults = 0;
        Parallel.For(
            0,
            games,
            new() { MaxDegreeOfParallelism = games },
            game =>
            {
                // Splits without gap or overlap: 100 battles in 8 games give the first game
                // numbers 0 to 11 and the second 12 to 24, so 12 and 13 battles.
                int first = battles * game / games,
                    share = battles * (game + 1) / games - first,
                    ended = 0;
                ProcessStartInfo start = Own.Order("battles", "game", services, $"{share}", seconds, $"{first}");
                start.RedirectStandardOutput = true;
                using Process process = Process.Start(start)!;
                // Goes on until the child closes its output. Other lines are dropped but have to
                // be read, or a full pipe would stall the child.
                while (process.StandardOutput.ReadLine() is { } line)
                {
                    if (line.StartsWith(Battle, StringComparison.Ordinal))
                        ended++;
                    if (line.StartsWith(Fault, StringComparison.Ordinal))
                        Interlocked.Increment(ref faults);
                    if (
                        line.StartsWith(Battle, StringComparison.Ordinal)
                        || line.StartsWith(Fault, StringComparison.Ordinal)
                    )
                        Console.WriteLine($"game {game + 1}: {line}");
                }
                process.WaitForExit();
                Interlocked.Add(ref played, ended);
                if (process.ExitCode == 0 && ended == share)
                    return;
                // A child that crashed or stopped early adds a fault even if it wrote none.
                Interlocked.Increment(ref faults);
                Console.WriteLine($"game {game + 1} ended with {process.ExitCode} after {ended} of {share} battles");
            }
        );
        LocalServices.Leave();
        BattleBench.Print("battles.played", played, "");
        BattleBench.Print("battles.faults", faults, "");
        BattleBench.Print("battles.time", watch.Elapsed.TotalSeconds / Math.Max(1, played), "s each");
        return faults == 0 ? 0 : 1;
    }

    private static int Number(string text) => int.Parse(text, CultureInfo.InvariantCulture);

    // ---- one game

    /// <summary>What the server should have heard of this player.</summary>
    private static int _kills;
    /// <summary>
    /// These sums start at zero, as does the profile, which SignIn makes new for each child.
    /// </summary>
    private static int _deaths;
    private static int _wins;
    private static int _losses;
    private static int _battles;
    private static readonly List<BattleResult> Results = [];

    private static int Evening(string address, int battles, int seconds, int first)
    {
        // Subscribed before signing in, so that errors there are reported too. Line breaks are
        // replaced because the parent reads line by line.
        Log.Written += (level, line) =>
        {
            if (level == LogLevel.Error)
                Console.WriteLine(Fault + line.ReplaceLineEndings(" | "));
        };
        BattleBench.SignIn(address);
        foreach (BattleMode mode in DB.BattleModes.AllItems)
        {
            mode.Duration = TimeSpan.FromSeconds(seconds);
            // Only limits that a mode has are replaced: 60 seconds give 15 kills, 6 points or 300
            // for captures.
            if (mode.KillCount is not null)
                mode.KillCount = seconds / 4;
            if (mode.PointCount is not null)
                mode.PointCount = seconds / 10;
            if (mode.PointCapture is not null)
                mode.PointCapture = seconds * 5;
        }
        Events.OnMatchFinished += Results.Add;
        List<BattleMode> modes = DB.BattleModes.AllItems;
        // The battle's place in the whole plan gives its mode and round: with five modes, number
        // 12 would be mode 2 in round 2. As first differs between the games, they share the plan
        // rather than repeat it.
        while (_battles < battles)
        {
            (int round, int number) = Math.DivRem(first + _battles, modes.Count);
            BattleModeType mode = modes[number].Type;
            if (mode == BattleModeType.Insanity)
                Survive(seconds);
            else
                Play(mode, MapOf(mode, round));
        }
        return 0;
    }

    /// <summary>Each round of the modes goes to the next map.</summary>
    private static string MapOf(BattleModeType mode, int round)
    {
        List<BattleModeMap> maps = DB.BattleModeMaps.AllItems.FindAll(row => row.ModeId == (short)mode);
        return DB.Maps.GetItem(maps[round % maps.Count].MapId)!.Name;
    }

    private static void Play(BattleModeType mode, string map)
    {
        StraightToBattle.Play(mode, map);
        BattleBench.Stand();
        int killed = 0,
            fallen = 0,
            late = 0;
        // A count of its own, kept from events, to hold against the players' numbers. Both
        // handlers are taken off after the battle, or they would go on counting in the next.
        Events.OnBotDeath += Count;
        Events.OnMyPlayerKilled += CountMine;
        var player = new Beginner();
        double begin = Clock.Time;
        while (BattleController.IsBattleActive && Clock.Time < begin + 600)
        {
            player.Frame();
            Loop.Frame(Clock.FixedStep);
        }
        player.Frame(); // lets go of the keys
        Events.OnBotDeath -= Count;
        Events.OnMyPlayerKilled -= CountMine;

        VirtualPlayer me = VirtualPlayer.GetMyVirtualPlayer()!;
        List<VirtualPlayer> all = [.. Players.AllPlayers];
        // The clamp makes Same check a range: a number equals itself clamped only if it lies
        // inside. With 20 killed, one of them late, 19 and 20 pass, and 18 is reported as "18 and
        // 19".
        Same(
            "kills and deaths by others",
            all.Sum(one => one.kills),
            Math.Clamp(all.Sum(one => one.kills), killed - late, killed)
        );
        // Deaths without a foreign killer count here as well, though nobody gets a kill for them.
        Same("deaths", all.Sum(one => one.deaths), killed + fallen);
        Same("kills of the room", all.Sum(one => one.kills), PropManager.GetRoomProp<int>(PhotonKeys.KILL_COUNT));
        CheckTeamPoints(mode, all);
        int mine = BattleController.TeamMode ? PointsOf(me.team) : me.kills;
        // Teams are 1 and 2, so 3 minus one's own is the other. Without teams the best of the
        // other players counts.
        int theirs = BattleController.TeamMode ? PointsOf(3 - me.team) : all.Max(one => one == me ? 0 : one.kills);
        string end =
            $"{mode} on {map} {mine}:{theirs} after {Clock.Time - begin:0} s, {(int)me.kills} kills, {(int)me.deaths} deaths";

        int level = GameParams.Level.Value;
        int exp = GameParams.Exp.Value;
        int soft = GameParams.SoftCurrency.Value;
        // Cleared so that the reward of an earlier battle can't pass for this one's. The values
        // above are noted before the result arrives, to get the difference later.
        MainMenuHelper.lastBattleReward = null;
        if (!Loop.RunUntil(() => Results.Count > _battles, 30))
            Say("the result doesn't come");
        BackToMenu();
        _battles++;
        BattleResult result = Results.LastOrDefault();
        Same("results", Results.Count, _battles);
        Same(
            "result",
            result,
            mine > theirs ? BattleResult.Win
                : mine < theirs ? BattleResult.Lose
                : BattleResult.Draw
        );
        _kills = _kills + me.kills;
        _deaths = _deaths + me.deaths;
        _wins = _wins + (result == BattleResult.Win ? 1 : 0);
        _losses = _losses + (result == BattleResult.Lose ? 1 : 0);

        if (MainMenuHelper.lastBattleReward is { } reward)
        {
            Same("experience", GameParams.Exp.Value - exp, reward.experienceIncome);
            if (level == GameParams.Level.Value)
                Same(
                    "money",
                    GameParams.SoftCurrency.Value - soft,
                    reward.rewards.OfType<GameItems.SoftCurrency>().Sum(item => item.Count)
                );
        }
        else
            Say("there is no reward");
        CompareWithServer();
        // Written last, so that the parent doesn't count a battle that broke off as played. The
        // memory is read after a full collection, and shifting by 20 turns 314,572,800 bytes into
        // 300 MB.
        Console.WriteLine(
            $"{Battle}{_battles}: {end}; {result}, level {GameParams.Level.Value}, {GC.GetTotalMemory(true) >> 20} MB"
        );

        void Count(VirtualPlayer victim, VirtualPlayer? killer)
        {
            if (killer is null || killer == victim)
            {
                fallen++;
                return;
            }
            killed++;
            if (!BattleController.IsBattleActive)
                late++; // in the very frame in which the match ended
        }
        void CountMine(VirtualPlayer? killer) => Count(VirtualPlayer.GetMyVirtualPlayer()!, killer);
    }

    /// <summary>The player fights for so many seconds, and then lets the wave have him.</summary>
    private static void Survive(int seconds)
    {
        int played = Statistics.TotalBattlesPlayed;
        BattleStarter.StartSelectedMode(BattleModeType.Insanity);
        BattleBench.Stand();
        var run = (InsanityController)BattleController.Controller!;
        VirtualPlayer me = VirtualPlayer.GetMyVirtualPlayer()!;
        var player = new Beginner();
        for (double end = Clock.Time + seconds; run.IsActive && Clock.Time < end; Loop.Frame(Clock.FixedStep))
            player.Frame();
        player.Rest();
        if (!Loop.RunUntil(() => WindowsController.IsWindowOpened(WindowType.RewardInsanity), 110))
            Say("the run doesn't end");
        Same("points and score", run.CollectedPoints, (int)me.score);
        string result = $"Insanity {run.CollectedPoints} points in wave {run.WaveNumber}, {(int)me.kills} kills";
        BackToMenu();
        _battles++;
        Same("results", Results.Count, _battles);
        Same("battles played", Statistics.TotalBattlesPlayed, played + 1);
        // A run adds to the kills, deaths and battles that the server should know, but to neither
        // wins nor losses.
        _kills += me.kills;
        _deaths += me.deaths;
        CompareWithServer();
        Console.WriteLine($"{Battle}{_battles}: {result}");
    }

    private static void BackToMenu()
    {
        if (
            !Loop.RunUntil(
                () =>
                {
                    // The condition also acts: each check may close a window that stands between
                    // the battle and the menu.
                    GoOn();
                    return Scenes.Active == "MainMenu" && !LoadingMenu.IsActive;
                },
                60
            )
        )
            throw new TimeoutException("There is no way back to the menu.");
        // What the battle has left behind gets a moment to go; a player or networked object that
        // is still there afterwards is a fault.
        Loop.Run(1);
        Same("players who stay", Players.AllPlayers.Count, 0);
        Same("networked objects that stay", Node.FindAll<NetworkView>().Count, 0);
    }

    private static int PointsOf(int team) => PropManager.GetRoomProp<int>(PhotonKeys.TeammatePointsKey(team));

    private static void CheckTeamPoints(BattleModeType mode, List<VirtualPlayer> all)
    {
        if (!BattleController.TeamMode)
            return;
        // By default the points must equal the team's kills. In KillConfirm they may be anything
        // up to the other team's deaths, and in PointCapture they may lag behind as far as
        // Retention allows.
        for (int team = 1; team <= 2; team++)
        {
            (int least, int most) = mode switch
            {
                BattleModeType.KillConfirm => (0, all.Where(one => one.team != team).Sum(one => one.deaths)),
                BattleModeType.PointCapture => Retention(team),
                _ => (KillsOf(team), KillsOf(team)),
            };
            Same($"points of team {team}", PointsOf(team), Math.Clamp(PointsOf(team), least, most));
        }
        if (mode == BattleModeType.PointCapture && PointsOf(1) + PointsOf(2) == 0)
            Say("nobody takes a point");

        int KillsOf(int team) => all.Where(one => one.team == team).Sum(one => one.kills);
    }

    /// <summary>What a team's points may be: they are read every 2 s, in which three capture points earn 24.</summary>
    private static (int Least, int Most) Retention(int team)
    {
        // 130 earned allow 105 to 130 points; the 25 leave one beyond the 24 of two seconds.
        int earned = (int)PointsManager.Instance!.Points.Sum(point => point.Teams[team].retentionProgress);
        return (earned - 25, earned);
    }

    /// <summary>Whatever window wants to be read first.</summary>
    private static void GoOn()
    {
        if (Clock.Time < _reads || Scenes.Active == "MainMenu")
            return;
        // Set even when no window is open, so a window is asked to go back at most once in 0.7 s
        // of game time.
        _reads = Clock.Time + 0.7;
        WindowsController.ActiveWindow?.BackBehaviour();
    }

    private static double _reads;

    private static void CompareWithServer()
    {
        UserCharacterStatistic[] rows = Answer(BattlesApi.Statistics.GetStatistic());
        Same("kills posted", rows.Sum(row => row.Kills), _kills);
        Same("deaths posted", rows.Sum(row => row.Deaths), _deaths);
        Same(
            "battles posted",
            (rows.Sum(row => row.MatchTotal), rows.Sum(row => row.MatchWins), rows.Sum(row => row.MatchLoses)),
            (_battles, _wins, _losses)
        );
        // Taken before loading, which brings in the server's values; after it the same string has
        // to come out.
        string here = Wallet();
        Task load = Task.WhenAll(UserData.LoadUserAsync(), UserData.LoadPropsAsync());
        Loop.RunUntil(() => load.IsCompleted);
        Same("the player's things", here, Wallet());
    }

    /// <summary>
    /// One string can be compared whole, and shows in a fault what differs. The rows are sorted, so
    /// their order makes no difference.
    /// </summary>
    private static string Wallet() =>
        Json.Write(
            new
            {
                Soft = GameParams.SoftCurrency.Value,
                Hard = GameParams.HardCurrency.Value,
                Level = GameParams.Level.Value,
                Exp = GameParams.Exp.Value,
                Points = GameParams.MatchMakingPoints.Value,
                Battles = Statistics.TotalBattlesPlayed,
                Weapons = DB.Weapons.UserItems.Select(row => (row.WeaponId, row.Level).ToString()).Order(),
                Grenades = DB.Grenades.UserItems.Select(row => (row.ConsumableId, row.Count).ToString()).Order(),
            }
        );

    private static T Answer<T>(IResponseHandler<T> request)
    {
        Loop.RunUntil(() => request.IsDone);
        return request.Result;
    }

    /// <summary>
    /// Equals compares numbers, tuples and strings by value. A difference is written down and the
    /// battles go on; the parent does the counting.
    /// </summary>
    private static void Same<T>(string what, T one, T other)
    {
        if (!Equals(one, other))
            Say($"{what}: {one} and {other}");
    }

    private static void Say(string what) => Console.WriteLine($"{Fault}battle {_battles + 1}: {what}");
}
