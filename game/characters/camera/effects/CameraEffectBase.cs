using System.Numerics;

namespace CharacterPrefabSystem;

public enum CameraAnimationType
{
    EXPLOSION_DAMAGE = 1, EXPLOSION_NEAR = 2, SHOOT_ANIMATION = 3, KILL_OTHER = 4, MOVE = 5, DEAD_PLAYER = 6, GROUNDED = 7, RECOIL = 9, RECOIL_ROTATION = 10,
}

public struct TransformValues(Vector3 position, Quaternion rotation)
{
    public Vector3 position = position;
    public Quaternion rotation = rotation;

    public TransformValues(Vector3 position) : this(position, Quaternion.Identity) { }
    public override readonly string ToString() => $"pos:{position} rot:{Space.Euler(rotation)}";
}

/// Marks the parameters that a camera effect is started with.
public interface IData;

/// A camera effect that adds an offset to the view in every frame.
public interface ICameraEffectUpdated
{
    bool IsWorking { get; }
    TransformValues UpdateValues(TransformValues values);
}

/// Base of the effects that move the local player's camera.
public abstract class CameraEffectBase : Asset
{
    public CameraAnimationType CameraAnimationType;
    /// A running effect is replaced by one of its type with equal or higher priority.
    public int _priority;
    protected CameraEffectsController _cameraEffectsController;
    protected bool _isWorking;

    public virtual bool IsWorking => _isWorking;
    public virtual void Init(CameraEffectsController controller) => (_cameraEffectsController, _isWorking) = (controller, false);
    public virtual void StartEffect(IData? data) => _isWorking = true;
    public virtual void StopEffect() => _isWorking = false;
    /// Called when the camera has been reset, so the effect's offset no longer applies.
    public virtual void Reset() => StopEffect();
}

/// The list of camera effects and their settings.
public sealed class CameraAnimationEffectsConfiguration : ConfigBase
{
    public CameraEffectBase[] effects = [];
}
