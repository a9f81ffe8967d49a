/*
 * Shows the state of one device slot: UpdateDeviceByWeapon looks up what the given weapon has
 * mounted there and switches icon, empty mark and colours to match, while SetSelected marks the
 * slot whose devices are listed.
 */
namespace Grimwall;

/// <summary>The button of one device slot, which shows what is mounted there. It is hidden if nothing fits.</summary>
public sealed class DeviceTypeButton : Component
{
    [FromTemplate]
    private WeaponDeviceSlot _deviceSlot;

    [FromTemplate]
    private Image _icon;

    [FromTemplate]
    private Node _emptyObject;

    [FromTemplate]
    private Image? _hasBetterDevice;

    [FromTemplate]
    private RarityElement _selected;

    [FromTemplate]
    private RarityElement _rarity;

    [FromTemplate]
    private ColorChanger _colorChanger;
    private Device? _currentDevice;

    public WeaponDeviceSlot Slot => _deviceSlot;

    public void UpdateDeviceByWeapon(short weaponId)
    {
        // An empty device, not null, stands for a slot with nothing mounted.
        _currentDevice = DB.Devices.GetEquippedModel(weaponId, _deviceSlot);
        bool isMounted = !_currentDevice.IsEmpty();
        Node.Active = DB.Devices.AvailableForWeapon(weaponId, _deviceSlot);
        _emptyObject.Active = !isMounted;
        _icon.Node.Active = isMounted;
        _colorChanger.Change(isMounted);
        _selected.SetRarity((int)RarityType.Common);
        // The hint needs a mounted device, so an empty slot does not show it even when the
        // weapon's list of better devices names that slot.
        _hasBetterDevice?.Node.Active = isMounted && DB.Weapons.GetBetterDevicesSlots(weaponId).Contains(_deviceSlot);
        if (!isMounted)
            return;
        _icon.Sprite = PrefabLoader.GetDeviceIcon(_currentDevice);
        _rarity.SetRarity((int)RarityType.Common);
    }

    public void SetSelected(bool selected) => _selected.Node.Active = selected;
}
