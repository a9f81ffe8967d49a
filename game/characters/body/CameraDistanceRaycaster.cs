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
    private const float CLOSING_IN = 100;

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
        defaultDistance =
            preferredDistance =
            currentDistance =
                Vector3.Distance(Node.Position, cameraTransform.Position);
        localCastDirection = Vector3.Transform(
            Space.Normal(cameraTransform.Position - startRaycastPoint.Position),
            Quaternion.Inverse(Node.Rotation)
        );
        ignoreListLayers = new int[ignoreList.Length];
    }

    protected override void OnLateFrame()
    {
        Vector3 direction = Vector3.Transform(localCastDirection, Node.Rotation);
        for (int i = 0; i < ignoreList.Length; i++)
        {
            ignoreListLayers[i] = ignoreList[i].Node.Layer;
            ignoreList[i].Node.Layer = ignoreRaycastLayer;
        }
        float distance = Measure(direction);
        for (int i = 0; i < ignoreList.Length; i++)
            ignoreList[i].Node.Layer = ignoreListLayers[i];
        currentDistance +=
            (distance - currentDistance)
            * Math.Clamp((distance <= currentDistance ? CLOSING_IN : smoothingFactor) * Clock.Delta, 0, 1);
        cameraTransform!.Position = startRaycastPoint.Position + direction * currentDistance;
    }

    private float Measure(Vector3 direction)
    {
        int mask = layerMask & ~(1 << ignoreRaycastLayer);
        Vector3 from = startRaycastPoint.Position;
        if (castType == CastType.Spherecast)
            return Physics.SphereCast(from, spherecastRadius, direction, out RayHit met, preferredDistance, mask)
                ? met.Distance
                : preferredDistance;
        if (!Physics.Ray(from, direction, out RayHit hit, preferredDistance + minimumDistanceFromObstacles, mask))
            return preferredDistance;
        return hit.Distance < minimumDistanceFromObstacles ? hit.Distance : hit.Distance - minimumDistanceFromObstacles;
    }

    public void ChangePreferredDistance(float distance)
    {
        StopRoutine(_changing);
        _changing = StartRoutine(Change(distance));
    }

    public void ResetDefaultDistance() => ChangePreferredDistance(defaultDistance);

    private IEnumerator Change(float to)
    {
        float from = preferredDistance;
        for (float t = 0; t < 1; t += Clock.Delta / CHANGE_TIME)
        {
            preferredDistance = from + (to - from) * t * t * (3 - 2 * t);
            yield return null;
        }
        preferredDistance = to;
    }
}
