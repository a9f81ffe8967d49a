/*
 * Wraps a weapon device or skin as a GameItem and keeps its catalog row, from which the title and
 * category are derived.
 */
namespace GameItems;

public sealed class WeaponDevice : GameItem
{
    private readonly Device? _device;

    public WeaponDevice(string name)
        : base(name, 1)
    {
        _device = Found(DB.Devices.GetItemByName(name), name);
        DatabaseId = _device?.Id ?? 0;
    }

    public WeaponDevice(short id)
        : base(id, 1)
    {
        _device = Found(DB.Devices.GetItem(id), id);
        Name = _device?.Name ?? "";
    }

    public WeaponDevice(Device device)
        : base(device.Prefab, 1)
    {
        _device = device;
        DatabaseId = device.Id;
    }

    public override ItemType Type => ItemType.Device;

    /// <summary>
    /// Looks the row up again by Name and uses the stored one only if that fails; with neither
    /// there is no icon.
    /// </summary>
    public override Sprite? GetTexture() =>
        (DB.Devices.GetItem(Name) ?? _device) is { } device ? PrefabLoader.GetDeviceIcon(device) : null;

    public override string GetLocalizedTitle() => Texts.Get(_device is null ? "Weapon_Skin" : _device.Prefab + "Title");

    /// <summary>
    /// Without a row the slot compares as null, so the plain device label is used.
    /// </summary>
    public override string GetLocalizedCategory() =>
        Texts.Get(_device?.Slot == WeaponDeviceSlot.Skin ? "Weapon_Skin" : "label_device");
}
