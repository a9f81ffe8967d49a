/*
 * Reads the player's quests and contracts, reports progress and claims rewards. Reads go through
 * ForUser and quest changes through Signed, so both throw when there has been no sign-in.
 */
using static Dal.Transport.Requests;

namespace Dal.Api;

public static class QuestsApi
{
    public static IResponseHandler<UserQuest[]> GetAll() => ForUser<UserQuest[]>(RoutePath.Quests.GetAll);

    public static IResponseHandler<ChangesProfileResponse> TakeReward(short questId) =>
        Signed<ChangesProfileResponse>(RoutePath.Quests.TakeQuestReward, ("questId", questId));

    public static IResponseHandler<ChangesProfileResponse> CompleteSimpleQuest(short questId) =>
        Signed<ChangesProfileResponse>(RoutePath.Quests.SimpleAction, ("questId", questId));

    /// <summary>
    /// Has no fields; the token alone says whose daily quests are meant.
    /// </summary>
    public static IResponseHandler<ErrorCode> UpdateDaily() => Signed<ErrorCode>(RoutePath.Quests.UpdateDaily);

    public static IResponseHandler<ErrorCode> SetValDaily(short questId, int val) =>
        Signed<ErrorCode>(RoutePath.Quests.SetValDaily, ("questId", questId), ("val", val));

    public static class Contract
    {
        public static IResponseHandler<UserContractInfo> GetContractInfo() =>
            ForUser<UserContractInfo>(RoutePath.Quests.ContractInfo.GetInfo);

        /// <summary>
        /// Goes through ForUser, unlike TakeReward above, so the user id header travels along with
        /// the token.
        /// </summary>
        public static IResponseHandler<ChangesProfileResponse> ContractTakeReward(byte contractNumber) =>
            ForUser<ChangesProfileResponse>(
                RoutePath.Quests.ContractInfo.TakeReward,
                ("contractNumber", contractNumber)
            );
    }
}
