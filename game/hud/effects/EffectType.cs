/*
 * Selects the overlay that ScreenEffectsManager starts or stops for a request.
 */
namespace Grimwall;

public enum EffectType
{
    BattleConditionsVFX = 0,
    AssaultUltimate = 1,
    LowHealth = 2,
    Poison = 3,
    InputDamage = 4,
    Overheal = 5,
    Healing = 6,
    DeadEffect = 7,
}
