/*
 * Asks to double a reward, naming the battle by id; the level-up call sends no fields and relies
 * on the token to identify the player.
 */
using static Dal.Transport.Requests;

namespace Dal.Api;

public static class RewardsApi
{
    public static IResponseHandler<ChangesProfileResponse> DoubleRewardForBattle(long battleId) =>
        Signed<ChangesProfileResponse>(RoutePath.Reward.DoubleRewardForBattle, ("battleId", battleId));

    public static IResponseHandler<ChangesProfileResponse> DoubleRewardForLevelUp() =>
        Signed<ChangesProfileResponse>(RoutePath.Reward.DoubleRewardForLevelUp);
}
