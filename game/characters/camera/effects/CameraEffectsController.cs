/*
 * Holds the configured effects, starts and stops them by type and applies their offsets to the
 * camera. Init has to come first: it binds each effect to this controller and picks out those that
 * implement ICameraEffectUpdated. Update then passes one TransformValues through the working ones
 * in list order and adds the result to the camera's local transform.
 */
using System.Diagnostics.CodeAnalysis;

namespace CharacterPrefabSystem;

/// <summary>Starts and stops the local player's camera effects and sums their offsets in each frame.</summary>
public sealed class CameraEffectsController
{
    private Camera? _playerCamera;
    private CameraEffectBase[] _effects = [];
    private readonly List<ICameraEffectUpdated> _effectsUpdated = [];

    public Animator? Animator { get; private set; }
    public Node PlayerCameraTransform => _playerCamera!.Node;

    public void Init(Camera camera, Animator? cameraAnimator)
    {
        _playerCamera = camera;
        Animator = cameraAnimator;
        _effects = Configuration.Get<CameraAnimationEffectsConfiguration>().effects;
        // Without this a second Init would list the effects twice, and each would advance twice a
        // frame.
        _effectsUpdated.Clear();
        foreach (CameraEffectBase effect in _effects)
        {
            effect.Init(this);
            if (effect is ICameraEffectUpdated updated)
                _effectsUpdated.Add(updated);
        }
    }

    /// <summary>Starts the first effect of this type.</summary>
    public void StartEffect(CameraAnimationType type, IData? data = null)
    {
        foreach (CameraEffectBase effect in _effects)
        {
            if (effect.CameraAnimationType != type)
                continue;
            // Only the first match is considered: if it is refused, a later effect of the same
            // type isn't tried.
            if (IsCanStart(effect))
                effect.StartEffect(data);
            return;
        }
    }

    /// <summary>
    /// Rivals are effects of the same class, whatever their CameraAnimationType. A candidate of
    /// priority 1 is refused while one of 2 runs, but a candidate of 2 stops it and takes its
    /// place. The candidate meets itself here too, so a restart stops it first.
    /// </summary>
    private bool IsCanStart(CameraEffectBase candidate)
    {
        foreach (CameraEffectBase running in _effects)
        {
            if (!running.IsWorking || running.GetType() != candidate.GetType())
                continue;
            if (candidate._priority < running._priority)
                return false;
            running.StopEffect();
        }
        return true;
    }

    public void StopEffect(CameraAnimationType type)
    {
        foreach (CameraEffectBase effect in _effects)
            if (effect.CameraAnimationType == type)
                effect.StopEffect();
    }

    /// <summary>Resets all effects, on respawn.</summary>
    public void Reset()
    {
        foreach (CameraEffectBase effect in _effects)
            effect.Reset();
    }

    public bool TryGetEffect<T>(CameraAnimationType type, [NotNullWhen(true)] out T? found)
        where T : CameraEffectBase
    {
        found = null;
        foreach (CameraEffectBase effect in _effects)
            if (effect.CameraAnimationType == type && effect is T typed)
            {
                found = typed;
                return true;
            }
        return false;
    }

    public void Update()
    {
        // Without a camera the effects aren't advanced either, so their timers stand still.
        if (!_playerCamera.IsAlive())
            return;
        var values = new TransformValues(Vector3.Zero);
        bool any = false;
        foreach (ICameraEffectUpdated effect in _effectsUpdated)
        {
            if (!effect.IsWorking)
                continue;
            values = effect.UpdateValues(values);
            any = true;
        }
        if (!any)
            return;
        Node camera = _playerCamera.Node;
        // The sum is added to what already lies on the camera, so an effect must return only its
        // change since the last frame, not its whole offset. Normalizing keeps rounding errors
        // from building up in the rotation.
        camera.LocalPosition += values.position;
        camera.LocalRotation = Quaternion.Normalize(camera.LocalRotation * values.rotation);
    }
}
