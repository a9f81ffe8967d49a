/*
 * Plays whole battles with a simulated beginner and prints how he and the bots did. Run signs in,
 * starts the battles one after another, and waits for the result that the OnMatchFinished event
 * adds to its list. Play drives a battle frame by frame: the beginner sets his keys, the loop
 * advances, and each living bot is passed to Watch, which adds to that bot's Track. The tracks
 * belong to one battle and are printed at its end. Run then returns to the main menu, which must
 * be reached before the next battle starts.
 */
using System.Globalization;

/// <summary>
/// Measures how a beginner fares in the first battles, and watches the bots for faulty behaviour.
///   bots [BATTLES [LEVEL [MODE [MAP]]]]
/// </summary>
internal static class BotsBench
{
    /// <summary>What has been observed of one bot.</summary>
    private sealed class Track
    {
        /// <summary>
        /// The spot from which the present stay is measured, with Since as the seconds spent within
        /// a metre of it. Since = 0 means that the next look sets a new spot.
        /// </summary>
        public Vector3 Stays;
        public float Since;
        public float Longest;
        public Vector3 LongestAt;
        public string LongestDoing = "";
        /// <summary>
        /// Seconds spent in each action, by the action's name.
        /// </summary>
        public readonly Dictionary<string, float> Does = [];

        /// <summary>Seconds without a round in any firearm, and without a strike of the knife.</summary>
        public float Harmless;
        public float LongestHarmless;
        public string LongestHarmlessDoing = "";
    }

    /// <summary>
    /// Without arguments it plays three battles and leaves the level and the number of battles
    /// played as they are.
    /// </summary>
    public static void Run(string[] more)
    {
        int battles = more.Length > 0 ? int.Parse(more[0], CultureInfo.InvariantCulture) : 3;
        BattleBench.SignIn();
        // later bots against the same beginner: how much harder they are
        if (more.Length > 1)
        {
            GameParams.Level.Value = int.Parse(more[1], CultureInfo.InvariantCulture);
            UserData.PlayerProfile.TotalBattlesCount = 100;
        }
        var results = new List<BattleResult>();
        Events.OnMatchFinished += results.Add;
        for (int battle = 0; battle < battles; battle++)
        {
            StraightToBattle.Play(BattleBench.ModeIn(more, 2), more.ElementAtOrDefault(3) ?? Storage.Scene.ASSAULT);
            BattleBench.Stand();
            Play(battle);
            // The result may come some frames after the battle has ended, so the loop runs on
            // until this battle's entry exists. If the limit passes without one, the battle is
            // printed as not won.
            Loop.RunUntil(() => results.Count > battle, 30);
            BattleBench.Print(
                $"beginner.{battle}.won",
                results.Count > battle && results[battle] == BattleResult.Win ? 1 : 0,
                $"({results.LastOrDefault()}, level {GameParams.Level.Value})"
            );
            Loop.RunUntil(() => WindowsController.IsWindowOpened(WindowType.Reward), 40);
            BattleController.QuitBattle();
            Loop.RunUntil(() => Scenes.Active == "MainMenu", 40);
            Loop.Run(2);
        }
        LocalServices.Leave();
    }

    private static void Play(int battle)
    {
        var player = new Beginner();
        var tracks = new Dictionary<int, Track>();
        double begin = Clock.Time;
        List<VirtualPlayer> all = [];
        // A battle that doesn't end by itself is left after 400 s.
        while (BattleController.IsBattleActive && Clock.Time < begin + 400)
        {
            player.Frame();
            Loop.Frame(Clock.FixedStep);
            // The frame may have ended the battle. Leaving here keeps the list of players from the
            // last frame in which it was still active, and the table below is printed from that.
            if (!BattleController.IsBattleActive)
                break;
            all = [.. Players.CurrentPlayers];
            foreach (VirtualPlayer bot in all)
                if (bot.PlayerController is BotController body && body.IsAlive())
                    Watch(body, tracks.TryGetValue(bot.Id, out Track? track) ? track : tracks[bot.Id] = new());
        }
        BattleBench.Print($"beginner.{battle}.lasted", Clock.Time - begin, "s");
        if (BattleController.Controller is PointedBattleController match)
            Console.WriteLine($"  {match.GetMyPoints()} : {match.GetEnemyPoints()}");
        // False sorts before true, so allies come first, and within each side those with the most
        // kills.
        foreach (VirtualPlayer one in all.OrderBy(one => !one.IsAlly).ThenByDescending(one => (int)one.kills))
        {
            tracks.TryGetValue(one.Id, out Track? track);
            // A player who was never watched has no track, and his observations are left blank in
            // the table.
            string does = track is null
                ? ""
                : string.Join(
                    " ",
                    track.Does.OrderByDescending(what => what.Value).Select(what => $"{what.Key} {what.Value:0}")
                );
            Console.WriteLine(
                FormattableString.Invariant(
                    $"  {(one.IsAlly ? "ally " : "enemy")} {one.nickname, -22} {(int)one.kills, 3} kills {(int)one.deaths, 3} deaths; stood {track?.Longest:0.0} s at {track?.LongestAt:0.0} ({track?.LongestDoing}); harmless {track?.LongestHarmless:0.0} s ({track?.LongestHarmlessDoing}); {does}"
                )
            );
        }
        VirtualPlayer? me = all.Find(one => one.IsMyPlayer);
        BattleBench.Print($"beginner.{battle}.kills", (int)(me?.kills ?? 0), "");
        BattleBench.Print($"beginner.{battle}.deaths", (int)(me?.deaths ?? 0), "");
        BattleBench.Print($"bots.{battle}.harmless", tracks.Values.Max(track => track.LongestHarmless), "s at most");
    }

    private static void Watch(BotController bot, Track track)
    {
        // Both timers restart, so time spent dead isn't taken for standing still or for being
        // harmless.
        if (bot.IsDead)
        {
            track.Since = 0;
            track.Harmless = 0;
            return;
        }
        // If several actions are working, the first in the list gives the name.
        string doing =
            bot.logicController.LogicSetup.Actions.FirstOrDefault(action => action.IsWorking)?.Name ?? "nothing";
        track.Does[doing] = track.Does.GetValueOrDefault(doing) + Clock.Delta;
        Vector3 at = bot.Node.Position;
        // The distance is taken from the spot and not from the last frame, so pacing about within
        // a metre still counts as standing, while a slow but steady walk doesn't.
        if (track.Since == 0 || Vector3.Distance(at, track.Stays) > 1)
        {
            track.Stays = at;
            track.Since = 0;
        }
        // A record grows with each frame of the stay that holds it, so place and action are those
        // of its last frame.
        if ((track.Since += Clock.Delta) > track.Longest)
        {
            track.Longest = track.Since;
            track.LongestAt = at;
            track.LongestDoing = doing;
        }
        WatchRounds(bot.WeaponController, track, doing);
        if (at.Y < -1)
            Console.WriteLine($"  {bot.Node.Name} has fallen to {at}");
    }

    /// <summary>
    /// One loaded firearm or a drawn knife ends the harmless time at once. It runs only while both
    /// firearms are empty and something other than the knife is in hand.
    /// </summary>
    private static void WatchRounds(WeaponController hands, Track track, string doing)
    {
        if (hands.IsPrimaryHaveAmmo() || hands.IsSecondaryHaveAmmo() || hands.ActiveSlot == Slot.Melee)
            track.Harmless = 0;
        else if ((track.Harmless += Clock.Delta) > track.LongestHarmless)
        {
            track.LongestHarmless = track.Harmless;
            track.LongestHarmlessDoing = doing;
        }
    }
}
