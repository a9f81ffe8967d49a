/*
 * Labels damage by its source, under explicitly fixed numbers.
 */
namespace DamageSystem;

public enum DamageType
{
    Common = 0,
    Explosion = 1,
    EMP = 2,
    SmokeDOT = 3,
    HealerDOT = 4,
    ClaymoreDOT = 5,
    AssaultUltaDOT = 6,
    Melee = 7,
}
