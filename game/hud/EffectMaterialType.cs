/*
 * Lists the material effects, each pinned to an explicit number.
 */
namespace Grimwall;

public enum EffectMaterialType
{
    Standard = 0,
    Immortal = 1,
    RaptorUlta = 2,
    ViperDamage = 3,
    EmmaVisor = 4,
    AconitHeal = 5,
}
