/*
 * Reads the player's battle pass stages and claims their rewards or free points, the claims going
 * out under the token alone.
 */
using Halcyon.BattlePass;
using static Dal.Transport.Requests;

namespace Dal.Api;

public static class BattlePassApi
{
    public static IResponseHandler<UserBattlePassStage[]> GetRelations() =>
        ForUser<UserBattlePassStage[]>(RoutePath.BattlePass.GetProperties);

    public static IResponseHandler<ChangesProfileResponse> TakeOrdinaryReward(short stageId) =>
        Signed<ChangesProfileResponse>(RoutePath.BattlePass.TakeOrdinaryReward, ("stageId", stageId));

    public static IResponseHandler<ChangesProfileResponse> TakePremiumReward(short stageId) =>
        Signed<ChangesProfileResponse>(RoutePath.BattlePass.TakePremiumReward, ("stageId", stageId));

    /// <summary>
    /// Sends no fields, so the token header is what tells the server whose request it is.
    /// </summary>
    public static IResponseHandler<TakeFreeBattlePassPointsResponse> TakeFreePoints() =>
        Signed<TakeFreeBattlePassPointsResponse>(RoutePath.BattlePass.TakeFreePoints);
}
