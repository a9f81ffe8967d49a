/*
 * Chooses a touch or a desktop MoveController for the platform and passes on the movement and
 * jumps that it reads. Init runs on waking and can be called again after the spawn; until a player
 * exists it changes nothing, and the input stays zero. Other code, such as
 * MovementAnimationEffect, reaches the component through instance.
 */
namespace CharacterPrefabSystem;

/// <summary>Reads the local player's movement input, from the on-screen stick or the keys.</summary>
public sealed class CrossPlatformMoveController : Component
{
    public static CrossPlatformMoveController? instance;

    /// <summary>While false, new touches don't move the player.</summary>
    public bool rightTouch = true;

    /// <summary>The radius of the stick.</summary>
    public int radius = 10;
    public Node joystickControl;
    public Node joystick;

    /// <summary>Maps the stick's deflection to speed.</summary>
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

    protected override void OnDestroy()
    {
        if (moveComponent is not null)
            Events.OnChangeControl -= moveComponent.OnControlUpdate;
    }

    /// <summary>Called once the player's character has spawned.</summary>
    public void Init()
    {
        if (!GlobalVariables.myPlayerExists || GlobalVariables.myPlayer is not { } player)
            return;
        // Called here just to unsubscribe the previous move controller; otherwise it would go on
        // receiving control changes after being replaced.
        OnDestroy();
        if (OperatingSystem.IsAndroid() || OperatingSystem.IsIOS())
            moveComponent = new MobileMoveController(joystickControl, joystick, radius, curve);
        else
        {
            moveComponent = new DesktopMoveController(player);
            // The keys do the work on a desktop, so the stick is hidden.
            joystick.Active = joystickControl.Active = false;
        }
        Events.OnChangeControl += moveComponent.OnControlUpdate;
        // A repeated Init keeps the same helper.
        _analyticsHelper ??= new();
        initMyPlayer = true;
    }

    public Vector3 InputMovement
    {
        get
        {
            Vector3 way = moveComponent?.InputMovement() ?? Vector3.Zero;
            // Reading the input also feeds the analytics helper, so every read counts as a check.
            // The helper exists whenever initMyPlayer is true, because Init creates it before
            // setting the flag.
            if (initMyPlayer)
                _analyticsHelper!.Check(way);
            return way;
        }
    }
    public bool IsJumpCommand => moveComponent?.IsJumpCommand ?? false;

    public void Reset() => moveComponent?.Reset();

    public void ChangeMovementEnable(bool state) => rightTouch = state;
}
