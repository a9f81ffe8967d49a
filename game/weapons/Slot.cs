namespace Equipment;

/// <summary>The inventory slots. The values match the catalog's slot types.</summary>
public enum Slot : byte
{
    Primary = 1,
    Secondary = 2,
    Melee = 3,
    Ulta = 4,
    Medkit = 5,
    Grenade = 6,
}
