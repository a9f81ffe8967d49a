/*
 * Stores an owned weapon, its level and its mounted devices, with one nullable column for each
 * device slot. GetDeviceId and SetDevice are the two places that map a slot to its column, and the
 * other methods go through them. Callers can thus treat the five columns as a dictionary from slot
 * to device id.
 */
namespace Halcyon.Ammo.Weapons;

/// <summary>A weapon that the player owns, with the devices mounted on it.</summary>
public class UserWeapon : UserEntity, IPropertySourceResponse, IEntity, IUserUpgradableItem
{
    /// <summary>
    /// The slots that GetEquippedDevices reads and SetEquippedDevices clears. A new slot must be
    /// added here, in GetDeviceId and in SetDevice, or it is passed over without an error.
    /// </summary>
    private static readonly WeaponDeviceSlot[] _slots =
    [
        WeaponDeviceSlot.MuzzleBrake,
        WeaponDeviceSlot.TargetIndicator,
        WeaponDeviceSlot.Sight,
        WeaponDeviceSlot.Magazine,
        WeaponDeviceSlot.Skin,
    ];

    public short WeaponId { get; set; }
    public byte Level { get; set; }
    public short? DeviceMuzzleBrakeId { get; set; }
    public short? DeviceTargetIndicatorId { get; set; }
    public short? DeviceSightId { get; set; }
    public short? DeviceMagazineId { get; set; }
    public short? DeviceSkinId { get; set; }

    [NotMapped]
    public PropertySource Source { get; set; }

    short IUserItem.ItemId
    {
        get => WeaponId;
        set => WeaponId = value;
    }

    /// <summary>
    /// Builds a new dictionary on each call, so changing the weapon later does not alter one
    /// already returned. Empty slots are left out rather than listed with null.
    /// </summary>
    public IReadOnlyDictionary<WeaponDeviceSlot, short> GetEquippedDevices()
    {
        var devices = new Dictionary<WeaponDeviceSlot, short>(_slots.Length);
        foreach (WeaponDeviceSlot slot in _slots)
            if (GetDeviceId(slot) is short id)
                devices.Add(slot, id);
        return devices;
    }

    /// <summary>
    /// Replaces the whole set. Clearing comes first, so a slot that is missing from the dictionary
    /// ends up empty: a weapon with magazine 3, given only Sight = 7, keeps sight 7 and loses the
    /// magazine.
    /// </summary>
    public void SetEquippedDevices(IReadOnlyDictionary<WeaponDeviceSlot, short> dic)
    {
        foreach (WeaponDeviceSlot slot in _slots)
            UnEquipDevice(slot);
        foreach (var (slot, deviceId) in dic)
            EquipDevice(deviceId, slot);
    }

    /// <summary>
    /// Overwrites whatever the slot held; whether the device fits this weapon is not checked here.
    /// </summary>
    public void EquipDevice(short deviceId, WeaponDeviceSlot slot) => SetDevice(slot, deviceId);

    public void UnEquipDevice(WeaponDeviceSlot slot) => SetDevice(slot, null);

    /// <summary>
    /// Null means an empty slot, and also Undefined or an unknown slot.
    /// </summary>
    public short? GetDeviceId(WeaponDeviceSlot slot) =>
        slot switch
        {
            WeaponDeviceSlot.MuzzleBrake => DeviceMuzzleBrakeId,
            WeaponDeviceSlot.TargetIndicator => DeviceTargetIndicatorId,
            WeaponDeviceSlot.Sight => DeviceSightId,
            WeaponDeviceSlot.Magazine => DeviceMagazineId,
            WeaponDeviceSlot.Skin => DeviceSkinId,
            _ => null,
        };

    /// <summary>
    /// Undefined and unknown slots match no case and change nothing.
    /// </summary>
    private void SetDevice(WeaponDeviceSlot slot, short? id)
    {
        switch (slot)
        {
            case WeaponDeviceSlot.MuzzleBrake:
                DeviceMuzzleBrakeId = id;
                break;
            case WeaponDeviceSlot.TargetIndicator:
                DeviceTargetIndicatorId = id;
                break;
            case WeaponDeviceSlot.Sight:
                DeviceSightId = id;
                break;
            case WeaponDeviceSlot.Magazine:
                DeviceMagazineId = id;
                break;
            case WeaponDeviceSlot.Skin:
                DeviceSkinId = id;
                break;
        }
    }
}
