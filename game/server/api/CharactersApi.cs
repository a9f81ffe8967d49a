/*
 * Reads the player's characters with the user id header and buys one by id under the token alone.
 */
using static Dal.Transport.Requests;

namespace Dal.Api.Ammo;

public static class CharactersApi
{
    public static IResponseHandler<UserCharacter[]> GetProperties() =>
        ForUser<UserCharacter[]>(RoutePath.Ammo.Character.GetProperties);

    public static IResponseHandler<ChangesProfileResponse> Buy(short characterId) =>
        Signed<ChangesProfileResponse>(RoutePath.Ammo.Character.Buy, ("characterId", characterId));
}
