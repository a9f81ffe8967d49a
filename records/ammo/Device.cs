/*
 * Holds a weapon attachment: the slot it takes, the weapons it fits, its price and the factors it
 * applies to a weapon's accuracy and spread.
 */
namespace Halcyon.Ammo.Weapons;

/// <summary>A weapon attachment. Its factors multiply the weapon's values, so 1 changes nothing.</summary>
public class Device : ShopItem, IHavePrice, IEntity, IPrefabOwner
{
    public string Prefab { get; set; }
    public SightType? SightType { get; set; }
    public WeaponDeviceSlot Slot { get; set; }
    public List<DeviceWeapon> Weapons { get; set; }
    /// <summary>
    /// A new Device starts with 0 in this and the other factors, not with the neutral 1, so a
    /// device that should change nothing needs them filled in. With a factor of 0.5, a spread of 4
    /// degrees becomes 2.
    /// </summary>
    public float Accuracy { get; set; }
    public float AccuracyInScope { get; set; }

    /// <summary>0 keeps the weapon's own.</summary>
    public float Magnification { get; set; }
    public RarityType? Rarity { get; set; }
    public float StandSpreadMin { get; set; }
    public float StandSpreadMax { get; set; }
    public float RunSpreadMin { get; set; }
    public float RunSpreadMax { get; set; }
    public float JumpSpreadMin { get; set; }
    public float JumpSpreadMax { get; set; }
    public float RunJumpMin { get; set; }
    public float RunJumpMax { get; set; }
    public float SpreadPerShot { get; set; }
    public float SpreadShotCenterSpeed { get; set; }
    public float AdsSpread { get; set; }
    public ItemType Price { get; set; }
    public short? PriceId { get; set; }
    public int? PriceValue { get; set; }
    public ItemType? ItemTypeForShards { get; set; }

    /// <summary>Stands for a slot with nothing in it.</summary>
    public bool IsEmpty() => Id == 0;
}
