/*
 * Gathers the local player's damage, kills, medals, throws and pick-ups in static fields. Damage,
 * throws and pick-ups arrive through the events attached in AddListeners, while BattleStatistics
 * passes in kills and medals. As static state outlives a battle, BattleStatistics calls Clear when
 * it attaches the listeners and again when a match starts.
 */
namespace Grimwall;

/// <summary>The local player's statistics in this battle, for the result screen.</summary>
public static class MyBattleStatistics
{
    private static readonly Dictionary<int, WeaponBattleStatistic> _weapon = [];
    private static GrenadeBattleStatistic _grenade;
    /// <summary>
    /// Counts kills of every kind, and goes on rising beyond the limit in UpdateOnKill.
    /// </summary>
    private static int _kills;

    public static List<MedalType> Medals { get; } = [];
    public static int WeaponPickUpCount { get; set; }
    /// <summary>
    /// Builds a new list on each call, so adding to or removing from it does not change the stored
    /// table.
    /// </summary>
    public static List<WeaponBattleStatistic> Weapon => [.. _weapon.Values];
    public static GrenadeBattleStatistic Grenade => _grenade;

    public static void AddListeners()
    {
        StatisticEvents.OnMyPlayerDealsDamage += UpdateOnDamageDeal;
        GrenadeLogic.OnThrowGrenade += OnThrowGrenade;
        SceneBonusController.OnBonusPickUp += OnWeaponPickUp;
    }

    /// <summary>
    /// The numbers are kept, so they can still be read after the listeners are gone.
    /// </summary>
    public static void RemoveListeners()
    {
        StatisticEvents.OnMyPlayerDealsDamage -= UpdateOnDamageDeal;
        GrenadeLogic.OnThrowGrenade -= OnThrowGrenade;
        SceneBonusController.OnBonusPickUp -= OnWeaponPickUp;
    }

    public static void Clear()
    {
        Medals.Clear();
        _weapon.Clear();
        _grenade = default;
        _kills = 0;
        WeaponPickUpCount = 0;
    }

    public static void AddMedals(IEnumerable<MedalType> medals)
    {
        if (_kills < ComplexBattleResult.MostKills)
            Medals.AddRange(medals);
    }

    public static void UpdateOnDamageDeal(DamageInfo info)
    {
        // The fraction is cut off for each hit, not for the total: two hits of 12.7 add 24.
        int damage = (int)(float)info.damage;
        if (IsByGrenade(info))
            _grenade.Damage += damage;
        else
            GetWeaponStatistics(info).Damage += damage;
    }

    public static void UpdateOnKill(DamageInfo info)
    {
        // others report the kills, and a cheat among them must not make the server refuse the result
        if (++_kills > ComplexBattleResult.MostKills)
            return;
        if (IsByGrenade(info))
            _grenade.Kills++;
        else
            GetWeaponStatistics(info).Kills++;
    }

    private static bool IsByGrenade(DamageInfo info) => info.DamageType is DamageType.Explosion or DamageType.EMP;

    /// <summary>The statistics of the hit's weapon. Those of the knife and of unknown weapons are not stored.</summary>
    public static WeaponBattleStatistic GetWeaponStatistics(DamageInfo info)
    {
        // the knife's number is also a rifle's
        if (info.DamageType == DamageType.Melee)
            return new() { WeaponType = WeaponType.Melee };
        if (_weapon.TryGetValue(info.WeaponId, out WeaponBattleStatistic? row))
            return row;
        if (DB.Weapons.GetItem(info.WeaponId) is not { } weapon)
            return new();
        // The stored row itself is returned, so what the callers add to it lands in the table.
        // Later hits with the same weapon find it above.
        return _weapon[info.WeaponId] = new() { WeaponId = info.WeaponId, WeaponType = weapon.Type };
    }

    public static void OnThrowGrenade(Grenade grenade) => _grenade.Count++;

    public static void OnWeaponPickUp() => WeaponPickUpCount++;
}
