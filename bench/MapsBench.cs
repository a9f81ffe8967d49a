/*
 * Lets bots fight on one map and gathers who wins, where they get stuck and which parts they
 * reach. Run gives each mode but survival a number of battles in Play, and survival a single run
 * in Survive. In Play, Survey records the squares that can be walked to and Watch those where bots
 * have been; both add to static sets that last over all battles, and Run compares them at the end.
 * Every battle ends with Leave, which must reach the main menu before the next begins.
 */
using System.Globalization;

/// <summary>
/// Lets a full room of bots play a map in each of its modes: who wins, whether one gets stuck, which parts of the
/// map nobody visits, and whether survival's first waves find the player.
///   maps MAP [BATTLES OF EACH MODE] [SECONDS OF A BATTLE]
/// </summary>
internal static class MapsBench
{
    /// <summary>The map is divided into squares of this size, on each of its floors.</summary>
    private const float Square = 6;
    /// <summary>
    /// Height in metres that separates two floors when PartOf numbers them.
    /// </summary>
    private const float Floor = 2.5f;

    /// <summary>A bot that is on its way somewhere and hasn't moved a metre in this time is stuck.</summary>
    private const float StuckSeconds = 8;

    /// <summary>
    /// Where Play puts the player every frame, 300 m above the map, so that he takes no part in the
    /// fight.
    /// </summary>
    private static readonly Vector3 OutOfTheWay = new(0, 300, 0);
    private static readonly HashSet<(int, int, int)> Visited = [];
    /// <summary>
    /// Maps each reachable square to a point in it, which is printed if no bot has been there.
    /// </summary>
    private static readonly Dictionary<(int, int, int), Vector3> Walkable = [];
    /// <summary>
    /// For bots on their way: the spot from which movement is measured and the time when it was
    /// set.
    /// </summary>
    private static readonly Dictionary<BotController, (Vector3 At, double Since)> Stays = [];
    private static int _stuck;

    public static void Run(string[] more)
    {
        int battles = more.Length > 1 ? int.Parse(more[1], CultureInfo.InvariantCulture) : 5;
        int seconds = more.Length > 2 ? int.Parse(more[2], CultureInfo.InvariantCulture) : 120;
        BattleBench.SignIn();
        MatchBots();
        BattleMap map = DB.Maps.GetItemByName(more.FirstOrDefault() ?? Storage.Scene.ASSAULT)!;
        // Indexed by what Play returns: 0 counts draws, 1 and 2 the teams. Modes without teams
        // return null and aren't counted.
        var wins = new int[3];
        foreach (BattleModeType mode in map.GetBattleModes().Where(mode => mode != BattleModeType.Insanity))
            for (int i = 0; i < battles; i++)
                if (Play(map, mode, seconds) is { } winner)
                    wins[winner]++;
        if (map.GetBattleModes().Contains(BattleModeType.Insanity))
            Survive(map);
        Vector3[] unvisited = [.. Walkable.Where(part => !Visited.Contains(part.Key)).Select(part => part.Value)];
        Console.WriteLine($"  not visited: {string.Join(" ", unvisited.Select(point => $"{point:0}"))}");
        // With 5 of 200 squares unvisited this prints 97.5.
        BattleBench.Print($"maps.{map.Name}.visited", 100 - 100.0 * unvisited.Length / Walkable.Count, "%");
        BattleBench.Print($"maps.{map.Name}.stuck", _stuck, "times");
        BattleBench.Print($"maps.{map.Name}.wins.first", wins[1], $"of {wins.Sum()}");
        BattleBench.Print($"maps.{map.Name}.wins.second", wins[2], $"of {wins.Sum()}");
        LocalServices.Leave();
    }

    /// <summary>Allies and enemies have rules of their own; here the enemies' rule is made to serve both.</summary>
    private static void MatchBots()
    {
        UserData.PlayerProfile.TotalBattlesCount = 100;
        // Looked up before the loop, which rewrites IsFriendly on every rule.
        BotRule enemies = DB.BotRules.GetDefaultRule(isAlly: false);
        foreach (BotRule rule in DB.BotRules.AllItems)
            rule.IsFriendly = rule == enemies;
    }

    /// <summary>The team that leads at the end, 0 for a draw; null without teams.</summary>
    private static int? Play(BattleMap map, BattleModeType mode, int seconds)
    {
        StraightToBattle.Play(mode, map.Name);
        BattleBench.Stand();
        Survey();
        // The entries belong to bots of the battle before.
        Stays.Clear();
        PlayerController me = GlobalVariables.MyPlayerController!;
        // Without this, physics would move him between the frames in which his position is set.
        me.rigidBody!.IsKinematic = true;
        AFKKik.IsDisabled = true;
        double begin = Clock.Time;
        bool hasStandIn = false;
        while (BattleController.IsBattleActive && Clock.Time < begin + seconds)
        {
            me.Node.Position = OutOfTheWay;
            Loop.Frame(Clock.FixedStep);
            // The player holds a place in the room but doesn't fight, so his team would be one
            // short. As soon as the room is full, one more bot joins it, and the flag keeps that
            // from happening again.
            if (!hasStandIn && Players.CurrentPlayers.Count == map.MaxPlayers)
            {
                BattlePoolBots.AddBot(me.VirtualPlayer.team);
                hasStandIn = true;
            }
            foreach (VirtualPlayer player in Players.CurrentPlayers)
                if (player.PlayerController is BotController bot && bot.IsAlive())
                    Watch(bot);
        }
        // The points are read before Leave quits the battle.
        int first = PropManager.GetRoomProp<int>(PhotonKeys.TeammatePointsKey(1));
        int second = PropManager.GetRoomProp<int>(PhotonKeys.TeammatePointsKey(2));
        int kills = Players.AllPlayers.Sum(player => player.kills);
        bool hasTeams = BattleController.TeamMode;
        Console.WriteLine($"  {mode} {first}:{second}, {kills} kills in {Clock.Time - begin:0} s");
        Leave();
        return !hasTeams ? null
            : first == second ? 0
            : first > second ? 1
            : 2;
    }

    /// <summary>The player stands still and can't die; whoever reaches him falls.</summary>
    private static void Survive(BattleMap map)
    {
        const int waves = 3;
        const float reach = 3;
        PhotonController.Instance.CreateOfflineRoom(map, BattleModeType.Insanity);
        BattleBench.Stand();
        var run = (InsanityController)BattleController.Controller!;
        PlayerController me = GlobalVariables.MyPlayerController!;
        double begin = Clock.Time;
        // Ends when the wave after the last wanted one begins, or after 300 s if the infected
        // don't find the player.
        while (run.WaveNumber <= waves && Clock.Time < begin + 300)
        {
            AFKKik.IsDisabled = true;
            // Renewed every frame, so that the protection can't run out during the waves.
            me.StartGodMode();
            Loop.Frame(Clock.FixedStep);
            // A copy, because felling a bot may change the list of players.
            foreach (VirtualPlayer player in Players.CurrentPlayers.ToArray())
                if (player.PlayerController is BotController { IsDead: false } bot)
                    if (Vector3.Distance(bot.Node.Position, me.Node.Position) < reach)
                        Fell(player, me.VirtualPlayer);
        }
        // The wave that is running isn't cleared yet: on reaching wave 4 this prints 3.
        BattleBench.Print($"maps.{map.Name}.waves", run.WaveNumber - 1, $"cleared in {Clock.Time - begin:0} s");
        Leave();
    }

    /// <summary>
    /// Kills through the ordinary way of taking damage, with the player as dealer, so the wave
    /// counts the death as it would in play.
    /// </summary>
    private static void Fell(VirtualPlayer victim, VirtualPlayer dealer)
    {
        PlayerController body = victim.PlayerController!;
        var hit = new DamageInfo(
            100_000,
            DamageType.Common,
            body.Node.Position,
            GetterType.Common,
            dealer.Id,
            1,
            dealer.Id
        )
        {
            VictimPlayerId = victim.Id,
        };
        body.damageGetterPlayer.TakeDamage(hit, default);
    }

    private static void Leave()
    {
        BattleController.QuitBattle();
        Loop.RunUntil(() => Scenes.Active == Storage.Scene.MAIN_MENU && !LoadingMenu.IsActive, 40);
    }

    /// <summary>
    /// Floor and not a plain cast for X and Z, because a cast rounds towards zero and would join
    /// the squares on both sides of it: X = -1 lies in square -1, X = 1 in square 0. The height is
    /// rounded to the nearest floor, so 2.4 gives floor 1.
    /// </summary>
    private static (int, int, int) PartOf(Vector3 point) =>
        ((int)MathF.Floor(point.X / Square), (int)MathF.Round(point.Y / Floor), (int)MathF.Floor(point.Z / Square));

    /// <summary>Finds the squares whose middle can be walked to.</summary>
    private static void Survey()
    {
        // Starts at half squares to probe their middles: 16 along X from -45 to 45 and 12 along Z
        // from -33 to 33, at heights a metre apart. The key is taken from the point that was
        // found, which may lie beside the one asked for.
        for (float x = -7.5f * Square; x < 8 * Square; x += Square)
        for (float z = -5.5f * Square; z < 6 * Square; z += Square)
        for (float y = 0; y < 6; y++)
            if (Navigation.NearestPoint(new(x, y, z), 1, out Vector3 point))
                Walkable[PartOf(point)] = point;
    }

    private static void Watch(BotController bot)
    {
        Vector3 at = bot.Node.Position;
        bool isOnItsWay = !bot.IsDead && bot.agent.IsOnItsWay;
        if (!bot.IsDead)
            Visited.Add(PartOf(at));
        // The time starts anew when the bot has nowhere to go, is seen for the first time or has
        // moved more than a metre from its spot. A bot that stands on purpose is therefore never
        // counted.
        if (!isOnItsWay || !Stays.TryGetValue(bot, out var stay) || Vector3.Distance(stay.At, at) > 1)
            Stays[bot] = (at, Clock.Time);
        else if (Clock.Time - stay.Since > StuckSeconds)
        {
            _stuck++;
            // Makes the next look start a new stay, so a bot that remains stuck is counted again
            // after another 8 s and not in every frame.
            Stays.Remove(bot);
            Console.WriteLine($"  stuck at {at:0.0}");
        }
    }
}
