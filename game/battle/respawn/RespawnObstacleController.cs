namespace Grimwall;

/// <summary>Tracks what enemies shouldn't spawn near: mines, shields, smoke and freshly spawned players.</summary>
public sealed class RespawnObstacleController : Component
{
    public readonly record struct RespawnObstacle(Vector3 Position, int Team, int ObstacleId);

    private static RespawnObstacleController? _instance;
    private readonly List<RespawnObstacle> _respawnObstacles = [];

    protected override void OnWake() => _instance = _instance.Alive() ?? this;

    /// <summary>Returns the obstacle's id, which is needed to remove it.</summary>
    public static int AddObstacle(int team, Vector3 obstaclePosition)
    {
        if (_instance.Alive()?._respawnObstacles is not { } obstacles)
            return -1;
        int id = obstacles.Count == 0 ? 0 : obstacles[^1].ObstacleId + 1;
        obstacles.Add(new(obstaclePosition, team, id));
        return id;
    }

    public static void RemoveObstacle(int obstacleId)
    {
        if (_instance.Alive()?._respawnObstacles is not { } obstacles)
            return;
        int index = obstacles.FindIndex(obstacle => obstacle.ObstacleId == obstacleId);
        if (index >= 0)
            obstacles.RemoveAt(index);
    }

    /// <summary>True if an obstacle for the given team lies within the distance.</summary>
    public static bool IsObstacleNear(Vector3 position, float distance, int team)
    {
        if (_instance.Alive() is not { } controller)
            return false;
        foreach (RespawnObstacle obstacle in controller._respawnObstacles)
            if (obstacle.Team != team && Vector3.Distance(obstacle.Position, position) <= distance)
                return true;
        return false;
    }
}
