/*
 * Pairs the weapon routes with their reply types; Upgrade passes its level as the field "levelId",
 * and GetProperties goes through ForUser instead of Signed.
 */
using static Dal.Transport.Requests;

namespace Dal.Api.Ammo;

public static class WeaponsApi
{
    public static IResponseHandler<ChangesProfileResponse> Upgrade(short levelId) =>
        Signed<ChangesProfileResponse>(RoutePath.Ammo.Weapon.Upgrade, ("levelId", levelId));

    public static IResponseHandler<UserWeapon[]> GetProperties() =>
        ForUser<UserWeapon[]>(RoutePath.Ammo.Weapon.GetProperties);
}
