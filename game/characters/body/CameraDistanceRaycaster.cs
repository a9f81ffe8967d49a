/*
 * Casts from a start point towards the camera on each late frame and puts the camera where the
 * view is clear. OnWake takes the distance and direction from the camera's first placement; later
 * casts use the preferred distance, which ChangePreferredDistance moves gradually. Coming closer
 * happens at once, going back is smoothed, and at short distances RiseFrom lifts the camera. The
 * ignored colliders change layer for the length of both casts, so their layers are restored last.
 */
namespace CharacterPrefabSystem;

/// <summary>Keeps a camera at its distance behind a point, nearer when something is in the way.</summary>
public sealed class CameraDistanceRaycaster : Component
{
    public enum CastType
    {
        Raycast = 0,
        Spherecast = 1,
    }

    private const float CHANGE_TIME = 0.5f;

    /// <summary>Metres from the point to above a head.</summary>
    private const float OVER_HEAD = 0.85f;

    /// <summary>From this distance on it sees past whom it follows.</summary>
    private const float FREE_VIEW = 1.5f;

    public Node? cameraTransform;
    public Node startRaycastPoint;
    public CastType castType;
    public int layerMask = Layers.All;
    public int ignoreRaycastLayer = Layers.IgnoreRaycast;
    public Collider[] ignoreList = [];
    public float minimumDistanceFromObstacles = 0.1f;
    public float smoothingFactor = 25;
    public float spherecastRadius = 0.2f;

    private int[] ignoreListLayers = [];
    private float defaultDistance;
    private float preferredDistance;
    private float currentDistance;
    private Vector3 localCastDirection;
    private Routine? _changing;

    protected override void OnWake()
    {
        cameraTransform ??= Node.Children[0];
        defaultDistance = preferredDistance = Vector3.Distance(Node.Position, cameraTransform.Position);
        // Kept in the node's own space, so that turning the node swings the camera around with it.
        localCastDirection = Vector3.Transform(
            Space.Normal(cameraTransform.Position - startRaycastPoint.Position),
            Quaternion.Inverse(Node.Rotation)
        );
        ignoreListLayers = new int[ignoreList.Length];
    }

    protected override void OnEnable() => currentDistance = preferredDistance;

    protected override void OnLateFrame()
    {
        Vector3 direction = Vector3.Transform(localCastDirection, Node.Rotation);
        for (int i = 0; i < ignoreList.Length; i++)
        {
            ignoreListLayers[i] = ignoreList[i].Node.Layer;
            ignoreList[i].Node.Layer = ignoreRaycastLayer;
        }
        float distance = Measure(direction);
        // The share is capped at 1: with a factor of 25 it is 0.5 at 0.02 seconds a frame, and
        // from 0.04 seconds on the camera goes the whole way.
        float fartherSoon = float.Lerp(currentDistance, distance, Math.Min(smoothingFactor * Clock.Delta, 1));
        currentDistance = Math.Min(distance, fartherSoon); // nearer at once, or it would see the wall from inside
        cameraTransform!.Position = RiseFrom(startRaycastPoint.Position + direction * currentDistance);
        for (int i = 0; i < ignoreList.Length; i++)
            ignoreList[i].Node.Layer = ignoreListLayers[i];
    }

    /// <summary>Pushed against whom it follows, it looks over his head instead of through him.</summary>
    private Vector3 RiseFrom(Vector3 place)
    {
        // At a distance of 1 the camera rises 0.5, at 0.65 or nearer the full 0.85, and from 1.5
        // on not at all.
        float rise = Math.Clamp(FREE_VIEW - currentDistance, 0, OVER_HEAD);
        if (Physics.SphereCast(place, minimumDistanceFromObstacles, Vector3.UnitY, out RayHit ceiling, rise, Mask))
            rise = ceiling.Distance;
        return place + Vector3.UnitY * rise;
    }

    /// <summary>
    /// The ignored layer is a number and becomes a bit here: layer 2 clears the bit worth 4.
    /// </summary>
    private int Mask => layerMask & ~(1 << ignoreRaycastLayer);

    private float Measure(Vector3 direction)
    {
        Vector3 from = startRaycastPoint.Position;
        if (castType == CastType.Spherecast)
            return Physics.SphereCast(from, spherecastRadius, direction, out RayHit met, preferredDistance, Mask)
                ? met.Distance
                : preferredDistance;
        // The ray reaches past the camera by the margin, so a wall just behind it counts too: with
        // 3 preferred, a hit at 3.05 gives 2.95.
        if (!Physics.Ray(from, direction, out RayHit hit, preferredDistance + minimumDistanceFromObstacles, Mask))
            return preferredDistance;
        // Within the margin nothing is subtracted, as the distance would turn negative.
        return hit.Distance < minimumDistanceFromObstacles ? hit.Distance : hit.Distance - minimumDistanceFromObstacles;
    }

    public void ChangePreferredDistance(float distance)
    {
        // Two changes at once would both write preferredDistance; the new one starts from wherever
        // the old one got to.
        StopRoutine(_changing);
        _changing = StartRoutine(Change(distance));
    }

    public void ResetDefaultDistance() => ChangePreferredDistance(defaultDistance);

    private IEnumerator Change(float to)
    {
        float from = preferredDistance;
        for (float t = 0; t < 1; t += Clock.Delta / CHANGE_TIME)
        {
            // Eases in and out: from 2 to 4, a quarter of the time gives 2.31 and half of it gives
            // 3.
            preferredDistance = from + (to - from) * t * t * (3 - 2 * t);
            yield return null;
        }
        preferredDistance = to;
    }
}
