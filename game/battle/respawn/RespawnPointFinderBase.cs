namespace Grimwall;

/// <summary>Picks a spawn point that is free of players and enemy obstacles.</summary>
public class RespawnPointFinderBase(List<Node> points)
{
    public readonly record struct RespawnPoint(Node Transform, int Id);

    /// <summary>Compared with the squared distance to a player.</summary>
    private const float NearPlayer = 2;

    private const float NearObstacle = 5;

    private static readonly List<RespawnPoint> _shuffled = [];
    protected readonly List<RespawnPoint> respawnPoints = ConvertToRespawnPoints(points);

    public virtual RespawnPoint FindRespawn(int team) => default;

    public static List<RespawnPoint> ConvertToRespawnPoints(List<Node> points) =>
        [.. points.Select(ConvertToRespawnPoints)];

    public static RespawnPoint ConvertToRespawnPoints(Node respawn, int num) => new(respawn, num);

    /// <summary>Picks a free point, or any point when none is free.</summary>
    protected static RespawnPoint GetPoint(List<RespawnPoint> currentRespawns, int team)
    {
        _shuffled.Clear();
        _shuffled.AddRange(currentRespawns);
        _shuffled.Shuffle();
        foreach (RespawnPoint point in _shuffled)
            if (!PlayerIsNear(point.Transform.Position, NearPlayer) && !MineIsNear(point.Transform.Position, team))
                return point;
        return _shuffled[0];
    }

    /// <summary>The distance is squared.</summary>
    public static bool PlayerIsNear(Vector3 place, float minDist)
    {
        foreach (TargetableObject target in TeamController.AllTargets)
            if (Vector3.DistanceSquared(target.Node.Position, place) <= minDist)
                return true;
        return false;
    }

    public static bool MineIsNear(Vector3 place, int team) =>
        RespawnObstacleController.IsObstacleNear(place, NearObstacle, team);
}

/// <summary>Picks from separate spawn points for each team.</summary>
public sealed class RespawnPointFinderStatic(List<Node> firstTeam, List<Node> secondTeam)
    : RespawnPointFinderBase(firstTeam)
{
    private readonly List<RespawnPoint> _secondTeamRespawns = ConvertToRespawnPoints(secondTeam);

    public override RespawnPoint FindRespawn(int team) =>
        GetPoint(team == 1 ? respawnPoints : _secondTeamRespawns, team);
}

public sealed class RespawnPointFinderDynamic(List<Node> shared) : RespawnPointFinderBase(shared)
{
    public override RespawnPoint FindRespawn(int team) => GetPoint(respawnPoints, team);
}

/// <summary>Spawn points of the test range: one for the player, the others for the bots in turn.</summary>
public sealed class RespawnPointFinderTestRange() : RespawnPointFinderBase([])
{
    private const int BotTeam = 100;

    public override RespawnPoint FindRespawn(int team)
    {
        if (team != BotTeam)
            return new(TestRangeObjects.PlayerSpawn!, 0);
        Node next = TestRangeObjects.BotSpawns.Dequeue();
        TestRangeObjects.BotSpawns.Enqueue(next);
        return new(next, 0);
    }
}
