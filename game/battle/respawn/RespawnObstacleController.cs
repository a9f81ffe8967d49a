using System.Numerics;

namespace Grimwall;

/// Where nobody of another team should appear: mines, shields, smoke, and who has just come back himself.
public sealed class RespawnObstacleController : Component
{
    public readonly record struct RespawnObstacle(Vector3 Position, int Team, int ObstacleId);

    private static RespawnObstacleController? _instance;
    private readonly List<RespawnObstacle> _respawnObstacles = [];

    protected override void OnWake() => _instance = _instance.Alive() ?? this;

    /// Its id, to take it away again.
    public static int AddObstacle(int team, Vector3 obstaclePosition)
    {
        if (_instance.Alive()?._respawnObstacles is not { } obstacles) return 0;
        int id = obstacles.Count == 0 ? 0 : obstacles[^1].ObstacleId + 1;
        obstacles.Add(new(obstaclePosition, team, id));
        return id;
    }
    public static void RemoveObstacle(int obstacleId)
    {
        if (_instance.Alive()?._respawnObstacles is not { } obstacles) return;
        int index = obstacles.FindIndex(obstacle => obstacle.ObstacleId == obstacleId);
        if (index >= 0) obstacles.RemoveAt(index);
    }
    /// For somebody of that team.
    public static bool IsObstacleNear(Vector3 position, float distance, int team)
    {
        if (_instance.Alive() is not { } controller) return false;
        foreach (RespawnObstacle obstacle in controller._respawnObstacles)
            if (obstacle.Team != team && Vector3.Distance(obstacle.Position, position) <= distance) return true;
        return false;
    }
}
