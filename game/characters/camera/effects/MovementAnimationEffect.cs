/*
 * Bobs the camera through a repeating cycle of steps whose pace follows the movement input.
 * StartEffect takes the player and subscribes to the move state, UpdateValues returns each frame's
 * change, and NextStep sets a new target whenever the timer passes 1. _applied records what lies
 * on the camera, so a step leads from there to a fixed target and leftovers don't add up. In the
 * air the bob pauses, and the first frame back on the ground starts the GROUNDED effect.
 */
namespace CharacterPrefabSystem;

/// <summary>Camera effect: head bob while walking.</summary>
public sealed class MovementAnimationEffect : CameraEffectBase, ICameraEffectUpdated
{
    public sealed record Data(PlayerController Player) : IData;

    private enum Direction
    {
        Left = 1,
        Right = 2,
        Up = 3,
    }

    /// <summary>
    /// Steps a second at full input: 8 makes a step last 0.125 seconds.
    /// </summary>
    public float timeForstepCoeff = 8;
    public float fireCoeff = 0.5f;
    public float scopeCoeff = 0.5f;
    public float runStepsCoeff = 1;
    public float runAmplitudeCoeff = 1.5f;
    public float downXOffset = 0.015f;
    public float upYOffset = 0.03f;
    public float rotXOffset = 0.1f;
    public Curve xUpCurve = Even;
    public Curve xDownCurve = Even;
    public Curve yUpCurve = Even;
    public Curve yDownCurve = Even;
    public Curve rotUpCurve = Even;
    public Curve rotDownCurve = Even;
    private static Curve Even => new((0, 0), (0.15f, 0.06f), (0.5f, 0.5f), (0.85f, 0.94f), (1, 1));

    /// <summary>
    /// NextStep puts each step it takes back at the end, so the cycle goes on without running out.
    /// </summary>
    private readonly Queue<Direction> _steps = new([Direction.Up, Direction.Right, Direction.Up, Direction.Left]);
    private Curve? _xCurve;
    private Curve? _yCurve;
    private Curve? _rotCurve;
    private PlayerController? _player;
    /// <summary>
    /// At 1 the first bit of movement goes past the limit and picks a step at once.
    /// </summary>
    private float _timer = 1;
    private bool _isFalling;
    private MoveState _moveState;

    /// <summary>
    /// x and y in metres, z the roll in degrees: what lies on the camera, where this step leads, and where it was last.
    /// </summary>
    private Vector3 _applied;
    private Vector3 _delta;
    private Vector3 _last;

    public override void StartEffect(IData? data)
    {
        // With wrong data the effect doesn't count as working, so UpdateValues isn't called
        // without a player.
        if (data is not Data start)
        {
            ZQDebug.LogError("MoveMentAnimationEffect StartEffect Error: WrongData", LogContext.Battle);
            return;
        }
        base.StartEffect(data);
        _player = start.Player;
        // Removing the handler first keeps it subscribed just once, however often the effect is
        // started.
        Events.OnPlayerMoveStateChange -= OnMoveStateChange;
        Events.OnPlayerMoveStateChange += OnMoveStateChange;
    }

    public override void StopEffect()
    {
        base.StopEffect();
        Events.OnPlayerMoveStateChange -= OnMoveStateChange;
    }

    public override void Reset()
    {
        // The base calls StopEffect, which also ends the subscription.
        base.Reset();
        _applied = default;
        _delta = default;
        _last = default;
        _timer = 1;
        _isFalling = false;
    }

    private void OnMoveStateChange(MoveState state) => _moveState = state;

    public TransformValues UpdateValues(TransformValues values)
    {
        // The timer and the step are left as they are, so the bob resumes where it paused.
        if (!_player!.movement.Grounded)
        {
            _isFalling = true;
            return values;
        }
        if (_isFalling)
        {
            _isFalling = false;
            _cameraEffectsController.StartEffect(CameraAnimationType.GROUNDED);
        }
        // The length is squared, so half a deflection, 0.5, gives a push of 0.25. Without a
        // controller there is no push, and the bob stands still.
        float push =
            _moveState == MoveState.DoNotMove
                ? 0
                : CrossPlatformMoveController.instance.Alive()?.InputMovement.LengthSquared() ?? 0;
        // At full push with the default settings, shooting through the scope gives 8 * 0.5 * 0.5 =
        // 2 steps a second.
        float pace =
            timeForstepCoeff
            * push
            * (CameraController.IsShooting ? fireCoeff : 1)
            * (CameraController.IsScopeEnabled ? scopeCoeff : 1);
        float amplitude = 1;
        if (_moveState == MoveState.Run)
        {
            pace = pace * runStepsCoeff;
            amplitude = push * runAmplitudeCoeff;
        }
        _timer += pace * Clock.SmoothDelta;
        if (_timer > 1)
            NextStep(amplitude);
        // No step has been picked before the first movement, so there are no curves to read.
        if (_xCurve is null)
            return values;

        Vector3 now = new Vector3(_xCurve.At(_timer), _yCurve!.At(_timer), _rotCurve!.At(_timer)) * _delta,
            change = now - _last;
        _last = now;
        _applied += change;
        // Z holds degrees of roll, not metres, so it is kept out of the position and used for the
        // rotation.
        return new(values.position + change with { Z = 0 }, values.rotation * Space.Rotation(0, 0, change.Z));
    }

    private void NextStep(float amplitude)
    {
        Direction step = _steps.Dequeue();
        _steps.Enqueue(step);
        _timer = 0;
        _last = default;
        bool up = step == Direction.Up;
        _xCurve = up ? xUpCurve : xDownCurve;
        _yCurve = up ? yUpCurve : yDownCurve;
        _rotCurve = up ? rotUpCurve : rotDownCurve;
        float side = step switch
        {
            Direction.Right => 1,
            Direction.Left => -1,
            _ => 0,
        };
        // Taking off _applied turns the target into a way to go. After a full Up, (0, 0.03, 0), a
        // Right at amplitude 1 aims at (0.015, 0, -0.1), so the way is (0.015, -0.03, -0.1). The
        // roll isn't scaled by the amplitude.
        _delta =
            new Vector3(side * downXOffset * amplitude, up ? upYOffset * amplitude : 0, -side * rotXOffset) - _applied;
    }
}
