/*
 * Gathers what a player level unlocks, as five lists for a window to show. OfLevel first collects
 * the weapons and armors the user has, then picks the new items of that level from the catalog and
 * the devices and upgrades from the owned items.
 */
namespace Grimwall;

public readonly record struct WindowUnlocksParameters(
    List<Weapon> Weapons,
    List<Armor> Armors,
    List<Device> Devices,
    List<WeaponLevel> WeaponUpgrades,
    List<ArmorLevel> ArmorUpgrades
)
{
    /// <summary>
    /// With one weapon, two devices and one weapon upgrade, MinorCount is 3 and Count is 4.
    /// </summary>
    public int MinorCount => Devices.Count + WeaponUpgrades.Count + ArmorUpgrades.Count;
    public int Count => Weapons.Count + Armors.Count + MinorCount;

    /// <summary>What a player level unlocks. Devices and upgrades count only for what the player owns.</summary>
    public static WindowUnlocksParameters OfLevel(int level)
    {
        List<Weapon> ownWeapons = DB.Weapons.AllItems.FindAll(DB.Weapons.IsUserHaveItem);
        List<Armor> ownArmors = DB.Armors.AllItems.FindAll(DB.Armors.IsUserHaveItem);
        // Distinct is needed because two owned weapons may share a device, which would otherwise
        // be listed and counted twice.
        IEnumerable<Device> devices = ownWeapons
            .SelectMany(weapon => DB.Devices.GetWeaponDevices(weapon.Id))
            .Distinct();
        return new(
            DB.Weapons.AllItems.FindAll(weapon => weapon.UnlockLevel == level && !ownWeapons.Contains(weapon)),
            DB.Armors.AllItems.FindAll(armor => armor.UnlockLevel == level && !ownArmors.Contains(armor)),
            [.. devices.Where(device => device.UnlockLevel == level)],
            [.. ownWeapons.SelectMany(weapon => weapon.Levels.Skip(1)).Where(rank => rank.UnlockLevel == level)],
            [.. ownArmors.SelectMany(armor => armor.Levels.Skip(1)).Where(rank => rank.UnlockLevel == level)]
        );
    }
}
