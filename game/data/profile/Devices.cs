/*
 * Changes which device sits in a weapon slot, saves the owned weapons and tells the shop which
 * entries to redraw. The overload with an error code takes the result of a request and goes on to
 * the local change only on success.
 */
namespace Grimwall.Scripts.DataTransfer.NadirDataModel.Equips;

/// <summary>Mounts devices on owned weapons.</summary>
public sealed class Devices
{
    public void EquipDevice(ErrorCode error, short weaponId, short deviceId, WeaponDeviceSlot slot)
    {
        if (error == ErrorCode.NotError)
            EquipDevice(weaponId, deviceId, slot);
        else
            Log.Error($"OnEquip Device Error:{error}");
    }

    public void EquipDevice(short weaponId, short deviceId, WeaponDeviceSlot slot)
    {
        if (!DB.Weapons.TryGetUserItem(weaponId, out UserWeapon? weapon))
        {
            Log.Error($"Can't find weapon {weaponId} on equiping device {deviceId}");
            return;
        }
        // Must be read before the mount overwrites it. Replacing device 7 with 9 raises updates
        // for 7 and then 9; an empty slot counts as 0.
        short before = weapon.GetDeviceId(slot) ?? 0;
        weapon.EquipDevice(deviceId, slot);
        Save(weapon);
        Events.ShopSlotUpdate(before);
        Events.ShopSlotUpdate(deviceId);
    }

    public void UnEquipDevice(short weaponId, WeaponDeviceSlot slot)
    {
        if (!DB.Weapons.TryGetUserItem(weaponId, out UserWeapon? weapon))
        {
            Log.Error($"Can't find weapon {weaponId} on unequiping device {slot}");
            return;
        }
        short before = weapon.GetDeviceId(slot) ?? 0;
        weapon.UnEquipDevice(slot);
        Save(weapon);
        Events.ShopSlotUpdate(before);
    }

    private static void Save(UserWeapon weapon)
    {
        // Saves the whole list of owned weapons. Offline, the change is also recorded separately
        // through CacheChanges.
        CacheData.SaveData(DB.Weapons.UserItems);
        if (Offline.Settings.IsOffline)
            CacheChanges.DeviceEquip.Save(weapon);
    }
}
