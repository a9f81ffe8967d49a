using Dal.Transport;
using Halcyon.Analytics;
using Halcyon.Auth;
using Halcyon.BattlePass;
using Halcyon.Battles.Requests;
using Halcyon.Friends;
using Halcyon.Promo;
using static Dal.Transport.Requests;

namespace Dal.Api;

public static class RewardsApi
{
    public static IResponseHandler<ChangesProfileResponse> DoubleRewardForBattle(long battleId) =>
        Signed<ChangesProfileResponse>(RoutePath.Reward.DoubleRewardForBattle, ("battleId", battleId));
    public static IResponseHandler<ChangesProfileResponse> DoubleRewardForLevelUp() => Signed<ChangesProfileResponse>(RoutePath.Reward.DoubleRewardForLevelUp);
}
