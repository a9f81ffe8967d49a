namespace CharacterPrefabSystem;

/// <summary>Camera effect: shakes the view after an explosion, and leaves it pointing where it did.</summary>
public sealed class ShakeAnimationEffect : CameraEffectBase, ICameraEffectUpdated
{
    /// <summary>The strength runs from 0, far away, to 1, at the explosion.</summary>
    public sealed record Data(float Strength) : IData;

    public float duration = 0.6f;

    /// <summary>The largest pitch, yaw and roll in degrees.</summary>
    public Vector3 angles;

    /// <summary>Swings a second about each axis.</summary>
    public Vector3 frequencies;

    private float _strength;
    private float _timer;
    private Quaternion _applied = Quaternion.Identity;

    private float StrengthLeft => _strength * MathF.Pow(1 - _timer / duration, 2);

    public override void Init(CameraEffectsController controller)
    {
        base.Init(controller);
        Reset();
    }

    public override void StartEffect(IData? data)
    {
        if (data is not Data start)
            return;
        base.StartEffect(data);
        _strength = Math.Max(start.Strength, StrengthLeft);
        _timer = 0;
    }

    public override void Reset()
    {
        base.Reset();
        _strength = 0;
        _applied = Quaternion.Identity;
    }

    public TransformValues UpdateValues(TransformValues values)
    {
        _timer = Math.Min(_timer + Clock.Delta, duration);
        Quaternion now = Space.Rotation(angles * Vector3.Sin(frequencies * (_timer * MathF.Tau)) * StrengthLeft);
        Quaternion change = Quaternion.Inverse(_applied) * now;
        _applied = now;
        if (_timer >= duration)
            StopEffect();
        return new(values.position, values.rotation * change);
    }
}
