/*
 * Sorts weapons and devices into types, and links them: DeviceWeapon says which device fits which
 * weapon, UserDevice which of these pairs a player owns.
 */
namespace Halcyon.Ammo.Weapons;

public enum WeaponType : byte
{
    Undefined = 0,
    Pistol = 1,
    Shotgun = 2,
    SMG = 3,
    AssaultRifle = 4,
    SniperRifle = 5,
    Melee = 6,
}

/// <summary>
/// UserWeapon has a column for each slot except Undefined, and must be extended along with this
/// enum.
/// </summary>
public enum WeaponDeviceSlot : byte
{
    Undefined = 0,
    MuzzleBrake = 1,
    TargetIndicator = 2,
    Sight = 3,
    Magazine = 4,
    Skin = 5,
}

/// <summary>
/// Has no member for 0; Device keeps it nullable, so null stands for no sight type.
/// </summary>
public enum SightType : byte
{
    Collimator = 1,
    Holographic = 2,
    Optical = 3,
}

/// <summary>Links a device to a weapon that it fits.</summary>
public class DeviceWeapon : ShopItem, IEntity
{
    public bool IsDefault { get; set; }
    public short DeviceId { get; set; }
    public short WeaponId { get; set; }

    [JsonIgnore]
    public override string Name => $"Dev_{DeviceId}_Wep{WeaponId}";
}

public class PreviewWeapon : CatalogModel, IEntity, IUnlockLevel
{
    public byte UnlockLevel { get; set; }
    public string Prefab { get; set; }
    public WeaponType WeaponType { get; set; }
}

/// <summary>A device that the player owns for one weapon.</summary>
public class UserDevice : UserEntity, IPropertySourceResponse, IEntity, IUserItem
{
    public short WeaponId { get; set; }
    public short DeviceId { get; set; }

    [NotMapped]
    public PropertySource Source { get; set; }

    /// <summary>
    /// Gives the device alone. A player who owns device 7 for two weapons has two rows with ItemId
    /// 7, so WeaponId is needed to tell them apart.
    /// </summary>
    short IUserItem.ItemId
    {
        get => DeviceId;
        set => DeviceId = value;
    }
}

public static class WarItemExt
{
    /// <summary>
    /// True only if the item is found and its level with Number 1 has an Id above 0; an unknown
    /// item or a missing first level gives false.
    /// </summary>
    public static bool TryGetFirstLevelId(
        this IDictionary<short, IUpgradableItemModel<IUpgradeForItem>> items,
        short itemId,
        short levelId
    ) => items.TryGetValue(itemId, out var item) && item.Levels.Find(level => level.Number == 1) is { Id: > 0 };
}
