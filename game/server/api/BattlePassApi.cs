using Dal.Transport;
using Halcyon.Analytics;
using Halcyon.Auth;
using Halcyon.BattlePass;
using Halcyon.Battles.Requests;
using Halcyon.Friends;
using Halcyon.Promo;
using static Dal.Transport.Requests;

namespace Dal.Api;

public static class BattlePassApi
{
    public static IResponseHandler<UserBattlePassStage[]> GetRelations() => ForUser<UserBattlePassStage[]>(RoutePath.BattlePass.GetProperties);
    public static IResponseHandler<ChangesProfileResponse> TakeOrdinaryReward(short stageId) =>
        Signed<ChangesProfileResponse>(RoutePath.BattlePass.TakeOrdinaryReward, ("stageId", stageId));
    public static IResponseHandler<ChangesProfileResponse> TakePremiumReward(short stageId) =>
        Signed<ChangesProfileResponse>(RoutePath.BattlePass.TakePremiumReward, ("stageId", stageId));
    public static IResponseHandler<TakeFreeBattlePassPointsResponse> TakeFreePoints() => Signed<TakeFreeBattlePassPointsResponse>(RoutePath.BattlePass.TakeFreePoints);
}
