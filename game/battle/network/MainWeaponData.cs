namespace NetworkLogic;

/// <summary>A weapon's id, rank and devices: what every client needs to show and fire it.</summary>
public class MainWeaponData(List<short> mods, short id, int rank)
{
    private const int NOBODY = int.MinValue;

    public MainWeaponData(short id)
        : this([], id, 1) { }

    /// <summary>The devices fitted, in fitting order.</summary>
    public List<short> Mods { get; } = mods;
    public int Rank { get; } = rank;
    public short Id { get; } = id;

    /// <summary>The combatant who dropped it.</summary>
    public int ownerId = NOBODY;

    /// <summary>False if a peer has made up the weapon, its rank or its devices.</summary>
    public bool IsInCatalog =>
        DB.Weapons.TryGetItem(Id, out _)
        && Rank >= 0
        && Rank <= DB.Weapons.GetMaxItemLevel(Id)
        && Mods.Count <= Enum.GetValues<WeaponDeviceSlot>().Length
        && Mods.TrueForAll(mod => mod == 0 || DB.Devices.TryGetItem(mod, out _));

    /// <summary>The pickup template's name: 12_3_7 for weapon 12 with devices 3 and 7.</summary>
    public string GetNameForDropBonus() => Id + string.Concat(Mods.Select(mod => $"_{mod}"));

    /// <summary>The same weapon with the same devices, whatever its rank.</summary>
    public bool Compare(MainWeaponData other) => Id == other.Id && Mods.SequenceEqual(other.Mods);
}
