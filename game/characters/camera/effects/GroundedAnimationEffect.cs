/*
 * Dips and tilts the camera in one phase and takes it back in a second. StartEffect enters Offset,
 * UpdateValues returns the change along the phase's curve, and the end of Offset enters
 * Compensation, whose end stops the effect. _applied sums what both phases have put on the camera
 * and outlives a restart, so a dip that was cut short is still undone.
 */
namespace CharacterPrefabSystem;

/// <summary>Camera effect: dips the view on landing.</summary>
public sealed class GroundedAnimationEffect : CameraEffectBase, ICameraEffectUpdated
{
    private enum Direction
    {
        Offset = 0,
        Compensation = 1,
    }

    public float durationToDefault = 0.3f;
    public float durationToOffset = 0.15f;
    public float offsetY = -0.2f;
    public float rotZOffset = 0.1f;
    public Curve offsetCurve = new((0, 0), (0.5f, 0.8f), (1, 1));
    public Curve compensationCurve = new((0, 0), (0.2f, 0.1f), (0.8f, 0.9f), (1, 1));

    private Direction _direction;
    private float _timer;
    private float _duration;

    /// <summary>x the pitch in degrees, y metres.</summary>
    private Vector2 _target;
    private Vector2 _applied;
    private Vector2 _last;
    private Curve _curve;

    public override void StartEffect(IData? data)
    {
        base.StartEffect(data);
        Enter(Direction.Offset, offsetCurve, durationToOffset, new(rotZOffset, offsetY));
    }

    public override void Reset()
    {
        base.Reset();
        // The camera is already back in place, and compensating the old offset would push it the
        // other way.
        _applied = default;
    }

    private void Enter(Direction direction, Curve curve, float duration, Vector2 target)
    {
        _direction = direction;
        _curve = curve;
        // The floor keeps the division by _duration from meeting zero.
        _duration = Math.Max(duration, Clock.FixedStep);
        _target = target;
        _timer = 0;
        // The new curve is measured from its own beginning, so the old phase's last value mustn't
        // be subtracted.
        _last = default;
    }

    public TransformValues UpdateValues(TransformValues values)
    {
        _timer = Math.Min(_timer + Clock.Delta, _duration);
        // With the default settings, 0.075 of 0.15 seconds is halfway, the curve gives 0.8, and y
        // stands at -0.16 of its -0.2.
        Vector2 now = _curve.At(_timer / _duration) * _target,
            change = now - _last;
        _last = now;
        _applied += change;
        if (_timer >= _duration)
        {
            if (_direction == Direction.Offset)
                Enter(Direction.Compensation, compensationCurve, durationToDefault, -_applied);
            else
                StopEffect();
        }
        return new(values.position + new Vector3(0, change.Y, 0), values.rotation * Space.Rotation(change.X, 0, 0));
    }
}
