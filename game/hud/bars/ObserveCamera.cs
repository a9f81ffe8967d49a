/*
 * Holds a follow camera and the spectator view built on it. TargetFollower takes its target's
 * position plus an offset late in each frame, but sets its rotation only in SetTarget, so a
 * turning target doesn't swing the view. ObserveCamera switches between following, through
 * SetTarget, and a fixed map view, through BecomeStatic; _isStatic records which one applies. It
 * shows itself on the local player's death and hides on match end, on replay, or while he is
 * alive.
 */
namespace Grimwall;

/// <summary>Follows its target from a fixed offset.</summary>
public class TargetFollower : Component
{
    [FromTemplate]
    protected Vector3 _offset = new(4, 2, 0);

    [FromTemplate]
    protected Vector3 _defaultRotation = new(15, -90, 0);

    public Node? Target { get; protected set; }

    protected override void OnStart() { }

    protected override void OnLateFrame()
    {
        if (Target.IsAlive())
            Node.Position = Target.Position + _offset;
    }

    public virtual void SetTarget(Node? target)
    {
        // A missing or destroyed target is ignored, and the earlier one stays.
        if (!target.IsAlive())
            return;
        Target = target;
        Node.LocalEuler = _defaultRotation;
    }

    public void Show() => Node.Active = true;

    public void Hide() => Node.Active = false;
}

/// <summary>
/// The spectator camera of a dead player: follows another player, or shows the map from a fixed point.
/// </summary>
public sealed class ObserveCamera : TargetFollower
{
    [FromTemplate]
    private AutoaimGetter _aimGetter;
    private bool _isStatic;
    private Vector3 _staticPosition;
    private Vector3 _staticRotation;

    public static ObserveCamera? Instance
    {
        // Gives null once the camera is destroyed, so OnDestroy needn't clear it.
        get => field.Alive();
        private set;
    }

    protected override void OnStart()
    {
        base.OnStart();
        // Must precede BecomeStatic, which copies the position and rotation loaded here.
        SetParametersForMap(Scenes.Active);
        Instance = this;
        // Detached, so that no parent's movement or scale carries over to the camera.
        Node.SetParent(null);
        Node.LocalScale = Vector3.One;
        BecomeStatic();
        Events.OnMyDeath += Show;
        Events.OnMatchCompleted += Hide;
        Events.OnReplay += Hide;
    }

    protected override void OnDestroy()
    {
        Events.OnMyDeath -= Show;
        Events.OnMatchCompleted -= Hide;
        Events.OnReplay -= Hide;
    }

    /// <summary>
    /// The living see with their own eyes. Hidden sooner, its parts wouldn't have started by the first death.
    /// </summary>
    protected override void OnLateFrame()
    {
        if (GlobalVariables.MyPlayerController is { IsDead: false })
            Hide();
        else if (!_isStatic)
            base.OnLateFrame();
    }

    public override void SetTarget(Node? target)
    {
        base.SetTarget(target);
        _isStatic = false;
        _aimGetter.IsOn = true;
    }

    public void BecomeStatic()
    {
        Node.Position = _staticPosition;
        Node.Euler = _staticRotation;
        _isStatic = true;
        _aimGetter.IsOn = false;
        _aimGetter.Node.LocalEuler = Vector3.Zero;
    }

    public void SetParametersForMap(string map)
    {
        if (PrefabLoader.GetMapSettings(map) is not { } settings)
            return;
        _staticPosition = settings.ObserveCameraPosition;
        _staticRotation = settings.ObserveCameraRotation;
        // A camera already in the fixed view moves at once; a following one uses the new values at
        // its next BecomeStatic.
        if (_isStatic)
            BecomeStatic();
    }
}
