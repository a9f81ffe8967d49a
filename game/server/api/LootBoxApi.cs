/*
 * Opens a loot box by reward id under the token alone and lists the player's boxes with the user
 * id too.
 */
using static Dal.Transport.Requests;

namespace Dal.Api;

public static class LootBoxApi
{
    public static IResponseHandler<ChangesProfileResponse> Open(short rewardId) =>
        Signed<ChangesProfileResponse>(RoutePath.LootBoxes.Open, ("rewardId", rewardId));

    public static IResponseHandler<UserLootBox[]> GetAll() => ForUser<UserLootBox[]>(RoutePath.LootBoxes.GetAll);
}
