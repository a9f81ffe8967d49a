/*
 * Posts battle and statistics requests for the signed-in player. Small calls send form fields
 * through Signed, while FinishBattle, SendCollectedPoints and UpdateStatistic pass a whole record
 * to Send, which writes it as JSON into one field. A call made before sign-in throws at once;
 * otherwise it returns a handler that is filled when the reply comes.
 */
using Halcyon.Battles.Requests;
using static Dal.Transport.Requests;

namespace Dal.Api;

public static class BattlesApi
{
    public static class Battles
    {
        public static IResponseHandler<ChangesProfileResponse> SkipTrainingBattle() =>
            Signed<ChangesProfileResponse>(RoutePath.Battle.SkipTrainingBattle);

        /// <summary>
        /// The mode travels as its enum number, and the reply body is read as a bare long.
        /// </summary>
        public static IResponseHandler<long> CreateBattle(BattleModeType battleModeId, short mapId) =>
            Signed<long>(RoutePath.Battle.CreateBattle, ("battleModeId", battleModeId), ("mapId", mapId));

        /// <summary>
        /// The code in a 200 reply lands in Result, whereas other statuses fill Error, so look at
        /// both.
        /// </summary>
        public static IResponseHandler<ErrorCode> StartBattle(long battleId) =>
            Signed<ErrorCode>(RoutePath.Battle.StartBattle, ("battleId", battleId));

        public static IResponseHandler<ErrorCode> JoinBattle(long battleId) =>
            Signed<ErrorCode>(RoutePath.Battle.JoinBattle, ("battleId", battleId));

        public static IResponseHandler<FinishBattleResponse> FinishBattle(FinishBattleRequest request) =>
            Send<FinishBattleResponse>(RoutePath.Battle.FinishBattle, request);

        public static IResponseHandler<ChangesProfileResponse> SendCollectedPoints(CollectedPoints collectedPoints) =>
            Send<ChangesProfileResponse>(RoutePath.Battle.SendCollectedPoints, collectedPoints);
    }

    public static class Statistics
    {
        public static IResponseHandler<UserCharacterStatistic[]> GetStatistic() =>
            ForUser<UserCharacterStatistic[]>(RoutePath.Statistic.GetItems);

        public static IResponseHandler<ErrorCode> UpdateStatistic(List<UserCharacterStatistic> request) =>
            Send<ErrorCode>(RoutePath.Statistic.UpdateStatistic, request);
    }
}
