namespace Grimwall.Scripts.Battle.PointCaptureMode;

/// <summary>The registry of the map's capture points.</summary>
public sealed class PointsManager : Component
{
    private const string POINT_PREFAB = "PointCapture/CapturePointEffect";

    private static readonly List<Action> _onExist = [];

    /// <summary>The middles of A, B and C.</summary>
    [FromTemplate]
    private Vector3[] _pointsPos = [new(-23, 1.4f, -17.15f), new(0, 1.5f, 0), new(23, 1.4f, 17.15f)];
    private readonly List<CapturePoint> _allPoints = [];
    private Action<CapturePoint>? _onNewPoint;

    public static PointsManager? Instance
    {
        get => field.Alive();
        private set;
    }

    public IReadOnlyList<CapturePoint> Points => _allPoints;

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

    public void Initialize()
    {
        Events.OnBotDeath += BotDied;
        Events.OnRealPlayerDeath += RealPlayerDied;
        StartRoutine(Network.CreateOnce(() => _allPoints.Count > 0, CreatePoints));
    }

    protected override void OnDestroy()
    {
        Events.OnBotDeath -= BotDied;
        Events.OnRealPlayerDeath -= RealPlayerDied;
    }

    public void CreatePoints()
    {
        foreach (Vector3 position in _pointsPos)
            Network.InstantiateRoomObject(POINT_PREFAB, position, Quaternion.Identity);
    }

    /// <summary>The number of the point at that position, counted from 0; -1 if the map has none there.</summary>
    public int NumberAt(Vector3 position) => Array.FindIndex(_pointsPos, place => Space.Same(place, position));

    /// <summary>What the two teams have earned by owning points.</summary>
    public (float First, float Second) GetRetentionProgress() =>
        (RetentionOf(CapturePoint.FIRST_TEAM), RetentionOf(CapturePoint.SECOND_TEAM));

    private float RetentionOf(int team) => _allPoints.Sum(point => point.Teams[team].retentionProgress);

    /// <summary>The score that a combatant has earned by capturing since the last call.</summary>
    public int GetPlayerScore(VirtualPlayer player) =>
        (int)_allPoints.Sum(point => point.PlayersInfo.GetValueOrDefault(player)?.GetProgress() ?? 0);

    public void PlayerDied(VirtualPlayer player)
    {
        foreach (CapturePoint point in _allPoints)
            point.OnPlayerDeathOrExit(player);
    }

    private void RealPlayerDied(PlayerController victim, DamageInfo hit) => PlayerDied(victim.VirtualPlayer);

    private void BotDied(VirtualPlayer victim, VirtualPlayer? killer) => PlayerDied(victim);
}
