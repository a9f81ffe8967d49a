/*
 * Holds what is the same for a weapon at each of its levels: slot, type, prefab, rarity and camera
 * kick. Figures that grow with upgrades are in Levels, and Devices links to the attachments that
 * fit.
 */
namespace Halcyon.Ammo.Weapons;

public class Weapon : ShopItem, IPrefabOwner, IUpgradableItemModel<WeaponLevel>, IEntity
{
    public SlotType Slot { get; set; }
    public WeaponType Type { get; set; }
    public bool IsMultiple { get; set; }
    public string Prefab { get; set; }
    public RarityType Rarity { get; set; }
    /// <summary>
    /// WeaponLevel has kick figures of its own, such as PitchMin; nothing in either class keeps the
    /// two sets equal.
    /// </summary>
    public int ViewKickPitchMin { get; set; }
    public int ViewKickPitchMax { get; set; }
    public int ViewKickYawMin { get; set; }
    public int ViewKickYawMax { get; set; }
    public int CenterSpeed { get; set; }
    public bool HasBurstMode { get; set; }
    /// <summary>
    /// Find a level by its Number, not by its index: the list itself promises no order.
    /// </summary>
    public List<WeaponLevel> Levels { get; set; }
    public List<DeviceWeapon> Devices { get; set; }

    /// <summary>Spelled with a Cyrillic С, here and in the catalogs.</summary>
    public byte CameraShakeСurve { get; set; }
    public float CameraShakeAmplitude { get; set; }
    public float CameraShakeSpeed { get; set; }
    public float ViewKickTime { get; set; }
    public float ViewKickMax { get; set; }
    public int CenterSpeedViewKick { get; set; }
    public float ViewKickScope { get; set; }
    public float PlayerAccuracyImprovesOnMiss { get; set; }
}
