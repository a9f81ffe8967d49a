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

    public override Sprite? GetTexture() =>
        (DB.Devices.GetItem(Name) ?? _device) is { } device ? PrefabLoader.GetDeviceIcon(device) : null;

    /// <summary>The title of the weapon that the device fits.</summary>
    public override string GetLocalizedTitle()
    {
        foreach (DeviceWeapon link in _device?.Weapons ?? [])
            if (DB.Weapons.TryGetItem(link.WeaponId, out var weapon))
                return new Weapon(weapon).GetLocalizedTitle();
        return Texts.Get("Weapon_Skin");
    }

    public override string GetLocalizedCategory() =>
        Texts.Get(_device?.Slot == WeaponDeviceSlot.Skin ? "Weapon_Skin" : "label_device");
}
