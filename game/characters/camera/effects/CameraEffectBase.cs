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

/// What an effect is started with.
public interface IData;

/// Adds its change of this frame.
public interface ICameraEffectUpdated
{
    bool IsWorking { get; }
    TransformValues UpdateValues(TransformValues values);
}

/// Something that moves the local player's view.
public abstract class CameraEffectBase : Asset
{
    public CameraAnimationType CameraAnimationType;
    /// A running one of its kind gives way to an equal or higher one.
    public int _priority;
    protected CameraEffectsController _cameraEffectsController;
    protected bool _isWorking;

    public virtual bool IsWorking => _isWorking;
    public virtual void Init(CameraEffectsController controller) => (_cameraEffectsController, _isWorking) = (controller, false);
    public virtual void StartEffect(IData? data) => _isWorking = true;
    public virtual void StopEffect() => _isWorking = false;
    /// The camera is back in its place: nothing of this lies on it any more.
    public virtual void Reset() => StopEffect();
}

/// All of them, and how they are tuned.
public sealed class CameraAnimationEffectsConfiguration : ConfigBase
{
    public CameraEffectBase[] effects = [];
}
