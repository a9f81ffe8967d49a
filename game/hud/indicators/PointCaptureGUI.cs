namespace Grimwall;

/// <summary>The HUD of point capture: a badge for each point, and the local player's progress while he captures.</summary>
public sealed class PointCaptureGUI : Component
{
    /// <summary>In the order of the map's points.</summary>
    [FromTemplate]
    private PointIndicator[] _points = [];

    [FromTemplate]
    private Slider _myProgress;

    [FromTemplate]
    private AudioClip _takenSound;

    [FromTemplate]
    private AudioClip _lostSound;
    private readonly Dictionary<int, PointIndicator> _allPoints = [];
    private int _progressShownIn = -1;

    public static PointCaptureGUI? Instance
    {
        get => field.Alive();
        private set;
    }

    protected override void OnWake()
    {
        Instance ??= this;
        _myProgress.MaxValue = CapturePoint.FULL_PROGRESS;
    }

    protected override void OnLateFrame() => EnableMyProgress(_progressShownIn == Clock.Frames);

    /// <summary>The letter goes by the point's place, because a newcomer may get the points in any order.</summary>
    public void RegisterPoint(int id, Node pointTransform)
    {
        int number = PointsManager.Instance?.NumberAt(pointTransform.Position) ?? -1;
        if (_points.ElementAtOrDefault(number) is not { } indicator)
            return;
        _allPoints[id] = indicator;
        var marker = UIFollowTargetController.GetUIFollowObject(FollowType.CapturePoint) as UIFollowPointIndicator;
        marker?.Init(indicator, pointTransform);
    }

    public void SetProgress(int id, float first, float second) =>
        _allPoints.GetValueOrDefault(id)?.SetProgress(first, second);

    public void SetOwner(int id, int team)
    {
        if (!_allPoints.TryGetValue(id, out PointIndicator? indicator))
            return;
        indicator.SetOwner(team);
        InterfaceSoundController.Instance?.PlaySound(team == GlobalVariables.myTeam ? _takenSound : _lostSound, 1);
    }

    public void EnableMyProgress(bool active) => _myProgress.Node.Active = active;

    /// <summary>Shows the slider for this frame.</summary>
    public void ShowMyProgress(float value)
    {
        if (value >= CapturePoint.FULL_PROGRESS || GlobalVariables.MyPlayerController is not { IsDead: false })
            return;
        _myProgress.Value = value;
        _progressShownIn = Clock.Frames;
    }
}
