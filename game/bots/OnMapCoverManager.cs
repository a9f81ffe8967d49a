namespace Grimwall;

/// <summary>Finds cover for bots among the map's cover points.</summary>
public sealed class OnMapCoverManager : Component
{
    private static OnMapCoverManager? _instance;
    private static readonly List<Action> _onExist = [];

    [FromTemplate]
    private List<Node> _coverPoints = [];

    [FromTemplate]
    private float _availableCoverDistance = 15;

    protected override void OnWake()
    {
        _instance = this;
        Action[] waiting = [.. _onExist];
        _onExist.Clear();
        foreach (Action callback in waiting)
            callback();
    }

    protected override void OnDestroy() => _onExist.Clear();

    /// <summary>Runs the callback now if the manager exists, else as soon as it does.</summary>
    public static void OnExist(Action callback)
    {
        if (_instance.IsAlive())
            callback();
        else
            _onExist.Add(callback);
    }

    public static void ShareCoverPoints(List<Node> into) => into.AddRange(_instance!._coverPoints);

    /// <summary>Collects the cover points: the children of this node's first child.</summary>
    public void RefPoints() => _coverPoints = Node.Children.Count > 0 ? [.. Node.Children[0].Children] : [];

    /// <summary>The nearest one that some living enemy can't see.</summary>
    public static bool TryGetAvailableCover(Vector3 playerPosition, VirtualPlayer player, out Node? result) =>
        TryGetCover(
            playerPosition,
            cover => TeamController.GetEnemiesForTeam(player.team).Exists(enemy => IsHidden(cover, enemy)),
            out result
        );

    /// <summary>The nearest one that this enemy can't see.</summary>
    public static bool TryGetCoverFrom(Vector3 position, TargetableObject enemy, out Node? result) =>
        TryGetCover(position, cover => IsHidden(cover, enemy), out result);

    private static bool TryGetCover(Vector3 position, Predicate<Node> hides, out Node? result)
    {
        result = null;
        if (!_instance.IsAlive())
            return false;
        if (_instance._coverPoints.RemoveAll(point => !point.IsAlive()) > 0)
            Log.Error("OnMapCoverManager ERROR: we have coverPoint as null");
        float reach = _instance._availableCoverDistance * _instance._availableCoverDistance;
        result = _instance
            ._coverPoints.FindAll(point => Vector3.DistanceSquared(point.Position, position) <= reach)
            .OrderBy(point => Vector3.DistanceSquared(point.Position, position))
            .FirstOrDefault(point => hides(point));
        return result is not null;
    }

    /// <summary>Checks the line of sight a metre above the point, which itself lies on the ground.</summary>
    private static bool IsHidden(Node cover, TargetableObject enemy) =>
        enemy.VirtualPlayer is { IsDead: false }
        && !AutoaimTools.PlayerIsVisibleForRay(
            enemy,
            cover.Position + Vector3.UnitY,
            AutoaimTools.LayerMaskType.ForBots
        );
}
