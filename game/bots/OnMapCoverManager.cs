using System.Numerics;

namespace Grimwall;

/// The places of a map that hide somebody.
public sealed class OnMapCoverManager : Component
{
    private static OnMapCoverManager? _instance;
    private static readonly List<Action> _onExist = [];

    private List<Node> _coverPoints = [];
    private float _availableCoverDistance = 15;

    protected override void OnWake()
    {
        _instance = this;
        Action[] waiting = [.. _onExist];
        _onExist.Clear();
        foreach (Action callback in waiting) callback();
    }
    protected override void OnDestroy() => _onExist.Clear();

    /// At once, or as soon as there is one.
    public static void OnExist(Action callback)
    {
        if (_instance.IsAlive()) callback();
        else _onExist.Add(callback);
    }
    public static void ShareCoverPoints(List<Node> into) => into.AddRange(_instance!._coverPoints);
    /// Takes all that lie below the first child.
    public void RefPoints() => _coverPoints = Node.Children.Count > 0 ? [.. Node.Children[0].Children] : [];

    /// The nearest one that some living enemy can't see.
    public static bool TryGetAvailableCover(Vector3 playerPosition, VirtualPlayer player, out Node? result)
    {
        int missing = _instance!._coverPoints.RemoveAll(point => !point.IsAlive());
        if (missing > 0) Log.Error("OnMapCoverManager ERROR: we have coverPoint as null");
        result = _instance._coverPoints.FindAll(point => Vector3.Distance(point.Position, playerPosition) <= _instance._availableCoverDistance)
            .OrderBy(point => Vector3.DistanceSquared(point.Position, playerPosition)).FirstOrDefault(point => IsHidden(point, player));
        return result is not null;
    }
    private static bool IsHidden(Node cover, VirtualPlayer player)
    {
        foreach (TargetableObject enemy in TeamController.GetEnemiesForTeam(player.team))
            if (enemy.VirtualPlayer is { IsDead: false } && Physics.Line(cover.Position + Vector3.UnitY, enemy.Node.Position + Vector3.UnitY, Layers.Map)) return true;
        return false;
    }
}
