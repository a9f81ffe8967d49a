namespace VisualExtensions;

/// <summary>Base of a firearm's attachment mounts.</summary>
public abstract class WeaponVisualExtensionBase : Component
{
    public abstract WeaponDeviceSlot Slot { get; }
    public abstract void SetData(Device device);
    public abstract void Clear();

    /// <summary>The mounted device, or a placeholder for the slot when it is empty.</summary>
    public abstract Device Data { get; }
    public abstract Device? GetDefaultDevice();
}
