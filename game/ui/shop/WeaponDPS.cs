/*
 * Turns a weapon level and its mounted devices into the figures that the shop shows.
 * GetDevicesImpact folds the devices into one set of spread factors, which only the accuracy uses;
 * the other figures come from the level alone. CalculateMaxShopParams finds the best of each
 * figure in the catalog, and the cached result is the scale for percentages. A separate path
 * compares weapons by power and gives a colour.
 */
using static Utils.Math;

namespace Grimwall;

/// <summary>
/// Derives the shop's figures from a weapon level and its devices, and scales them against the catalog's best.
/// </summary>
public static class WeaponDPS
{
    /// <summary>Head room, so that even the best weapon doesn't fill its bar.</summary>
    public const float PERCENT_COEFF = 1.05f;

    public static readonly Color BetterColor = new(0, 1, 0);
    public static readonly Color WorseColor = new(1, 0, 0);
    public static readonly Color NormalColor = new(0, 1, 1);
    /// <summary>
    /// Filled once and then kept, so later changes to the catalogs don't reach it.
    /// </summary>
    private static WeaponShopParameters? _highest;

    /// <summary>Computed when first asked for, which must be after the catalogs are loaded.</summary>
    public static WeaponShopParameters HighestShopParams => _highest ??= CalculateMaxShopParams();
    /// <summary>
    /// The scale measured against itself, which gives the full mark of each bar.
    /// </summary>
    public static WeaponShopParameters HighestShopParamsInPercent => TransformParamsToPercent(HighestShopParams);

    /// <summary>A new device that changes nothing.</summary>
    public static Device DefaultDevice =>
        new()
        {
            StandSpreadMin = 1,
            StandSpreadMax = 1,
            RunSpreadMin = 1,
            AdsSpread = 1,
        };

    /// <summary>The figures of a level with the devices that the player has mounted on its weapon.</summary>
    public static WeaponShopParameters GetWeaponParameters(WeaponLevel level) =>
        GetWeaponShopParameters(level, DB.Devices.GetEquippedDevices(level.WeaponId));

    /// <summary>
    /// The arguments go by position, so their order must match the record's.
    /// </summary>
    public static WeaponShopParameters GetWeaponShopParameters(WeaponLevel level, List<Device> devices) =>
        new(
            CalculateDamage(level),
            CalculateAccuracy(level, GetDevicesImpact(devices)),
            level.Distance,
            CalculateFireRate(level),
            CalculateMobility(level),
            CalculateControl(level),
            level.Power
        );

    /// <summary>
    /// Previews a device: it takes the place of the one mounted in its slot, or is added if the
    /// slot is empty.
    /// </summary>
    public static WeaponShopParameters GetParamsWithNewDevice(WeaponLevel level, Device device)
    {
        List<Device> devices = DB.Devices.GetEquippedDevices(level.WeaponId);
        int replaced = devices.FindIndex(mounted => mounted.Slot == device.Slot);
        if (replaced >= 0)
            devices[replaced] = device;
        else
            devices.Add(device);
        return GetWeaponShopParameters(level, devices);
    }

    /// <summary>The damage stays as it is; the other figures become percentages of the catalog's best.</summary>
    public static WeaponShopParameters TransformParamsToPercent(WeaponShopParameters figures) =>
        new(
            figures.Damage,
            ValueToPercent(figures.Accuracy, HighestShopParams.Accuracy),
            ValueToPercent(figures.Distance, HighestShopParams.Distance),
            ValueToPercent(figures.FireRate, HighestShopParams.FireRate),
            ValueToPercent(figures.Mobility, HighestShopParams.Mobility),
            ValueToPercent(figures.Control, HighestShopParams.Control),
            Power: 0
        );

    /// <summary>The power at the weapon's own rank, with which it fires whoever picks it up.</summary>
    public static float CalculatePower(MainWeaponData weapon) =>
        DB.Weapons.TryGetItem(weapon.Id, out Weapon? item) ? DB.Weapons.GetItemLevel(item, weapon.Rank).Power : 0;

    /// <summary>Compares a weapon with the one that the local player holds in the same slot.</summary>
    public static Color GetColor(MainWeaponData candidate)
    {
        PlayerWeaponData? loadout = GlobalVariables.MyWeaponController?.CurrentWeaponData;
        // Without a loadout, a living player object or a catalog entry there is nothing to
        // compare, so the neutral colour is used.
        if (
            loadout is null
            || !GlobalVariables.myPlayerExists
            || !DB.Weapons.TryGetItem(candidate.Id, out Weapon? weapon)
        )
            return NormalColor;
        // The slot comes from the candidate's catalog entry, so a primary weapon is measured
        // against the primary one even while the secondary is in hand.
        float held = CalculatePower(weapon.Slot == SlotType.WeaponPrimary ? loadout.Primary : loadout.Secondary);
        float found = CalculatePower(candidate);
        return found > held ? BetterColor
            : found < held ? WorseColor
            : NormalColor;
    }

    /// <summary>
    /// One device that carries the spread factors of them all. Don't modify it: it may be a catalog record.
    /// </summary>
    public static Device GetDevicesImpact(List<Device> devices)
    {
        // Saves an allocation for one device, at the price that the caller gets that very object.
        if (devices is [var only])
            return only;
        // Starts from factors of 1, so an empty list gives a device that changes nothing.
        Device impact = DefaultDevice;
        foreach (Device device in devices)
        {
            // Factors multiply: two devices with 0.9 and 0.8 give 0.72.
            impact.StandSpreadMin *= device.StandSpreadMin;
            impact.StandSpreadMax *= device.StandSpreadMax;
            impact.RunSpreadMin *= device.RunSpreadMin;
            impact.AdsSpread *= device.AdsSpread;
        }
        return impact;
    }

    /// <summary>
    /// Sorts the linked devices into the three slots that count for accuracy. The keys exist even
    /// when their lists are empty, so callers can index them directly.
    /// </summary>
    public static Dictionary<WeaponDeviceSlot, List<Device>> GetDevices(List<DeviceWeapon> links)
    {
        Dictionary<WeaponDeviceSlot, List<Device>> bySlot = new()
        {
            [WeaponDeviceSlot.MuzzleBrake] = [],
            [WeaponDeviceSlot.TargetIndicator] = [],
            [WeaponDeviceSlot.Sight] = [],
        };
        foreach (DeviceWeapon link in links)
            if (DB.Devices.TryGetItem(link.DeviceId, out Device? device))
                bySlot.GetValueOrDefault(device.Slot)?.Add(device);
        return bySlot;
    }

    /// <summary>
    /// Every choice of one device per slot, folded into its factors: 2 muzzles, 3 indicators and 1
    /// sight give 6. A slot without devices gives no combination at all.
    /// </summary>
    public static List<Device> GetDeviceCombinations(Weapon weapon)
    {
        Dictionary<WeaponDeviceSlot, List<Device>> bySlot = GetDevices(weapon.Devices);
        return
        [
            .. from muzzle in bySlot[WeaponDeviceSlot.MuzzleBrake]
            from indicator in bySlot[WeaponDeviceSlot.TargetIndicator]
            from sight in bySlot[WeaponDeviceSlot.Sight]
            select GetDevicesImpact([muzzle, indicator, sight]),
        ];
    }

    /// <summary>
    /// Each figure is the best on its own, so the result may mix several weapons. It reads the last
    /// entry of each weapon's Levels, which therefore can't be empty. A best distance of 100
    /// becomes 105 through the coefficient.
    /// </summary>
    public static WeaponShopParameters CalculateMaxShopParams()
    {
        List<Weapon> weapons = DB.Weapons.AllItems;
        return new(
            Highest(weapon => CalculateDamage(weapon.Levels[^1])),
            Highest(CalculateBestAccuracy),
            Highest(weapon => weapon.Levels[^1].Distance),
            Highest(weapon => CalculateFireRate(weapon.Levels[^1])),
            Highest(weapon => CalculateMobility(weapon.Levels[^1])),
            Highest(weapon => CalculateControl(weapon.Levels[^1])),
            Power: 0
        );

        // The appended value keeps Max from throwing when the catalog is empty.
        float Highest(Func<Weapon, float> figure) =>
            weapons.Select(figure).Append(float.MinValue).Max() * PERCENT_COEFF;
    }

    /// <summary>
    /// A weapon without a combination counts as 0, because Max would throw on an empty sequence.
    /// </summary>
    private static float CalculateBestAccuracy(Weapon weapon) =>
        GetDeviceCombinations(weapon)
            .Select(impact => CalculateAccuracy(weapon.Levels[^1], impact))
            .DefaultIfEmpty()
            .Max();

    public static float CalculateDamage(WeaponLevel level) =>
        Average([level.Damage0, level.Damage10, level.Damage20, level.Damage30, level.Damage40]);

    /// <summary>
    /// Smaller spreads give a higher figure. With standing 2, firing 4, running 6 and an aimed
    /// spread of 1 it is 16 + 2 + 1 + 8 = 27. Firing and running must exceed standing, or their
    /// terms turn infinite or negative.
    /// </summary>
    public static float CalculateAccuracy(WeaponLevel level, Device impact)
    {
        float standing = level.StandSpreadMin * impact.StandSpreadMin;
        float firing = level.StandSpreadMax * impact.StandSpreadMax;
        float running = level.RunSpreadMin * impact.RunSpreadMin;
        bool isSniperRifle = DB.Weapons.GetItem(level.WeaponId)?.Type == WeaponType.SniperRifle;
        // Sniper rifles get a fixed 20, so neither their aimed spread nor a device's factor for it
        // counts.
        float aimed = isSniperRifle ? 20 : 8 / (level.AdsSpread * impact.AdsSpread);
        return 32 / standing + 4 / (firing - standing) + 4 / (running - standing) + aimed;
    }

    /// <summary>Shots a minute, the pauses between bursts included.</summary>
    public static float CalculateFireRate(WeaponLevel level)
    {
        bool firesBursts = DB.Weapons.GetItem(level.WeaponId) is { HasBurstMode: true };
        // The pause is shared out among the shots of a burst: a Burst of 0.3 and a FireRate of 0.1
        // with 3 shots give (0.3 + 0.3) / 3 = 0.2, which is 300 a minute. Without bursts 0.1 gives
        // 600.
        float interval = firesBursts
            ? (level.Burst + level.FireRate * level.ShotsPerBurst) / level.ShotsPerBurst
            : level.FireRate;
        return 60 / interval;
    }

    /// <summary>
    /// Run adds directly, while the other values are divisors: a SprintOut of 0.25 adds 4, one of
    /// 0.5 only 2. The paired values are summed before dividing, so only their total matters.
    /// </summary>
    public static float CalculateMobility(WeaponLevel level) =>
        1 / level.SprintOut
        + level.Run
        + 6 / level.AdsRun
        + 12 / level.ReloadEmpty
        + 5 / (level.Rise + level.Drop)
        + 3 / (level.AdsTime + level.AdsOutTime);

    /// <summary>
    /// The nearer the averages are to zero, the higher the figure, whatever their direction. A
    /// pitch of 1 to 2 averages 1.5 and adds 20, a yaw of -0.5 to 1.5 averages 0.5 and adds 60, and
    /// with the constant that makes 100.
    /// </summary>
    public static float CalculateControl(WeaponLevel level) =>
        30 / MathF.Abs(Average([level.PitchMin, level.PitchMax]))
        + 30 / MathF.Abs(Average([level.YawMin, level.YawMax]))
        + 20;
}
