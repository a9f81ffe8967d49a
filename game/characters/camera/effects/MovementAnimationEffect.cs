using System.Numerics;

namespace CharacterPrefabSystem;

/// Camera effect: head bob while walking.
public sealed class MovementAnimationEffect : CameraEffectBase, ICameraEffectUpdated
{
    public sealed record Data(PlayerController Player) : IData;
    private enum Direction { Left = 1, Right = 2, Up = 3 }

    public float timeForstepCoeff = 8, fireCoeff = 0.5f, scopeCoeff = 0.5f, runStepsCoeff = 1, runAmplitudeCoeff = 1.5f;
    public float downXOffset = 0.015f, upYOffset = 0.03f, rotXOffset = 0.1f;
    public Curve xUpCurve = Even, xDownCurve = Even, yUpCurve = Even, yDownCurve = Even, rotUpCurve = Even, rotDownCurve = Even;
    private static Curve Even => new((0, 0), (0.15f, 0.06f), (0.5f, 0.5f), (0.85f, 0.94f), (1, 1));

    private readonly Queue<Direction> _steps = new([Direction.Up, Direction.Right, Direction.Up, Direction.Left]);
    private Curve? _xCurve, _yCurve, _rotCurve;
    private PlayerController? _player;
    private float _timer = 1;
    private bool _isFalling;
    private MoveState _moveState;
    /// x and y in metres, z the roll in degrees: what lies on the camera, where this step leads, and where it was last.
    private Vector3 _applied, _delta, _last;

    public override void StartEffect(IData? data)
    {
        if (data is not Data start)
        {
            ZQDebug.LogError("MoveMentAnimationEffect StartEffect Error: WrongData", LogContext.Battle);
            return;
        }
        base.StartEffect(data);
        _player = start.Player;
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
        base.Reset();
        (_applied, _delta, _last, _timer, _isFalling) = (default, default, default, 1, false);
    }
    private void OnMoveStateChange(MoveState state) => _moveState = state;

    public TransformValues UpdateValues(TransformValues values)
    {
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
        float push = _moveState == MoveState.DoNotMove ? 0 : CrossPlatformMoveController.instance.Alive()?.InputMovement.LengthSquared() ?? 0;
        float pace = timeForstepCoeff * push * (CameraController.IsShooting ? fireCoeff : 1) * (CameraController.IsScopeEnabled ? scopeCoeff : 1);
        float amplitude = 1;
        if (_moveState == MoveState.Run) (pace, amplitude) = (pace * runStepsCoeff, push * runAmplitudeCoeff);
        _timer += pace * Clock.SmoothDelta;
        if (_timer > 1) NextStep(amplitude);
        if (_xCurve is null) return values;

        Vector3 now = new Vector3(_xCurve.At(_timer), _yCurve!.At(_timer), _rotCurve!.At(_timer)) * _delta, change = now - _last;
        _last = now;
        _applied += change;
        return new(values.position + change with { Z = 0 }, values.rotation * Space.Rotation(0, 0, change.Z));
    }
    private void NextStep(float amplitude)
    {
        Direction step = _steps.Dequeue();
        _steps.Enqueue(step);
        (_timer, _last) = (0, default);
        bool up = step == Direction.Up;
        (_xCurve, _yCurve, _rotCurve) = up ? (xUpCurve, yUpCurve, rotUpCurve) : (xDownCurve, yDownCurve, rotDownCurve);
        float side = step switch { Direction.Right => 1, Direction.Left => -1, _ => 0 };
        _delta = new Vector3(side * downXOffset * amplitude, up ? upYOffset * amplitude : 0, -side * rotXOffset) - _applied;
    }
}
