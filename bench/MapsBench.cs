using System.Globalization;

/// <summary>
/// Lets a full room of bots play a map in each of its modes but survival: who wins, whether one gets stuck, and which
/// parts of the map nobody visits.
///   maps MAP [BATTLES OF EACH MODE] [SECONDS OF A BATTLE]
/// </summary>
internal static class MapsBench
{
    /// <summary>The map is divided into squares of this size, on each of its floors.</summary>
    private const float Square = 6;
    private const float Floor = 2.5f;

    /// <summary>A bot that is on its way somewhere and hasn't moved a metre in this time is stuck.</summary>
    private const float StuckSeconds = 8;

    private static readonly Vector3 OutOfTheWay = new(0, 300, 0);
    private static readonly HashSet<(int, int, int)> Visited = [];
    private static readonly Dictionary<(int, int, int), Vector3> Walkable = [];
    private static readonly Dictionary<BotController, (Vector3 At, double Since)> Stays = [];
    private static int _stuck;

    public static void Run(string[] more)
    {
        int battles = more.Length > 1 ? int.Parse(more[1], CultureInfo.InvariantCulture) : 5;
        int seconds = more.Length > 2 ? int.Parse(more[2], CultureInfo.InvariantCulture) : 120;
        BattleBench.SignIn();
        // in a player's first battles his enemies are weaker than his allies
        UserData.PlayerProfile.TotalBattlesCount = 100;
        BattleMap map = DB.Maps.GetItemByName(more.FirstOrDefault() ?? Storage.Scene.ASSAULT)!;
        var wins = new int[3];
        foreach (BattleModeType mode in map.GetBattleModes().Where(mode => mode != BattleModeType.Insanity))
            for (int i = 0; i < battles; i++)
                if (Play(map, mode, seconds) is { } winner)
                    wins[winner]++;
        Vector3[] unvisited = [.. Walkable.Where(part => !Visited.Contains(part.Key)).Select(part => part.Value)];
        Console.WriteLine($"  not visited: {string.Join(" ", unvisited.Select(point => $"{point:0}"))}");
        BattleBench.Print($"maps.{map.Name}.visited", 100 - 100.0 * unvisited.Length / Walkable.Count, "%");
        BattleBench.Print($"maps.{map.Name}.stuck", _stuck, "times");
        BattleBench.Print($"maps.{map.Name}.wins.first", wins[1], $"of {wins.Sum()}");
        BattleBench.Print($"maps.{map.Name}.wins.second", wins[2], $"of {wins.Sum()}");
        LocalServices.Leave();
    }

    /// <summary>The team that leads at the end, 0 for a draw; null without teams.</summary>
    private static int? Play(BattleMap map, BattleModeType mode, int seconds)
    {
        StraightToBattle.Play(mode, map.Name);
        BattleBench.Stand();
        Survey();
        Stays.Clear();
        PlayerController me = GlobalVariables.MyPlayerController!;
        me.rigidBody!.IsKinematic = true;
        Node.FindAll<AFKKik>().ForEach(kick => kick.Enabled = false);
        double begin = Clock.Time;
        bool hasStandIn = false;
        while (BattleController.IsBattleActive && Clock.Time < begin + seconds)
        {
            me.Node.Position = OutOfTheWay;
            Loop.Frame(Clock.FixedStep);
            if (!hasStandIn && Players.CurrentPlayers.Count == map.MaxPlayers)
            {
                BattlePoolBots.AddBot(me.VirtualPlayer.team);
                hasStandIn = true;
            }
            foreach (VirtualPlayer player in Players.CurrentPlayers)
                if (player.PlayerController is BotController bot && bot.IsAlive())
                    Watch(bot);
        }
        int first = PropManager.GetRoomProp<int>(PhotonKeys.TeammatePointsKey(1));
        int second = PropManager.GetRoomProp<int>(PhotonKeys.TeammatePointsKey(2));
        int kills = Players.AllPlayers.Sum(player => player.kills);
        bool hasTeams = BattleController.TeamMode;
        Console.WriteLine($"  {mode} {first}:{second}, {kills} kills in {Clock.Time - begin:0} s");
        BattleController.QuitBattle();
        Loop.RunUntil(() => Scenes.Active == Storage.Scene.MAIN_MENU && !LoadingMenu.IsActive, 40);
        return !hasTeams ? null
            : first == second ? 0
            : first > second ? 1
            : 2;
    }

    private static (int, int, int) PartOf(Vector3 point) =>
        ((int)MathF.Floor(point.X / Square), (int)MathF.Round(point.Y / Floor), (int)MathF.Floor(point.Z / Square));

    /// <summary>Finds the squares whose middle can be walked to.</summary>
    private static void Survey()
    {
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
        if (!isOnItsWay || !Stays.TryGetValue(bot, out var stay) || Vector3.Distance(stay.At, at) > 1)
            Stays[bot] = (at, Clock.Time);
        else if (Clock.Time - stay.Since > StuckSeconds)
        {
            _stuck++;
            Stays.Remove(bot);
            Console.WriteLine($"  stuck at {at:0.0}");
        }
    }
}
