/*
 * Pairs the primary and secondary weapon slots so that callers can set or query both at once.
 */
namespace Grimwall.Scripts.DataTransfer.NadirDataModel.Equips;

public sealed class EquipmentWeapons
{
    public readonly EquipmentWeapon Primary = new(DB.Weapons, SlotType.WeaponPrimary);
    public readonly EquipmentWeapon Secondary = new(DB.Weapons, SlotType.WeaponSecondary);

    public void Equip(UserEquipment equipment)
    {
        Primary.Equip(equipment.PrimaryWeaponId);
        Secondary.Equip(equipment.SecondaryWeaponId);
    }

    /// <summary>
    /// An empty slot holds 0, so asking for id 0 returns true while either is empty.
    /// </summary>
    public bool IsWeaponEquipped(short id) => Primary.IsEquiped(id) || Secondary.IsEquiped(id);

    public Weapon? GetModel(SlotType slot) => (slot == SlotType.WeaponPrimary ? Primary : Secondary).GetModel();
}
