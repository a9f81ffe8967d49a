/*
 * Builds a bot's loadout from the weapon catalog: a primary and a secondary weapon, each at a
 * random level within the bot rule's range and with random devices. The usable weapons are
 * gathered once, on first use, and shared by later calls. The survival mode differs only in the
 * slot that the bot holds at the start.
 */
namespace Grimwall;

/// <summary>Picks random loadouts for bots.</summary>
public static class BotWeaponGenerator
{
    private const float PROBABILITY_DEVICE = 0.4f;
    private const short DEFAULT_WEAPON = 7;
    private const short DEFAULT_PISTOL = 18;

    /// <summary>
    /// Null until first use. It doesn't follow later changes to the catalog or the bundles; call
    /// InitAvailableWeaponsDictionary to rebuild it.
    /// </summary>
    private static Dictionary<SlotType, List<Weapon>>? _availableWeapons;

    public static Dictionary<SlotType, List<Weapon>> AvailableWeapons
    {
        get
        {
            if (_availableWeapons is null)
                InitAvailableWeaponsDictionary();
            return _availableWeapons!;
        }
    }

    /// <summary>
    /// These are the only two keys, so GetRandomWeapon throws for any other slot.
    /// </summary>
    public static void InitAvailableWeaponsDictionary() =>
        _availableWeapons = new()
        {
            [SlotType.WeaponPrimary] = Available(SlotType.WeaponPrimary),
            [SlotType.WeaponSecondary] = Available(SlotType.WeaponSecondary),
        };

    /// <summary>The slot's weapons that have a model and that a bot can handle.</summary>
    private static List<Weapon> Available(SlotType slot) =>
        DB.Weapons.AllItems.FindAll(weapon =>
            weapon.Slot == slot && SuitsBots(weapon) && Content.IsAssetInBundle(weapon.Prefab)
        );

    private static bool SuitsBots(Weapon weapon) => weapon.Type is not (WeaponType.Shotgun or WeaponType.SniperRifle);

    public static PlayerWeaponData GetRandomWeapons(BotRule rule) =>
        BattleController.IsInsanity
            ? GetInsanityWeapons(rule.MinWeaponLevel, rule.MaxWeaponLevel)
            : GetRandomWeapons(rule.MinWeaponLevel, rule.MaxWeaponLevel);

    public static PlayerWeaponData GetRandomWeapons(int minLevel, int maxLevel) =>
        Loadout(minLevel, maxLevel, Slot.Primary);

    public static PlayerWeaponData GetInsanityWeapons(int minLevel, int maxLevel) =>
        Loadout(minLevel, maxLevel, Slot.Melee);

    private static PlayerWeaponData Loadout(int minLevel, int maxLevel, Slot active) =>
        new(
            GetRandomWeapon(SlotType.WeaponPrimary, minLevel, maxLevel),
            GetRandomWeapon(SlotType.WeaponSecondary, minLevel, maxLevel),
            0,
            null,
            null,
            active
        );

    /// <summary>A random weapon at an upgrade that unlocks within the given range of player levels.</summary>
    public static MainWeaponData GetRandomWeapon(SlotType slot, int minLevel, int maxLevel)
    {
        // The draw is among levels, not weapons: a weapon with three levels in range is three
        // times as likely as one with a single level. Both bounds are included.
        WeaponLevel[] levels =
        [
            .. AvailableWeapons[slot]
                .SelectMany(weapon => weapon.Levels)
                .Where(level => level.UnlockLevel >= minLevel && level.UnlockLevel <= maxLevel),
        ];
        // If nothing unlocks in the range, any level of the default weapon will do, even one
        // outside the range.
        if (levels.Length == 0)
            levels = [.. DB.Weapons.GetItem(slot == SlotType.WeaponPrimary ? DEFAULT_WEAPON : DEFAULT_PISTOL)!.Levels];
        WeaponLevel chosen = levels.GetRandomElement()!;
        // The devices are drawn for the weapon that owns the chosen level, so this has to follow
        // the draw.
        return new(GetRandomDevices(chosen.WeaponId), chosen.WeaponId, chosen.Number);
    }

    public static List<short> GetRandomDevices(short weaponId)
    {
        List<Device> devices = DB.Devices.GetWeaponDevices(weaponId);
        var chosen = new List<short>();
        // Each device slot is rolled separately, so a weapon may get none, several or one in every
        // slot, but never two in the same slot.
        foreach (WeaponDeviceSlot slot in Enum.GetValues<WeaponDeviceSlot>())
            if (TryGetRandomDevice(devices, slot, out short? id))
                chosen.Add(id!.Value);
        return chosen;
    }

    public static bool TryGetRandomDevice(List<Device> devices, WeaponDeviceSlot slot, out short? deviceId)
    {
        deviceId = null;
        // Passes about 40 times in 100. The roll comes before the search, so a slot without
        // fitting devices stays empty even after a lucky roll.
        if (Dice.Shared.NextSingle() > PROBABILITY_DEVICE)
            return false;
        List<Device> fitting = devices.FindAll(device => device.Slot == slot);
        if (fitting.Count == 0)
            return false;
        // Set only on success, so the id is not null whenever the method returns true.
        deviceId = fitting.GetRandomElement().Id;
        return true;
    }
}
