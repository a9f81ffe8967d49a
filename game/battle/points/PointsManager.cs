namespace Grimwall.Scripts.Battle.PointCaptureMode;

/// The map's places to hold.
[Dormant("Not built yet: the mode in which teams capture points.")]
public sealed class PointsManager : Component
{
    private static readonly List<Action> _onExist = [];
    private readonly List<CapturePoint> _allPoints = [];
    private Action<CapturePoint>? _onNewPoint;

    public static PointsManager? Instance { get => field.Alive(); private set; }

    protected override void OnWake()
    {
        Instance ??= this;
        Action[] waiting = [.. _onExist];
        _onExist.Clear();
        foreach (Action callback in waiting) callback();
    }
    /// At once, or as soon as there is one.
    public static void OnExist(Action callback) { if (Instance is null) _onExist.Add(callback); else callback(); }

    public void RegisterPoint(CapturePoint point)
    {
        _allPoints.Add(point);
        _onNewPoint?.Invoke(point);
    }
    public List<CapturePoint> GetCapturePoints(Action<CapturePoint> onNewPoint)
    {
        _onNewPoint = onNewPoint;
        return _allPoints;
    }

    public static void Initialize() { }
    /// What the team has earned by holding them.
    public static float GetRetentionProgress(int team) => 0;
    /// What he has earned by taking them since the last question.
    public static float GetPlayerScore(VirtualPlayer player) => 0;
}
