/*
 * Holds one shared slot object for each part of the loadout. UpdateEquipment spreads a server
 * loadout over the slots and caches it; UpdateCacheEquipment goes the other way and builds a
 * loadout from the current ids after a single equip. The slots take their catalogs from DB when
 * this class is first used.
 */
using Grimwall.Scripts.DataTransfer.NadirDataModel.Equips;

namespace Grimwall.Scripts.DataTransfer.NadirDataModel;

/// <summary>The player's loadout: what he takes into battle.</summary>
public static class Equipments
{
    public static readonly EquipmentWeapons Weapons = new();
    public static readonly Equipment<Armor> Armor = new(DB.Armors);
    public static readonly EquipmentCharacter Character = new(DB.Characters);
    public static readonly EquipmentConsumables<Grenade> Grenade = new(DB.Grenades);
    public static readonly EquipmentConsumables<MedKit> MedKit = new(DB.MedKits);
    public static readonly Equips.Devices Devices = new();

    /// <summary>The loadout as the server last sent it.</summary>
    public static UserEquipment? UserEquipment { get; private set; }

    public static void UpdateEquipment(UserEquipment? equipment)
    {
        // No loadout in the reply means no change, so the slots keep what they have.
        if (equipment is null)
            return;
        UserEquipment = equipment;
        Weapons.Equip(equipment);
        Armor.Equip(equipment.ArmorId);
        // The cast selects the overload that EquipmentCharacter overrides, which sets the id
        // without a shop update.
        Character.Equip((short?)equipment.CharacterId);
        Grenade.Equip(equipment.GrenadeId);
        MedKit.Equip(equipment.MedKitId);
        CacheData.SaveData(equipment);
    }

    /// <summary>
    /// Writes only the cache; the UserEquipment property keeps the last server loadout.
    /// </summary>
    public static void UpdateCacheEquipment() =>
        CacheData.SaveData(
            new UserEquipment
            {
                PrimaryWeaponId = Weapons.Primary.ID,
                SecondaryWeaponId = Weapons.Secondary.ID,
                ArmorId = Armor.ID,
                CharacterId = Character.ID ?? 0,
                GrenadeId = Grenade.ID,
                MedKitId = MedKit.ID,
            }
        );
}
