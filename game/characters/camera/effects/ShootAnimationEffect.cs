/*
 * Kicks the camera by a routine that writes its local rotation directly, so it isn't among the
 * effects summed by the controller. StartEffect ends a routine still running and starts Kick,
 * which turns from the present rotation to a random one nearby and then back to identity, and at
 * last calls StopEffect.
 */
namespace CharacterPrefabSystem;

/// <summary>Camera effect: knocks the camera back on a shot and lets it return.</summary>
public sealed class ShootAnimationEffect : CameraEffectBase
{
    public sealed record Data(float Recoil, float FireRate) : IData;

    public float Power_Coeff = 150;
    public float Offset_X_Coeff = 0.25f;
    public float Random_Offset_Y_Coeff = 0.5f;
    private Routine? _routine;

    public override void StartEffect(IData? data)
    {
        if (data is not Data shot)
            return;
        base.StartEffect(data);
        CoroutineContainer.Stop(_routine);
        _routine = CoroutineContainer.Start(Kick(shot));
    }

    private IEnumerator Kick(Data shot)
    {
        Node camera = _cameraEffectsController.PlayerCameraTransform;
        // The cap of 0.18 keeps a slow weapon's kick short, and the floor prevents a division by
        // zero. The kick itself takes a third of this time, at most 0.06 seconds.
        float power = shot.Recoil / Power_Coeff,
            time = Math.Clamp(shot.FireRate, Clock.FixedStep, 0.18f);
        // With the default settings a recoil of 15 gives a power of 0.1, so up lies between -0.05
        // and -0.1, and aside within 0.025 either way.
        float up = -power * (Random_Offset_Y_Coeff + (1 - Random_Offset_Y_Coeff) * Dice.Shared.NextSingle()),
            aside = power * Offset_X_Coeff * (2 * Dice.Shared.NextSingle() - 1);
        // With w at 1, x and y act as tangents of half angles: 0.1 turns by about 11 degrees. The
        // product needs normalizing to be a unit rotation.
        Quaternion start = camera.LocalRotation,
            end = Quaternion.Normalize(start * new Quaternion(up, aside, 0, 1));
        for (float timer = 0; timer < 1; )
        {
            timer = Math.Min(timer + Clock.Delta / time * 3, 1);
            // The camera may have been destroyed while the routine waited for the next frame.
            if (!camera.IsAlive())
                yield break;
            camera.LocalRotation = Quaternion.Lerp(start, end, timer * timer * (3 - 2 * timer));
            yield return null;
        }
        // A wider angle takes proportionally longer to undo, and the floor avoids dividing by
        // zero.
        float angle = Math.Max(Space.Angle(camera.LocalRotation, Quaternion.Identity), 0.01f);
        for (float timer = 0; timer < 1; )
        {
            timer = Math.Min(timer + Clock.Delta / time / angle, 1);
            if (!camera.IsAlive())
                yield break;
            // It returns to identity and not to start, which may itself be a half-finished kick.
            camera.LocalRotation = Quaternion.Slerp(end, Quaternion.Identity, timer);
            yield return null;
        }
        _routine = null;
        StopEffect();
    }
}
