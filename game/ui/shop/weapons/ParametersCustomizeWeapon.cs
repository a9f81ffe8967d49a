namespace Grimwall;

/// <summary>
/// Without a type the window opens the selected weapon's tab, or else the default one. Id 0 selects none.
/// </summary>
public readonly record struct ParametersCustomizeWeapon(SlotType Slot, WeaponType WeaponType, short SelectedId)
{
    public static ParametersCustomizeWeapon Of(Weapon weapon) => new(weapon.Slot, weapon.Type, weapon.Id);

    public static ParametersCustomizeWeapon OfEquipped(SlotType slot) =>
        Equipments.Weapons.GetModel(slot) is { } weapon
            ? new(slot, weapon.Type, weapon.Id)
            : new(slot, WeaponType.Undefined, 0);
}
