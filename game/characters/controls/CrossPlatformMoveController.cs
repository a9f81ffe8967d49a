using System.Numerics;

namespace CharacterPrefabSystem;

/// Reads the local player's movement input, from the on-screen stick or the keys.
public sealed class CrossPlatformMoveController : Component
{
    public static CrossPlatformMoveController? instance;

    /// While false, new touches don't move the player.
    public bool rightTouch = true;
    /// The radius of the stick.
    public int radius = 10;
    public Node joystickControl;
    public Node joystick;
    /// Maps the stick's deflection to speed.
    public Curve curve = new((0, 0), (1, 0.9f));
    public MoveController? moveComponent { get; private set; }
    public bool initMyPlayer { get; private set; }
    private BattleUserActiveHelper? _analyticsHelper;

    protected override void OnWake()
    {
        instance = this;
        Init();
    }
    protected override void OnStart() => Events.OnPlayerControlsChanged += ChangeMovementEnable;
    protected override void OnDisable() => Events.OnPlayerControlsChanged -= ChangeMovementEnable;
    protected override void OnDestroy() { if (moveComponent is not null) Events.OnChangeControl -= moveComponent.OnControlUpdate; }

    /// Called once the player's character has spawned.
    public void Init()
    {
        if (!GlobalVariables.myPlayerExists || GlobalVariables.myPlayer is not { } player) return;
        OnDestroy();
        if (OperatingSystem.IsAndroid() || OperatingSystem.IsIOS()) moveComponent = new MobileMoveController(joystickControl, joystick, radius, curve);
        else
        {
            moveComponent = new DesktopMoveController(player);
            joystick.Active = joystickControl.Active = false;
        }
        Events.OnChangeControl += moveComponent.OnControlUpdate;
        _analyticsHelper ??= new();
        initMyPlayer = true;
    }

    public Vector3 InputMovement
    {
        get
        {
            Vector3 way = moveComponent?.InputMovement() ?? Vector3.Zero;
            if (initMyPlayer) _analyticsHelper!.Check(way);
            return way;
        }
    }
    public bool IsJumpCommand => moveComponent?.IsJumpCommand ?? false;
    public void Reset() => moveComponent?.Reset();
    public void ChangeMovementEnable(bool state) => rightTouch = state;
}
