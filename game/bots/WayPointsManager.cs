namespace Grimwall;

/// Knows where a patrol could go next.
public interface IWayPointSelector
{
    bool TrySelectNextPoint(Node? previousWayPoint, out Node? point);
}

/// Any other than the last.
public sealed class WayPointSelector(List<Node> wayPoints) : IWayPointSelector
{
    private readonly List<Node> _wayPoints = wayPoints;

    public bool TrySelectNextPoint(Node? previousWayPoint, out Node? point)
    {
        point = _wayPoints.Count > 0 ? _wayPoints[0] : null;
        if (_wayPoints.Count < 2) return false;
        int previous = previousWayPoint is null ? -1 : _wayPoints.IndexOf(previousWayPoint), next = Random.Shared.Next(_wayPoints.Count - (previous < 0 ? 0 : 1));
        point = _wayPoints[previous >= 0 && next >= previous ? next + 1 : next];
        return true;
    }
}

/// The patrol points of a map: its children.
public sealed class WayPointsManager : Component
{
    private static IWayPointSelector? _wayPointSelector;

    protected override void OnWake() => _wayPointSelector = new WayPointSelector([.. Node.Children]);

    public static bool TryGetRandomPoint(Node? previousPoint, out Node? point)
    {
        point = null;
        return _wayPointSelector?.TrySelectNextPoint(previousPoint, out point) ?? false;
    }
}
