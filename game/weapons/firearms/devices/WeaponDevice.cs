/*
 * SetData empties a used mount, picks the requested device or the named default, and loads its
 * model under this node; Clear destroys the model and records the slot's empty placeholder.
 * WeaponSimple reaches both through AttachDevice and DetachDevice. WeaponDeviceExtend extends them
 * to hide weapon parts for a device and show them again on Clear.
 */
namespace VisualExtensions;

/// <summary>A mount that shows the model of its device.</summary>
public class WeaponDevice : WeaponVisualExtensionBase
{
    [FromTemplate]
    private WeaponDeviceSlot _slot;

    /// <summary>What shows while nothing else is mounted.</summary>
    [FromTemplate]
    private string _defaultDeviceName = "";
    private Device? _deviceData;
    private Firearm.Devices.Device? _deviceObject;

    public override WeaponDeviceSlot Slot => _slot;
    public override Device Data => _deviceData ??= DB.Devices.GetEmptyModel(_slot);

    public override Device? GetDefaultDevice() =>
        _defaultDeviceName == "" ? DB.Devices.GetEmptyModel(_slot) : DB.Devices.GetItem(_defaultDeviceName);

    public Firearm.Devices.Device? GetLogic() => _deviceObject.Alive();

    public override void SetData(Device device)
    {
        if (_deviceData is not null)
            Clear();
        // An empty device, or one whose prefab is in no bundle, gives way to the default. With no
        // default the mount ends up cleared.
        if (device.IsEmpty() || !AssetBundlesLoader.IsAssetInBundle(device.Prefab))
        {
            if (_defaultDeviceName == "" || DB.Devices.GetItem(_defaultDeviceName) is not { } usual)
            {
                Clear();
                return;
            }
            device = usual;
        }
        _deviceData = device;
        // Without a model the device data stays recorded, but GetLogic has nothing to return.
        if (PrefabLoader.GetDevice(device, Node) is not { } model)
            return;
        _deviceObject = model.Get<Firearm.Devices.Device>();
        model.Active = true;
    }

    public override void Clear()
    {
        Node.DestroyChildren();
        _deviceData = DB.Devices.GetEmptyModel(_slot);
        _deviceObject = null;
    }
}

/// <summary>A mount that hides a part of the weapon, such as the iron sights, while a device is attached.</summary>
public sealed class WeaponDeviceExtend : WeaponDevice
{
    [FromTemplate]
    private List<Node> _diactivateSight = [];

    public override void SetData(Device device)
    {
        // The base goes first because its Clear call lands in the override below and shows the
        // parts, which would undo hiding them earlier.
        base.SetData(device);
        if (device.Prefab != "no_device")
            SetSightActive(false);
    }

    public override void Clear()
    {
        base.Clear();
        SetSightActive(true);
    }

    public void SetSightActive(bool state)
    {
        foreach (Node part in _diactivateSight)
            if (part.IsAlive())
                part.Active = state;
    }
}
