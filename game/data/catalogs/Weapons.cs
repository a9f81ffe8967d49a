/*
 * Manages the player's weapons on top of the levelled catalog. A server reply goes through
 * RefreshUserItems, which updates owned rows or adds new ones, notifies the shop for each, and
 * saves once at the end. GetBetterDevicesSlots compares the unlocked devices of a weapon with the
 * mounted ones by their weighted spread.
 */
namespace DataTransfer.NadirDataModel.Catalog;

public sealed class Weapons : UpgradableCatalog<Weapon, UserWeapon, WeaponLevel>
{
    /// <summary>
    /// The level is set explicitly since levels start at 1, while a new row's number would default
    /// to 0.
    /// </summary>
    public override UserWeapon GetNewRelation(Weapon item) => new() { WeaponId = item.Id, Level = 1 };

    public override WeaponLevel GetHighestParameters() => new();

    /// <summary>New weapons come with their devices; of owned ones only the level changes.</summary>
    public override void RefreshUserItems(List<UserWeapon>? changedItems)
    {
        if (changedItems is null or { Count: 0 })
            return;
        foreach (UserWeapon changed in changedItems)
        {
            // The base class would build a fresh row for a new weapon; here the reply's own row is
            // stored, so what it carries is kept.
            if (TryGetUserItem(changed.WeaponId, out UserWeapon? owned))
                UpdateUserItem(owned, changed);
            else
                AddUserItem(changed, changed.Source);
            Events.ShopSlotUpdate(changed.WeaponId);
        }
        SaveUserItems();
    }

    /// <summary>
    /// Does not save to the offline cache; RefreshUserItems does that after its loop.
    /// </summary>
    public void AddUserItem(UserWeapon newRelation, PropertySource context)
    {
        if (TryGetItem(newRelation.WeaponId, out Weapon? weapon))
            AddUserItem(weapon, newRelation, context);
        else
            Log.Error($"The catalogs have no weapon {newRelation.WeaponId}");
    }

    /// <summary>The slots for which the player could mount something better.</summary>
    public List<WeaponDeviceSlot> GetBetterDevicesSlots(short weaponId)
    {
        var slots = new List<WeaponDeviceSlot>();
        List<Device> equipped = DB.Devices.GetEquippedDevices(weaponId);
        foreach (Device device in DB.Devices.GetWeaponDevices(weaponId))
        {
            // Devices above the player's level are skipped, as they could not be mounted yet.
            if (device.UnlockLevel > UserData.PlayerProfile.Level)
                continue;
            // Skins are ruled out first, so their slot is never listed. The check for a listed
            // slot then keeps the result free of duplicates.
            if (device.Slot == WeaponDeviceSlot.Skin)
                ZQDebug.Log("There are no better skins", LogContext.General);
            else if (slots.Contains(device.Slot))
                ZQDebug.Log("Already contains device of this type", LogContext.General);
            else if (equipped.Find(other => other.Slot == device.Slot) is not { } mounted)
            {
                ZQDebug.Log("No device for this slot equipped", LogContext.General);
                // With an empty slot, one unlocked device is enough, and no spread is compared.
                slots.Add(device.Slot);
            }
            else if (
                TryGetItemFirstLevel(weaponId, out WeaponLevel? level)
                && Spread(device, level) < Spread(mounted, level)
            )
                slots.Add(device.Slot);
        }
        return slots;
    }

    /// <summary>
    /// Lower is better. With level spreads of 1, 3, 4 and 0.5, a device with factors 1, 1, 0.5 and
    /// 1 scores 1 + 3 + 2 + 0.5 = 6.5, and beats one with all factors 1, which scores 8.5.
    /// </summary>
    private static float Spread(Device device, WeaponLevel level) =>
        device.StandSpreadMin * level.StandSpreadMin
        + device.StandSpreadMax * level.StandSpreadMax
        + device.RunSpreadMin * level.RunSpreadMin
        + device.AdsSpread * level.AdsSpread;

    /// <summary>A debug check that logs weapons without levels.</summary>
    [System.Diagnostics.Conditional("DEBUG")]
    public void CheckItemsForErrors()
    {
        foreach (Weapon weapon in Items)
        {
            // Null and empty lists are told apart in the log, and the loop goes on to report every
            // such weapon.
            if (weapon.Levels is null)
                Log.Error($"Warning! {weapon.Name} has no Levels (Levels == null)!!!");
            else if (weapon.Levels.Count == 0)
                Log.Error($"Warning! {weapon.Name} has no WeaponLevels!!!");
        }
    }
}
