/*
 * Rarity steps in rising order; an unset value reads as Common.
 */
namespace Halcyon.Ammo;

public enum RarityType : byte
{
    Common = 0,
    Uncommon = 1,
    Rare = 2,
    Epic = 3,
    Legendary = 4,
    Cult = 5,
}
