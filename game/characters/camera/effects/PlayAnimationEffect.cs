/*
 * Starts clips by setting parameters of the camera's animator, which moves the camera itself, so
 * the controller has no offset to add. The effect's CameraAnimationType goes in as the id and a
 * trigger sets it off; StopEffect clears both. PlayTimedAnimationEffect adds a delayed call of
 * StopEffect.
 */
namespace CharacterPrefabSystem;

/// <summary>Plays a clip of the camera's own animator.</summary>
public class PlayAnimationEffect : CameraEffectBase
{
    public sealed record Data(float floatData, int intData) : IData;

    private static readonly int _effectId = Animator.Hash("EffectID");
    private static readonly int _effectStart = Animator.Hash("EffectStart");
    private static readonly int _quality = Animator.Hash("Quality");
    private static readonly int _floatData = Animator.Hash("FloatData");
    private static readonly int _intData = Animator.Hash("IntData");

    public override void StartEffect(IData? data)
    {
        // Leaving before the base call means that an effect without an animator isn't counted as
        // working.
        if (_cameraEffectsController.Animator.Alive() is not { } animator)
            return;
        base.StartEffect(data);
        animator.Enabled = true;
        animator.SetTrigger(_effectStart);
        animator.SetInt(_effectId, (int)CameraAnimationType);
        animator.SetInt(_quality, (int)QualityEffectsController.currentQualityLevel);
        // The extra numbers are optional; without them the animator keeps its former values.
        if (data is not Data values)
            return;
        animator.SetFloat(_floatData, values.floatData);
        animator.SetInt(_intData, values.intData);
    }

    public override void StopEffect()
    {
        base.StopEffect();
        if (_cameraEffectsController.Animator.Alive() is not { } animator)
            return;
        // No CameraAnimationType has the value 0, so it selects none of them. Resetting the
        // trigger withdraws a start that the animator hasn't used yet.
        animator.SetInt(_effectId, 0);
        animator.ResetTrigger(_effectStart);
    }
}

/// <summary>Camera effect: plays a clip and stops by itself after a set time.</summary>
public sealed class PlayTimedAnimationEffect : PlayAnimationEffect
{
    public float _effectTime = 1;
    private Routine? _stop;

    public override void StartEffect(IData? data)
    {
        base.StartEffect(data);
        // The old delay would cut a new run short: started at 0 and again at 0.6 with a time of 1,
        // the effect would stop at 1 instead of 1.6.
        CoroutineContainer.Stop(_stop);
        _stop = CoroutineContainer.DelayRealtimeAction(_effectTime, StopEffect);
    }
}
