namespace CharacterPrefabSystem;

/// <summary>Base of the effects that move the local player's camera.</summary>
public abstract class CameraEffectBase : Asset
{
    public CameraAnimationType CameraAnimationType;

    /// <summary>A running effect is replaced by one of its type with equal or higher priority.</summary>
    public int _priority;
    protected CameraEffectsController _cameraEffectsController;
    protected bool _isWorking;

    public virtual bool IsWorking => _isWorking;

    public virtual void Init(CameraEffectsController controller)
    {
        _cameraEffectsController = controller;
        _isWorking = false;
    }

    public virtual void StartEffect(IData? data) => _isWorking = true;

    public virtual void StopEffect() => _isWorking = false;

    /// <summary>Called when the camera has been reset, so the effect's offset no longer applies.</summary>
    public virtual void Reset() => StopEffect();
}
