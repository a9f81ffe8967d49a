/*
 * Builds the requests about a player's equipment, one static class for each kind. The classes keep
 * no state: a method picks its route under RoutePath.Ammo, names its arguments and returns the
 * handler through which the caller gets the answer. Reads go through ForUser and changes through
 * Signed, except EquipGroup, which hands a whole object to Send.
 */
using static Dal.Transport.Requests;
namespace Dal.Api.Ammo;

public static class ArmorsApi
{
    /// <summary>
    /// Only the level is sent, so levelId alone has to tell the server which armor is meant.
    /// </summary>
    public static IResponseHandler<ChangesProfileResponse> Upgrade(short levelId) => Signed<ChangesProfileResponse>(RoutePath.Ammo.Armor.Upgrade, ("levelId", levelId));
    public static IResponseHandler<UserArmor[]> GetProperties() => ForUser<UserArmor[]>(RoutePath.Ammo.Armor.GetProperties);
}

public static class CharactersApi
{
    public static IResponseHandler<UserCharacter[]> GetProperties() => ForUser<UserCharacter[]>(RoutePath.Ammo.Character.GetProperties);
    public static IResponseHandler<ChangesProfileResponse> Buy(short characterId) =>
        Signed<ChangesProfileResponse>(RoutePath.Ammo.Character.Buy, ("characterId", characterId));
}

public static class ConsumableApi
{
    /// <summary>
    /// Uses the route GetAllType, not the GetAll of the overload without parameters. GetGrenades
    /// comes through here and so sends consumableType as ConsumableType.Grenade.
    /// </summary>
    public static IResponseHandler<UserConsumable[]> GetAll(ConsumableType consumableType) =>
        ForUser<UserConsumable[]>(RoutePath.Ammo.Consumable.GetAllType, ("consumableType", consumableType));
    public static IResponseHandler<UserConsumable[]> GetAll() => ForUser<UserConsumable[]>(RoutePath.Ammo.Consumable.GetAll);
    public static IResponseHandler<UserConsumable[]> GetGrenades() => GetAll(ConsumableType.Grenade);
    public static IResponseHandler<UserConsumable[]> GetMedKits() => GetAll(ConsumableType.MedKit);
    /// <summary>
    /// The amount goes out as packCount, whereas Spending sends count; the two numbers have
    /// separate names on the wire.
    /// </summary>
    public static IResponseHandler<ChangesProfileResponse> Buy(short consumableItemId, int packCount, ConsumableType consumableType) =>
        Signed<ChangesProfileResponse>(RoutePath.Ammo.Consumable.BuySome, ("consumableItemId", consumableItemId), ("packCount", packCount), ("consumableType", consumableType));
    public static IResponseHandler<ChangesProfileResponse> Spending(short consumableItemId, int count) =>
        Signed<ChangesProfileResponse>(RoutePath.Ammo.Consumable.Spending, ("consumableItemId", consumableItemId), ("count", count));
}

public static class DevicesApi
{
    public static IResponseHandler<UserDevice[]> GetProperties() => ForUser<UserDevice[]>(RoutePath.Ammo.Device.GetProperties);
    /// <summary>
    /// Both ids are short, so swapped arguments still compile. Buy(3, 7) sends weaponId 3 and
    /// deviceId 7; Equip and UnEquip keep the same order.
    /// </summary>
    public static IResponseHandler<ChangesProfileResponse> Buy(short weaponId, short deviceId) =>
        Signed<ChangesProfileResponse>(RoutePath.Ammo.Device.Buy, ("weaponId", weaponId), ("deviceId", deviceId));
    public static IResponseHandler<ErrorCode> Equip(short weaponId, short deviceId) =>
        Signed<ErrorCode>(RoutePath.Ammo.Device.Equip, ("weaponId", weaponId), ("deviceId", deviceId));
    /// <summary>
    /// The list itself is the request, without name and value pairs. WeaponsApi.GetProperties
    /// yields an array of the same element type, which a caller must first turn into a list.
    /// </summary>
    public static IResponseHandler<ErrorCode> EquipGroup(List<UserWeapon> userWeapons) => Send<ErrorCode>(RoutePath.Ammo.Device.EquipGroup, userWeapons);
    public static IResponseHandler<ErrorCode> UnEquip(short weaponId, short deviceId) =>
        Signed<ErrorCode>(RoutePath.Ammo.Device.UnEquip, ("weaponId", weaponId), ("deviceId", deviceId));
}

public static class EquipmentsApi
{
    public static IResponseHandler<UserEquipment> GetProperties() => ForUser<UserEquipment>(RoutePath.Ammo.Equipment.GetProperties);
    /// <summary>
    /// Answers with an ErrorCode alone, so the resulting equipment has to be read through
    /// GetProperties.
    /// </summary>
    public static IResponseHandler<ErrorCode> EquipSlot(short itemId, SlotType slot) =>
        Signed<ErrorCode>(RoutePath.Ammo.Equipment.EquipSlot, ("itemId", itemId), ("slot", slot));
}

/// <summary>
/// Shards and universal shards have separate routes and types, so a caller that needs both makes
/// two requests.
/// </summary>
public static class ShardsApi
{
    public static IResponseHandler<UserShard[]> GetProperties() => ForUser<UserShard[]>(RoutePath.Ammo.Shards.GetProperties);
    public static IResponseHandler<UserUniversalShard[]> GetUniversalProperties() => ForUser<UserUniversalShard[]>(RoutePath.Ammo.Shards.GetUniversalProperties);
}

public static class WeaponsApi
{
    public static IResponseHandler<ChangesProfileResponse> Upgrade(short levelId) => Signed<ChangesProfileResponse>(RoutePath.Ammo.Weapon.Upgrade, ("levelId", levelId));
    public static IResponseHandler<UserWeapon[]> GetProperties() => ForUser<UserWeapon[]>(RoutePath.Ammo.Weapon.GetProperties);
}
