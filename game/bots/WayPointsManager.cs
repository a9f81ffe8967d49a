/*
 * Gives patrolling bots their next waypoint through one static selector, which WayPointsManager
 * sets when it wakes. In the point capture mode the selector chooses a capture point and then one
 * of the waypoints scattered inside it; in other modes it draws from the manager's child nodes.
 * Callers pass the waypoint they come from, so that they aren't sent to it again.
 */
namespace Grimwall;

/// <summary>Chooses the next waypoint of a patrol.</summary>
public interface IWayPointSelector
{
    bool TrySelectNextPoint(Node? previousWayPoint, out Node? point);
}

/// <summary>Picks any waypoint other than the previous one.</summary>
public sealed class WayPointSelector(List<Node> wayPoints) : IWayPointSelector
{
    private readonly List<Node> _wayPoints = wayPoints;

    public bool TrySelectNextPoint(Node? previousWayPoint, out Node? point)
    {
        // With a single waypoint the caller gets that point but the result is false, as there is
        // nowhere else to go; with none the point is null.
        point = _wayPoints.Count > 0 ? _wayPoints[0] : null;
        if (_wayPoints.Count < 2)
            return false;
        // Draws from one number fewer when the previous point is in the list, then skips over its
        // index. With 4 points and previous 1 the draw is 0 to 2, and 0, 1, 2 become 0, 2, 3.
        int previous = previousWayPoint is null ? -1 : _wayPoints.IndexOf(previousWayPoint),
            next = Dice.Shared.Next(_wayPoints.Count - (previous < 0 ? 0 : 1));
        point = _wayPoints[previous >= 0 && next >= previous ? next + 1 : next];
        return true;
    }
}

/// <summary>A capture point and the waypoints inside it.</summary>
public readonly record struct CapturePointWayPoints(CapturePoint capturePoint, List<Node> wayPoints)
{
    public const string POINT_NAME = "WayPoint";
    private const int COUNT = 4;
    private const float PART_OF_RADIUS = 0.75f;

    public static CapturePointWayPoints Of(CapturePoint point)
    {
        SphereCollider area = point.Get<SphereCollider>()!;
        var around = new List<Node>();
        for (int i = 0; i < COUNT; i++)
        {
            (float sin, float cos) = MathF.SinCos(Dice.Shared.NextSingle() * MathF.Tau);
            // The square root spreads the points evenly over the disc instead of crowding them at
            // its centre. With radius 4 the reach is 3, and a draw of 0.25 gives a distance of
            // 1.5.
            Vector3 offset =
                new Vector3(cos, 0, sin) * (MathF.Sqrt(Dice.Shared.NextSingle()) * PART_OF_RADIUS * area.Radius);
            around.Add(new Node(POINT_NAME, point.Node) { Position = area.Node.Position + offset });
        }
        return new(point, around);
    }
}

/// <summary>Picks waypoints at a capture point that isn't fully held; a bot already at one stays there.</summary>
public sealed class CapturePointWayPointSelector : IWayPointSelector
{
    /// <summary>
    /// Stays empty until PointsManager exists, and until then TrySelectNextPoint returns false.
    /// </summary>
    private readonly List<CapturePointWayPoints> _capturePoints = [];

    public CapturePointWayPointSelector() =>
        PointsManager.OnExist(() =>
        {
            foreach (CapturePoint point in PointsManager.Instance!.GetCapturePoints(Add))
                Add(point);
        });

    private void Add(CapturePoint point) => _capturePoints.Add(CapturePointWayPoints.Of(point));

    public bool TrySelectNextPoint(Node? previousWayPoint, out Node? point)
    {
        point = null;
        if (_capturePoints.Count == 0)
            return false;
        // Find on a list of structs returns a default value when nothing matches, so a null
        // wayPoints below means that the bot isn't at any capture point.
        CapturePointWayPoints chosen = _capturePoints.Find(place =>
            previousWayPoint is not null && place.wayPoints.Contains(previousWayPoint)
        );
        if (chosen.wayPoints is null)
        {
            List<CapturePointWayPoints> open = _capturePoints.FindAll(place =>
                place.capturePoint.State != PointState.Full
            );
            // When every point is fully held, any of them will do, so that the bots keep moving.
            chosen = (open.Count > 0 ? open : _capturePoints).GetRandomElement();
        }
        // The result can be ignored: each place has four waypoints, so this succeeds and leads to
        // another one at the same place.
        new WayPointSelector(chosen.wayPoints).TrySelectNextPoint(previousWayPoint, out point);
        return true;
    }
}

/// <summary>The patrol points of a map: its children.</summary>
public sealed class WayPointsManager : Component
{
    private static IWayPointSelector? _wayPointSelector;

    protected override void OnWake() =>
        _wayPointSelector =
            BattleController.CurrentMode == BattleModeType.PointCapture
                ? new CapturePointWayPointSelector()
                : new WayPointSelector([.. Node.Children]);

    public static bool TryGetRandomPoint(Node? previousPoint, out Node? point)
    {
        point = null;
        // Before a manager has woken there is no selector, and the answer is false with a null
        // point.
        return _wayPointSelector?.TrySelectNextPoint(previousPoint, out point) ?? false;
    }
}
