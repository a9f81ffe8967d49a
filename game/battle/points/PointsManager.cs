namespace Grimwall.Scripts.Battle.PointCaptureMode;

/// <summary>The registry of the map's capture points.</summary>
[Dormant("Not built yet: the mode in which teams capture points.")]
public sealed class PointsManager : Component
{
    private static readonly List<Action> _onExist = [];
    private readonly List<CapturePoint> _allPoints = [];
    private Action<CapturePoint>? _onNewPoint;

    public static PointsManager? Instance
    {
        get => field.Alive();
        private set;
    }

    protected override void OnWake()
    {
        Instance ??= this;
        Action[] waiting = [.. _onExist];
        _onExist.Clear();
        foreach (Action callback in waiting)
            callback();
    }

    /// <summary>Runs the callback now if the manager exists, else as soon as it does.</summary>
    public static void OnExist(Action callback)
    {
        if (Instance is null)
            _onExist.Add(callback);
        else
            callback();
    }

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

    /// <summary>Not built yet: sets up the capture points for a match.</summary>
    public static void Initialize() { }

    /// <summary>Not built yet: the score a team has earned by holding points. Always 0.</summary>
    public static float GetRetentionProgress(int team) => 0;

    /// <summary>Not built yet: the score a player has earned by capturing since the last call. Always 0.</summary>
    public static float GetPlayerScore(VirtualPlayer player) => 0;
}
