/*
 * Posts armor upgrades under the token header alone and reads the player's armor with the user id
 * header as well.
 */
using static Dal.Transport.Requests;

namespace Dal.Api.Ammo;

public static class ArmorsApi
{
    public static IResponseHandler<ChangesProfileResponse> Upgrade(short levelId) =>
        Signed<ChangesProfileResponse>(RoutePath.Ammo.Armor.Upgrade, ("levelId", levelId));

    public static IResponseHandler<UserArmor[]> GetProperties() =>
        ForUser<UserArmor[]>(RoutePath.Ammo.Armor.GetProperties);
}
