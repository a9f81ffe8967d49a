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
    /// <summary>Metres that a thrown thing starts before a wall, or drops before it.</summary>
    private const float WALL_GAP = 0.1f;

    /// <summary>A surface whose normal points upwards by less than this is a wall.</summary>
    private const float LEAST_FLOOR_NORMAL = 0.5f;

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
    private Vector3 _start;
    private Vector3 velocity;
    private bool _hitsWall;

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
        _start = KeepOnThrowersSide(launcher.Position);
        velocity = launcher.Forward * power;
        CalculateLineArray();
        _lineRenderer.SetPoints(LastResult.Route);
        return LastResult;
    }

    /// <summary>Predicts a placement at the given point, without an arc.</summary>
    public void PredictSimplePosition(Vector3 point)
    {
        LastResult.FirstContactPoint = point;
        LastResult.FirstContactNormal = Vector3.UnitY;
        ResizeRoute(1)[0] = point;
    }

    /// <summary>Lets an arc that meets a wall or a ceiling end on the floor below.</summary>
    public void DropToFloor()
    {
        Vector3 contact = LastResult.FirstContactPoint;
        if (!_hitsWall || !Physics.Line(contact, contact with { Y = yLimit }, out RayHit floor, canHit))
            return;
        LastResult.Route[^1] = floor.Point;
        _lineRenderer.SetPoints(LastResult.Route);
    }

    /// <summary>The point itself, or one just before whatever lies between it and the eye.</summary>
    public Vector3 KeepOnThrowersSide(Vector3 point)
    {
        Vector3 eye = _playerHead.Position;
        Vector3 way = Space.Normal(point - eye);
        return Physics.Line(eye, point + way * WALL_GAP, out RayHit hit, canHit) ? hit.Point - way * WALL_GAP : point;
    }

    private Vector3[] ResizeRoute(int length)
    {
        Array.Resize(ref LastResult.Route, length);
        return LastResult.Route;
    }

    private void CalculateLineArray()
    {
        (float time, Vector3 end) = HitPosition();
        Vector3[] points = ResizeRoute(resolution + 1);
        for (int i = 0; i < resolution; i++)
            points[i] = CalculateLinePoint(time * i / resolution);
        points[^1] = end;
    }

    private Vector3 CalculateLinePoint(float time) => _start + velocity * time - new Vector3(0, g * time * time / 2, 0);

    private float MaxTimeY() =>
        (velocity.Y + MathF.Sqrt(Math.Max(velocity.Y * velocity.Y + 2 * g * (_start.Y - yLimit), 0))) / g;

    /// <summary>When and where the arc ends.</summary>
    private (float Time, Vector3 Point) HitPosition()
    {
        float time = MaxTimeY();
        float step = time / linecastResolution;
        _hitsWall = false;
        for (int i = 0; i <= linecastResolution; i++)
        {
            Vector3 from = CalculateLinePoint(step * i);
            Vector3 to = CalculateLinePoint(step * (i + 1));
            if (!Physics.Line(from, to, out RayHit hit, canHit))
                continue;
            LastResult.FirstContactPoint = hit.Point + hit.Normal * WALL_GAP;
            LastResult.FirstContactNormal = hit.Normal;
            _hitsWall = hit.Normal.Y < LEAST_FLOOR_NORMAL;
            return (step * (i + hit.Distance / Vector3.Distance(from, to)), hit.Point);
        }
        return (time, CalculateLinePoint(time));
    }
}
