/*
 * Selects a pickup's prefab; only Ammo is removed without touching SceneBonusUI.
 */
namespace Grimwall;

public enum BonusType
{
    Weapon = 0,
    Ammo = 1,
    Insanity = 2,
}
