/*
 * Numbers the loadout places; 3 is not assigned.
 */
namespace Halcyon.Ammo;

public enum SlotType : byte
{
    Undefined = 0,
    WeaponPrimary = 1,
    WeaponSecondary = 2,
    Grenade = 4,
    MedKit = 5,
    Armor = 6,
    Character = 7,
}
