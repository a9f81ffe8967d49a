namespace VisualExtensions;

/// Base of a firearm's attachment mounts.
public abstract class WeaponVisualExtensionBase : Component
{
    public abstract WeaponDeviceSlot Slot { get; }
    public abstract void SetData(Device device);
    public abstract void Clear();
    /// The mounted device, or a placeholder for the slot when it is empty.
    public abstract Device Data { get; }
    public abstract Device? GetDefaultDevice();
}
