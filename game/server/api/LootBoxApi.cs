using Dal.Transport;
using Halcyon.Analytics;
using Halcyon.Auth;
using Halcyon.BattlePass;
using Halcyon.Battles.Requests;
using Halcyon.Friends;
using Halcyon.Promo;
using static Dal.Transport.Requests;

namespace Dal.Api;

public static class LootBoxApi
{
    public static IResponseHandler<ChangesProfileResponse> Open(short rewardId) => Signed<ChangesProfileResponse>(RoutePath.LootBoxes.Open, ("rewardId", rewardId));
    public static IResponseHandler<UserLootBox[]> GetAll() => ForUser<UserLootBox[]>(RoutePath.LootBoxes.GetAll);
}
