namespace NetworkLogic;

/// A weapon's id, rank and devices: what every client needs to show and fire it.
public class MainWeaponData(List<short> mods, short id, int rank)
{
    private const int NOBODY = int.MinValue;

    public MainWeaponData(short id) : this([], id, 1) { }

    /// The devices fitted, in fitting order.
    public List<short> Mods { get; } = mods;
    public int Rank { get; } = rank;
    public short Id { get; } = id;
    /// The combatant who dropped it.
    public int ownerId = NOBODY;

    /// The pickup template's name: 12_3_7 for weapon 12 with devices 3 and 7.
    public string GetNameForDropBonus() => Id + string.Concat(Mods.Select(mod => $"_{mod}"));

    /// The same weapon with the same devices, whatever its rank.
    public bool Compare(MainWeaponData other) => Id == other.Id && Mods.SequenceEqual(other.Mods);
}
