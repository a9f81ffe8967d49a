/*
 * Defines what a mounting place offers and implements it with one slot and one current device,
 * which SetData replaces and Clear drops.
 */
namespace VisualExtensions;

/// A place on a firearm where something can be mounted.
public abstract class WeaponVisualExtensionBase : Component
{
    public abstract WeaponDeviceSlot Slot { get; }
    public abstract void SetData(Device device);
    public abstract void Clear();
    public abstract Device Data { get; }
    public abstract Device? GetDefaultDevice();
}

public class WeaponDevice : WeaponVisualExtensionBase
{
    private WeaponDeviceSlot _slot;
    private string _defaultDeviceName = "";
    protected Device? _deviceData;

    public override WeaponDeviceSlot Slot => _slot;
    public override void SetData(Device device) => _deviceData = device;
    public override void Clear() => _deviceData = null;
    /// <summary>
    /// Filled on first read, so after Clear the next read stores the slot's empty model again and
    /// callers needn't handle a bare mount.
    /// </summary>
    public override Device Data => _deviceData ??= DB.Devices.GetEmptyModel(_slot);
    public override Device? GetDefaultDevice() => _defaultDeviceName == "" ? DB.Devices.GetEmptyModel(_slot) : DB.Devices.GetItem(_defaultDeviceName);
}
