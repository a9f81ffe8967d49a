/*
 * Turns one finger on the stick's side of the screen into a movement vector. InputMovement claims
 * a new touch through FindTouch, follows it by its id from call to call and lets go when it ends
 * or vanishes. Push stores the finger's position and moves the knob; MovePlayerAction measures the
 * deflection from where the stick stood at the start, and ModifyInput makes it a walk or a sprint.
 * OnControlUpdate must run again when the options or the player's node change, because both are
 * cached.
 */
namespace CharacterPrefabSystem;

/// <summary>Movement input from the on-screen stick.</summary>
public sealed class MobileMoveController : MoveController
{
    /// <summary>
    /// Shares of the screen's width: at 1000 wide, a touch must begin left of 400, or right of 600
    /// for a left-handed player.
    /// </summary>
    private const float LEFT_PART = 0.4f;
    private const float RIGHT_PART = 0.6f;
    private const float RUN_FROM = 0.7f;
    private const float KNOB_REACH = 1.2f;

    private readonly Node joystickControl;
    private readonly Node joystick;
    private readonly Node? _parentRect;
    private readonly Curve curve;
    /// <summary>
    /// Full deflection takes a finger two radii away, while the knob stops at 1.2 radii.
    /// </summary>
    private readonly float offsetRadius = 2;
    private readonly float radius;
    private Vector3 startJoysticPosition;
    private Node? _myPlayer;
    private bool isTouchSet;
    private bool hideJoystick;
    private int touchId = -1;
    private float posx;
    private float posy;

    public MobileMoveController(Node control, Node stick, int radius, Curve curve)
    {
        joystickControl = control;
        joystick = stick;
        _parentRect = stick.Parent;
        this.radius = radius;
        this.curve = curve;
        OnControlUpdate();
    }

    public override void OnControlUpdate()
    {
        hideJoystick = OptionController.Instance.Alive()?.hideJoystick ?? false;
        _myPlayer = GlobalVariables.myPlayer;
        startJoysticPosition = joystick.LocalPosition;
    }

    public override bool IsJumpCommand => false;

    public override void Reset()
    {
        isTouchSet = false;
        touchId = -1;
        posx = 0;
        posy = 0;
        Show(!hideJoystick);
    }

    private void Show(bool state) => joystick.Active = joystickControl.Active = state;

    public override Vector3 InputMovement()
    {
        IReadOnlyList<Touch> touches = Keys.Touches;
        if (!isTouchSet)
            FindTouch(touches);
        foreach (Touch touch in touches)
        {
            if (!isTouchSet || touch.Id != touchId)
                continue;
            switch (touch.Phase)
            {
                case TouchPhase.Began:
                    // A hidden stick appears under the finger, so the deflection starts from zero
                    // there.
                    if (hideJoystick)
                    {
                        Show(true);
                        joystick.LocalPosition = PointInParent(touch.Position);
                    }
                    startJoysticPosition = joystick.LocalPosition;
                    return Push(touch.Position);
                case TouchPhase.Moved:
                    Show(true);
                    return Push(touch.Position);
                case TouchPhase.Stationary:
                    // The stored position is evaluated again, since the player may have turned
                    // while the finger rested.
                    return MovePlayerAction();
                default:
                    // Reset shows the stick again unless the options hide it, so only a hidden one
                    // stays out of sight.
                    Show(false);
                    Reset();
                    return Vector3.Zero;
            }
        }
        // Reached when no finger is claimed or the claimed one is gone from the list; the knob
        // returns to the centre.
        isTouchSet = false;
        posx = 0;
        posy = 0;
        joystickControl.Position = joystick.Position;
        return Vector3.Zero;
    }

    /// <summary>
    /// Only a touch that has just begun is claimed, so a finger sliding in from elsewhere doesn't
    /// move the player.
    /// </summary>
    private void FindTouch(IReadOnlyList<Touch> touches)
    {
        if (CrossPlatformMoveController.instance is not { rightTouch: true })
            return;
        if (GlobalVariables.MyPlayerController is not { IsDead: false })
            return;
        bool leftHand = OptionController.Instance.Alive()?.leftHandControl ?? false;
        foreach (Touch touch in touches)
        {
            float x = touch.Position.X / CameraController.CurrentResolution.X;
            if (touch.Phase != TouchPhase.Began || !(leftHand ? x > RIGHT_PART : x < LEFT_PART))
                continue;
            isTouchSet = true;
            touchId = touch.Id;
            return;
        }
    }

    private Vector3 Push(Vector2 finger)
    {
        posx = finger.X;
        posy = finger.Y;
        Vector3 offset = (PointInParent(finger) - joystick.LocalPosition) / joystick.LocalScale.X,
            reach = offset with { Z = 0 };
        // Shortens the offset to the knob's reach but keeps its direction; the movement is
        // computed from the finger, not the knob.
        if (reach.Length() > KNOB_REACH * radius)
            reach *= KNOB_REACH * radius / reach.Length();
        joystickControl.LocalPosition = reach with { Z = -joystick.LocalPosition.Z / joystick.LocalScale.X };
        return MovePlayerAction();
    }

    private Vector3 PointInParent(Vector2 finger) =>
        (_parentRect?.ToLocal(new(finger, 0)) ?? new(finger, 0)) with
        {
            Z = 0,
        };

    private Vector3 MovePlayerAction()
    {
        // Zero is what Reset stores for no finger.
        if (posx == 0 || posy == 0)
            return Vector3.Zero;
        // With radius 100 and scale 1, a finger 150 above the start gives 150 / 200 = 0.75, enough
        // to sprint.
        Vector3 offset =
            (PointInParent(new(posx, posy)) - startJoysticPosition) / (offsetRadius * radius) / joystick.LocalScale.X;
        Vector3 way = ModifyInput(new(offset.X, offset.Y));
        return _myPlayer.IsAlive() ? Vector3.Transform(way, _myPlayer.Rotation) : way;
    }

    /// <summary>Converts the stick's deflection to movement; pushing it straight ahead sprints.</summary>
    private Vector3 ModifyInput(Vector2 push)
    {
        float length = push.Length();
        // A zero push has no direction, and dividing by its length would give NaN.
        Vector2 direction = length > 0 ? push / length : Vector2.UnitX;
        if (length > 1)
        {
            push = direction;
            length = 1;
        }
        // The sprint ends as soon as the push drops or CanRun fails, for instance on a shot.
        _timeInSprint = push.Y > RUN_FROM && CanRun() ? _timeInSprint + Clock.Delta : 0;
        // A sprint sets forward to 1 and keeps the sideways part: a push of (0.3, 0.8) becomes
        // (0.3, 0, 1).
        return push.Y >= RUN_FROM && _timeInSprint > 0
            ? new(push.X, 0, 1)
            : new Vector3(direction.X, 0, direction.Y) * curve.At(length);
    }
}
