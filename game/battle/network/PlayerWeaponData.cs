/*
 * Holds the two main weapons and the item ids of a loadout, either taken from the current
 * equipment or cloned from another instance.
 */
namespace NetworkLogic;

/// <summary>A character's loadout.</summary>
public class PlayerWeaponData(
    MainWeaponData primary,
    MainWeaponData secondary,
    short? idMelee,
    short? idGrenade,
    short? idMedkit,
    Slot activeSlot
)
{
    public MainWeaponData Primary { get; set; } = primary;
    public MainWeaponData Secondary { get; set; } = secondary;
    public short? IDMelee { get; set; } = idMelee;
    public short? IDGrenade { get; set; } = idGrenade;
    public short? IDMedkit { get; set; } = idMedkit;
    /// <summary>
    /// Has no setter, so another active slot takes a new instance.
    /// </summary>
    public Slot ActiveSlot { get; } = activeSlot;

    /// <summary>
    /// Reads Equipments at the moment of the call, so later changes of equipment don't replace the
    /// values held here. The melee id is 0 and the active slot Primary whatever is equipped.
    /// </summary>
    public static PlayerWeaponData GetDataOfEquippedWeapon() =>
        new(
            Equipments.Weapons.Primary.GetMainWeaponData(),
            Equipments.Weapons.Secondary.GetMainWeaponData(),
            0,
            Equipments.Grenade.ID,
            Equipments.MedKit.ID,
            Slot.Primary
        );

    /// <summary>The weapons are shared, not copied.</summary>
    public static PlayerWeaponData ClonePlayerWeaponData(PlayerWeaponData data) =>
        new(data.Primary, data.Secondary, data.IDMelee, data.IDGrenade, data.IDMedkit, data.ActiveSlot);
}
