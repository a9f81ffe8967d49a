/*
 * Chooses the ammunition rules from the game mode when called.
 */
namespace Grimwall;

public static class AmmoFactory
{
    public static AmmoBase GetAmmo(WeaponLogic weapon) =>
        BattleController.IsInsanity ? new AmmoInsanity(weapon) : new AmmoBase(weapon);
}
