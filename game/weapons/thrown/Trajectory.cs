namespace Grimwall;

public sealed class PredictionResult
{
    public Vector3 FirstContactPoint;
    public Vector3 FirstContactNormal;
    public Vector3[] Route = [];
    public Vector3 LastPoint => Route is [.., var last] ? last : Vector3.Zero;
}

/// <summary>Previews the arc of a thrown device while its owner aims.</summary>
public sealed class Trajectory : Component
{
    /// <summary>Further apart, two points don't belong to one arc.</summary>
    private const float LONGEST_STEP_SQUARED = 4;
    private const float LEAST_SPEED = 0.0001f;

    public PredictionResult LastResult { get; } = new();

    /// <summary>Where grenades, things thrown from the side and things that are placed begin.</summary>
    public Node pointGrenadeTrajectory;
    public Node pointGrenadeFromSideTrajectory;
    public Node pointPlacebaleTrajectory;

    [FromTemplate]
    private LineRenderer _lineRenderer;

    /// <summary>The arc is recomputed when this node moves.</summary>
    [FromTemplate]
    private Node _playerHead;
    private int resolution = 20;
    private int linecastResolution = 20;
    private int canHit = Layers.Map;
    private Vector3 _lastPosition;
    private Quaternion _lastRotation;
    private IPredictableTrajectory? _predictable;
    private Node _launcher;
    private Vector3 velocity;
    private float power = 5;

    /// <summary>Where the arc ends when it meets nothing.</summary>
    private float yLimit = -5;
    private readonly float g = MathF.Abs(Physics.Gravity.Y);
    private int _firstPrediction;

    protected override void OnStart()
    {
        if (_predictable is null)
            Hide();
    }

    public void Show(IPredictableTrajectory? predictable)
    {
        _firstPrediction = 3;
        _predictable = predictable;
        Enabled = true;
    }

    public void Hide()
    {
        _predictable = null;
        _lineRenderer.PointCount = 0;
        Enabled = false;
    }

    protected override void OnFrame() => Update();

    public void Update()
    {
        if (_predictable is null)
            return;
        bool turned = Quaternion.Dot(_playerHead.Rotation, _lastRotation) <= 0.999999f,
            moved = !Space.Same(_playerHead.Position, _lastPosition);
        if (turned || moved || _firstPrediction > 0)
        {
            _firstPrediction--;
            _predictable.Predict();
        }
        _lastPosition = _playerHead.Position;
        _lastRotation = _playerHead.Rotation;
    }

    // ---- the arc

    public PredictionResult GetGrenadeFromSideTrajectory(float power) =>
        GetTrajectory(pointGrenadeFromSideTrajectory, power);

    public PredictionResult GetPlacebleTrajectory(float power) => GetTrajectory(pointPlacebaleTrajectory, power);

    public PredictionResult GetTrajectory(Node launcher, float power)
    {
        _launcher = launcher;
        this.power = power;
        velocity = launcher.Forward * power;
        LastResult.Route = CalculateLineArray();
        _lineRenderer.SetPoints(LastResult.Route);
        return LastResult;
    }

    /// <summary>Predicts a placement at the given point, without an arc.</summary>
    public void PredictSimplePosition(Vector3 point)
    {
        LastResult.FirstContactPoint = point;
        LastResult.FirstContactNormal = Vector3.UnitY;
        LastResult.Route = [point];
    }

    private Vector3[] CalculateLineArray()
    {
        var points = new Vector3[resolution + 1];
        float step = Math.Min(MaxTimeX() / resolution, MaxTimeZ() / resolution);
        for (int i = 0; i < points.Length; i++)
        {
            Vector3 point = CalculateLinePoint(step * i);
            if (i == 0 || Vector3.DistanceSquared(point, points[i - 1]) < LONGEST_STEP_SQUARED)
                points[i] = point;
        }
        return points;
    }

    private Vector3 CalculateLinePoint(float time) =>
        _launcher.Position + velocity * time - new Vector3(0, g * time * time / 2, 0);

    private float MaxTimeX()
    {
        if (MathF.Abs(velocity.X) < LEAST_SPEED)
            velocity.X = LEAST_SPEED;
        return (HitPosition().X - _launcher.Position.X) / velocity.X;
    }

    private float MaxTimeZ()
    {
        if (MathF.Abs(velocity.Z) < LEAST_SPEED)
            velocity.Z = LEAST_SPEED;
        return (HitPosition().Z - _launcher.Position.Z) / velocity.Z;
    }

    private float MaxTimeY() =>
        (velocity.Y + MathF.Sqrt(Math.Max(velocity.Y * velocity.Y + 2 * g * (_launcher.Position.Y - yLimit), 0))) / g;

    private Vector3 HitPosition()
    {
        float time = MaxTimeY();
        for (int i = 0; i <= linecastResolution; i++)
        {
            if (
                !Physics.Line(
                    CalculateLinePoint(time * i / linecastResolution),
                    CalculateLinePoint(time * (i + 1) / linecastResolution),
                    out RayHit hit,
                    canHit
                )
            )
                continue;
            LastResult.FirstContactPoint = hit.Point + hit.Normal * 0.1f;
            LastResult.FirstContactNormal = hit.Normal;
            return hit.Point;
        }
        return CalculateLinePoint(time);
    }
}
