/*
 * Holds the id equipped in one loadout slot and resolves it to a catalog row. Equip changes the id
 * and raises shop updates; GetModel looks the id up and, if the catalog has no such row, asks the
 * subclass for a default. For weapons that default also changes state, so reading a model can
 * alter the slot.
 */
using System.Diagnostics.CodeAnalysis;

namespace Grimwall.Scripts.DataTransfer.NadirDataModel.Equips;

/// <summary>One slot of the loadout. An id of 0 means that it is empty.</summary>
public class Equipment<TItem>(BaseCatalog<TItem> catalog)
    where TItem : CatalogBase
{
    protected readonly BaseCatalog<TItem> catalog = catalog;

    public short? ID { get; protected set; } = 0;

    public virtual bool IsEquiped(short id) => ID == id;

    public virtual void Equip(short? id) => Equip(id ?? 0);

    public virtual void Equip(short id)
    {
        // The old id is kept so that both shop entries refresh, and ID is set first so that
        // listeners already see the new value. An old id of 0 was an empty slot and needs no
        // update.
        short? before = ID;
        ID = id;
        Events.ShopSlotUpdate(ID);
        if (before != 0)
            Events.ShopSlotUpdate(before);
    }

    /// <summary>Applies the server's answer to an equip request.</summary>
    public void Equip(ErrorCode error, short id)
    {
        if (error != ErrorCode.NotError)
        {
            Log.Error($"OnEquip Name: {typeof(TItem).Name} Error:{error} Id:{id}");
            return;
        }
        Equip(id);
        Equipments.UpdateCacheEquipment();
    }

    public virtual TItem? GetModel() => catalog.GetItem(ID) ?? GetModelByDefault();

    public virtual TItem? GetModelByDefault() => null;
}

public sealed class EquipmentCharacter(Characters characters) : Equipment<Character>(characters)
{
    /// <summary>
    /// Only stores the id: no shop update is raised, and null stays null instead of becoming 0.
    /// </summary>
    public override void Equip(short? id) => ID = id;

    public override Character? GetModelByDefault() => catalog.GetItemByName(Characters.Names.Recruit);
}

public sealed class EquipmentConsumables<TItem>(Consumables<TItem> consumables) : Equipment<TItem>(consumables)
    where TItem : Consumable
{
    public override TItem? GetModelByDefault() => catalog.AllItems.FirstOrDefault();
}

public sealed class EquipmentWeapon(Weapons weapons, SlotType slot) : Equipment<Weapon>(weapons)
{
    private readonly SlotType _slot = slot;

    /// <summary>The catalogs no longer have the equipped weapon: another owned one takes its place.</summary>
    public override Weapon? GetModelByDefault()
    {
        // Drops the stale owned row, then moves the slot to an owned weapon. If 12 is gone from
        // the catalog and 5 is owned for this slot, ID becomes 5, without a shop update or a cache
        // save. With no owned candidate, the first catalog weapon is returned and ID stays.
        DB.Weapons.UserItems.RemoveAll(row => row.WeaponId == ID);
        if (!TryGetOtherUserWeapon(_slot, out Weapon? weapon))
            return catalog.AllItems.FirstOrDefault();
        ID = weapon.Id;
        return weapon;
    }

    public static bool TryGetOtherUserWeapon(SlotType slot, [NotNullWhen(true)] out Weapon? weapon)
    {
        weapon = DB.Weapons.AllItems.Find(item => item.Slot == slot && DB.Weapons.IsUserHaveItem(item));
        return weapon is not null;
    }

    public MainWeaponData GetMainWeaponData()
    {
        // Reads the stored id directly, so the replacement in GetModelByDefault is not triggered
        // here.
        short id = ID ?? 0;
        return new(DB.Devices.GetWeaponEquippedDevicesID(id), id, DB.Weapons.GetUserItemLevelNum(id));
    }
}
