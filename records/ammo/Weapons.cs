namespace Halcyon.Ammo.Weapons;

public enum WeaponType : byte { Undefined = 0, Pistol = 1, Shotgun = 2, SMG = 3, AssaultRifle = 4, SniperRifle = 5, Melee = 6 }

public enum WeaponDeviceSlot : byte { Undefined = 0, MuzzleBrake = 1, TargetIndicator = 2, Sight = 3, Magazine = 4, Skin = 5 }

public enum SightType : byte { Collimator = 1, Holographic = 2, Optical = 3 }

public class Weapon : ShopItem, IPrefabOwner, IUpgradableItemModel<WeaponLevel>, IEntity
{
    public SlotType Slot { get; set; }
    public WeaponType Type { get; set; }
    public bool IsMultiple { get; set; }
    public string Prefab { get; set; }
    public RarityType Rarity { get; set; }
    public int ViewKickPitchMin { get; set; }
    public int ViewKickPitchMax { get; set; }
    public int ViewKickYawMin { get; set; }
    public int ViewKickYawMax { get; set; }
    public int CenterSpeed { get; set; }
    public bool HasBurstMode { get; set; }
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

/// <summary>A weapon attachment. Its factors multiply the weapon's values, so 1 changes nothing.</summary>
public class Device : ShopItem, IHavePrice, IEntity, IPrefabOwner
{
    public string Prefab { get; set; }
    public SightType? SightType { get; set; }
    public WeaponDeviceSlot Slot { get; set; }
    public List<DeviceWeapon> Weapons { get; set; }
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

/// <summary>Links a device to a weapon that it fits.</summary>
public class DeviceWeapon : ShopItem, IEntity
{
    public bool IsDefault { get; set; }
    public short DeviceId { get; set; }
    public short WeaponId { get; set; }

    [JsonIgnore] public override string Name => $"Dev_{DeviceId}_Wep{WeaponId}";
}

public class PreviewWeapon : CatalogModel, IEntity, IUnlockLevel
{
    public byte UnlockLevel { get; set; }
    public string Prefab { get; set; }
    public WeaponType WeaponType { get; set; }
}

/// <summary>A weapon that the player owns, with the devices mounted on it.</summary>
public class UserWeapon : UserEntity, IPropertySourceResponse, IEntity, IUserUpgradableItem
{
    private static readonly WeaponDeviceSlot[] _slots =
        [WeaponDeviceSlot.MuzzleBrake, WeaponDeviceSlot.TargetIndicator, WeaponDeviceSlot.Sight, WeaponDeviceSlot.Magazine, WeaponDeviceSlot.Skin];

    public short WeaponId { get; set; }
    public byte Level { get; set; }
    public short? DeviceMuzzleBrakeId { get; set; }
    public short? DeviceTargetIndicatorId { get; set; }
    public short? DeviceSightId { get; set; }
    public short? DeviceMagazineId { get; set; }
    public short? DeviceSkinId { get; set; }
    [NotMapped] public PropertySource Source { get; set; }

    short IUserItem.ItemId { get => WeaponId; set => WeaponId = value; }

    public IReadOnlyDictionary<WeaponDeviceSlot, short> GetEquippedDevices()
    {
        var devices = new Dictionary<WeaponDeviceSlot, short>(_slots.Length);
        foreach (WeaponDeviceSlot slot in _slots)
            if (GetDeviceId(slot) is short id) devices.Add(slot, id);
        return devices;
    }

    public void SetEquippedDevices(IReadOnlyDictionary<WeaponDeviceSlot, short> dic)
    {
        foreach (WeaponDeviceSlot slot in _slots) UnEquipDevice(slot);
        foreach (var (slot, deviceId) in dic) EquipDevice(deviceId, slot);
    }

    public void EquipDevice(short deviceId, WeaponDeviceSlot slot) => SetDevice(slot, deviceId);

    public void UnEquipDevice(WeaponDeviceSlot slot) => SetDevice(slot, null);

    public short? GetDeviceId(WeaponDeviceSlot slot) => slot switch
    {
        WeaponDeviceSlot.MuzzleBrake => DeviceMuzzleBrakeId,
        WeaponDeviceSlot.TargetIndicator => DeviceTargetIndicatorId,
        WeaponDeviceSlot.Sight => DeviceSightId,
        WeaponDeviceSlot.Magazine => DeviceMagazineId,
        WeaponDeviceSlot.Skin => DeviceSkinId,
        _ => null,
    };

    private void SetDevice(WeaponDeviceSlot slot, short? id)
    {
        switch (slot)
        {
            case WeaponDeviceSlot.MuzzleBrake: DeviceMuzzleBrakeId = id; break;
            case WeaponDeviceSlot.TargetIndicator: DeviceTargetIndicatorId = id; break;
            case WeaponDeviceSlot.Sight: DeviceSightId = id; break;
            case WeaponDeviceSlot.Magazine: DeviceMagazineId = id; break;
            case WeaponDeviceSlot.Skin: DeviceSkinId = id; break;
        }
    }
}

/// <summary>A device that the player owns for one weapon.</summary>
public class UserDevice : UserEntity, IPropertySourceResponse, IEntity, IUserItem
{
    public short WeaponId { get; set; }
    public short DeviceId { get; set; }
    [NotMapped] public PropertySource Source { get; set; }

    short IUserItem.ItemId { get => DeviceId; set => DeviceId = value; }
}

public static class WarItemExt
{
    public static bool TryGetFirstLevelId(this IDictionary<short, IUpgradableItemModel<IUpgradeForItem>> items, short itemId, short levelId) =>
        items.TryGetValue(itemId, out var item) && item.Levels.Find(level => level.Number == 1) is { Id: > 0 };
}
