/*
 * Rolls the camera along the curve chosen by the shot's RotationType and returns only the change
 * in each frame. The static StartEffect builds the Data from the weapon. _applied is the roll now
 * on the camera; it outlives a restart, decides the side of the next tilt, and is faded out as
 * _left while the new curve plays.
 */
namespace CharacterPrefabSystem;

/// <summary>Camera effect: tilts the view on each shot, to alternating sides.</summary>
public sealed class RotationAnimationEffect : CameraEffectBase, ICameraEffectUpdated
{
    public enum RotationType
    {
        Once = 1,
        Shake = 2,
    }

    public sealed record Data(RotationType curveType, float offset, float duration) : IData;

    public sealed class TypedCurve
    {
        public RotationType Type;
        /// <summary>
        /// The tilt peaks after a fifth of the time and ends at 0, so it leaves no roll behind.
        /// </summary>
        public Curve Curve = new((0, 0), (0.2f, 1), (1, 0));
    }

    public List<TypedCurve> curves = [];

    private Curve? _curve;
    private float _offset;
    private float _duration;
    private float _timer;
    private float _last;
    private float _applied;
    private float _left;

    public static void StartEffect(WeaponLogic weapon) =>
        weapon.Player.CameraEffects.StartEffect(
            CameraAnimationType.RECOIL_ROTATION,
            new Data(
                (RotationType)weapon.ItemData.CameraShakeСurve,
                weapon.ItemData.CameraShakeAmplitude,
                weapon.ItemData.CameraShakeSpeed
            )
        );

    public override void StartEffect(IData? data)
    {
        // A type with no curve in the list leaves the effect as it was.
        if (data is not Data start || curves.Find(curve => curve.Type == start.curveType) is not { } typed)
            return;
        base.StartEffect(data);
        _curve = typed.Curve;
        _duration = Math.Max(start.duration, Clock.FixedStep);
        _timer = 0;
        _last = 0;
        _left = _applied;
        // The new tilt goes against a positive roll: with 0.3 applied and an offset of 1 it heads
        // for -1, while with none or a negative roll it heads for 1.
        _offset = _applied > 0 ? -start.offset : start.offset;
    }

    public override void Reset()
    {
        base.Reset();
        _applied = 0;
    }

    public TransformValues UpdateValues(TransformValues values)
    {
        float before = _timer;
        _timer = Math.Min(_timer + Clock.Delta, _duration);
        // The last term removes the old roll evenly: of 0.4 left over 0.2 seconds, a frame of 0.05
        // takes 0.1, and all of it is gone at the end.
        float now = _curve!.At(_timer / _duration) * _offset,
            change = now - _last - (_timer - before) / _duration * _left;
        _last = now;
        _applied += change;
        if (_timer >= _duration)
            StopEffect();
        return new(values.position, values.rotation * Space.Rotation(0, 0, change));
    }
}
