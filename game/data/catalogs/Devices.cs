/*
 * Answers which attachments fit a weapon, which are mounted and which the player owns. What fits
 * comes from this catalog, what is mounted from the owned weapon in DB.Weapons, and ownership from
 * UserItems, where a row is found by weapon and device together. RefreshUserItems takes in the
 * server's changes, announces them to the shop and the menu, and saves.
 */
using System.Diagnostics.CodeAnalysis;

namespace Grimwall.Scripts.DataTransfer.NadirDataModel.Catalog;

/// <summary>The catalog of weapon attachments. A device is owned separately for each weapon.</summary>
public sealed class Devices : UserCatalog<Device, UserDevice>
{
    /// <summary>Something changed on the weapon that the menu shows.</summary>
    public static event Action? OnModelUpdate;

    /// <summary>
    /// A device may fit several weapons; it counts as fitting if one of its links names this
    /// weapon.
    /// </summary>
    public List<Device> GetWeaponDevices(short weaponId) =>
        [.. Items.Where(device => device.Weapons.Exists(link => link.WeaponId == weaponId))];

    public List<Device> GetWeaponDevices(short weaponId, WeaponDeviceSlot slot, bool withEmpty)
    {
        // FindAll makes a new list, so adding the placeholder doesn't touch the catalog.
        List<Device> devices = GetWeaponDevices(weaponId).FindAll(device => device.Slot == slot);
        // The placeholder comes last, and is the only entry if nothing fits the slot.
        if (withEmpty)
            devices.Add(GetEmptyModel(slot));
        return devices;
    }

    public bool AvailableForWeapon(short weaponID, WeaponDeviceSlot slot) =>
        GetWeaponDevices(weaponID).Exists(device => device.Slot == slot);

    /// <summary>A placeholder device for an empty slot.</summary>
    public Device GetEmptyModel(WeaponDeviceSlot slot) =>
        new()
        {
            Name = $"{slot}_empty",
            Slot = slot,
            Prefab = "no_device",
            StandSpreadMin = 1,
            StandSpreadMax = 1,
            RunSpreadMin = 1,
            AdsSpread = 1,
        };

    /// <summary>
    /// Null if the player doesn't own the weapon or the weapon reports no device for the slot.
    /// </summary>
    public short? GetEquipped(short weaponId, WeaponDeviceSlot slot) =>
        DB.Weapons.GetUserItem(weaponId)?.GetDeviceId(slot);

    public bool IsEquipped(short weaponId, short deviceId) => GetWeaponEquippedDevicesID(weaponId).Contains(deviceId);

    /// <summary>
    /// Never null: an empty slot and an id unknown to the catalog both give the placeholder.
    /// </summary>
    public Device GetEquippedModel(short weaponId, WeaponDeviceSlot slot) =>
        GetItem(GetEquipped(weaponId, slot)) ?? GetEmptyModel(slot);

    public bool TryGetEquippedRelation(
        short weaponId,
        WeaponDeviceSlot slot,
        [NotNullWhen(true)] out UserDevice? relation
    )
    {
        // An equipped device without an ownership row for this weapon counts as not found.
        relation = GetEquipped(weaponId, slot) is { } deviceId ? Find(weaponId, deviceId) : null;
        return relation is not null;
    }

    /// <summary>
    /// Empty for a weapon that the player doesn't own.
    /// </summary>
    public List<short> GetWeaponEquippedDevicesID(short weaponId) =>
        [.. DB.Weapons.GetUserItem(weaponId)?.GetEquippedDevices().Values ?? []];

    public List<Device> GetEquippedDevices(short weaponId)
    {
        var devices = new List<Device>();
        foreach (short id in GetWeaponEquippedDevicesID(weaponId))
        {
            // An id without a catalog record is logged and left out, so the result can be shorter
            // than the list of ids.
            if (TryGetItem(id, out Device? device))
                devices.Add(device);
            else
                Log.Error($"can't find device {id} on weapon {weaponId}");
        }
        return devices;
    }

    public bool IsUserHaveItem(short weaponId, short deviceId) => Find(weaponId, deviceId) is not null;

    /// <summary>
    /// Both ids must match: owning a device for one weapon doesn't give it to another.
    /// </summary>
    private UserDevice? Find(short weaponId, short deviceId) =>
        UserItems.Find(row => row.DeviceId == deviceId && row.WeaponId == weaponId);

    public UserDevice GetNewRelation(short weaponId, Device item) => new() { WeaponId = weaponId, DeviceId = item.Id };

    public override void RefreshUserItems(List<UserDevice>? changedItems)
    {
        // Nothing changed, so nothing is announced or saved.
        if (changedItems is null or { Count: 0 })
            return;
        foreach (UserDevice changed in changedItems)
        {
            UserDevice row = changed;
            if (Find(changed.WeaponId, changed.DeviceId) is { } owned)
                UpdateUserItem(owned, changed);
            else if (TryGetItem(changed.DeviceId, out Device? device))
            {
                // The new row is built from the two ids, and row now points to it for the menu
                // update below. Only this branch reports a gained item to analytics.
                UserItems.Add(row = GetNewRelation(changed.WeaponId, device));
                AnalyticsManager.ItemAdd(device.Name, AnalyticsManager.GetItemType(device), changed.Source);
            }
            else
            {
                Log.Error($"The catalogs have no device {changed.DeviceId}");
                // Skips the announcements for this entry; the remaining ones are still handled.
                continue;
            }
            Events.ShopSlotUpdate(changed.WeaponId);
            UpdateMainMenuModel(row);
        }
        // Saves once after the loop, not for each entry.
        SaveUserItems();
    }

    public override void UpdateUserItem(UserDevice oldRelation, UserDevice newRelation)
    {
        Events.ShopSlotUpdate(oldRelation.DeviceId);
        Events.ShopSlotUpdate(newRelation.DeviceId);
    }

    public void UpdateMainMenuModel(UserDevice relation)
    {
        // The event is raised only for the primary weapon; changes to others leave the menu model
        // alone.
        if (relation.WeaponId == Equipments.Weapons.Primary.ID)
            OnModelUpdate?.Invoke();
    }
}
