/*
 * Reads, buys, fits and removes weapon devices for the signed-in player. Single changes name a
 * weapon and a device in form fields, while EquipGroup sends the whole weapon list as JSON.
 */
using static Dal.Transport.Requests;

namespace Dal.Api.Ammo;

public static class DevicesApi
{
    public static IResponseHandler<UserDevice[]> GetProperties() =>
        ForUser<UserDevice[]>(RoutePath.Ammo.Device.GetProperties);

    public static IResponseHandler<ChangesProfileResponse> Buy(short weaponId, short deviceId) =>
        Signed<ChangesProfileResponse>(RoutePath.Ammo.Device.Buy, ("weaponId", weaponId), ("deviceId", deviceId));

    /// <summary>
    /// On status 200 the server's code is read into Result; a refusal by another status goes to
    /// Error.
    /// </summary>
    public static IResponseHandler<ErrorCode> Equip(short weaponId, short deviceId) =>
        Signed<ErrorCode>(RoutePath.Ammo.Device.Equip, ("weaponId", weaponId), ("deviceId", deviceId));

    public static IResponseHandler<ErrorCode> EquipGroup(List<UserWeapon> userWeapons) =>
        Send<ErrorCode>(RoutePath.Ammo.Device.EquipGroup, userWeapons);

    public static IResponseHandler<ErrorCode> UnEquip(short weaponId, short deviceId) =>
        Signed<ErrorCode>(RoutePath.Ammo.Device.UnEquip, ("weaponId", weaponId), ("deviceId", deviceId));
}
