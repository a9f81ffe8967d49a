/*
 * Gathers the game's requests to the backend in static classes by subject. Most methods only join
 * a route, an answer type and arguments, and leave the rest to a helper from Requests: Open for
 * catalogs and server time, ForUser mostly for reads, Signed mostly for changes, and Send where
 * one object is the whole request. AuthApi builds two TransportTasks itself, and its Authorize
 * stores the answer in Settings, the one state written here. Results arrive through the returned
 * handler, whose type parameter must match what the route answers.
 */
using Dal.Transport;
using Halcyon.Analytics;
using Halcyon.Auth;
using Halcyon.BattlePass;
using Halcyon.Battles.Requests;
using Halcyon.Friends;
using Halcyon.Promo;
using static Dal.Transport.Requests;

namespace Dal.Api;

public static class AdminsApi
{
    public static IResponseHandler<ChangesProfileResponse> SetUserFieldInt(string name, int value) =>
        Signed<ChangesProfileResponse>(RoutePath.Admins.SetUserFieldInt, ("name", name), ("value", value));
    public static IResponseHandler<ErrorCode> TakeQuest(short questId) => Signed<ErrorCode>(RoutePath.Admins.TakeQuest, ("questId", questId));
    public static IResponseHandler<ErrorCode> TakeLootBox(short rewardId) => Signed<ErrorCode>(RoutePath.Admins.TakeLootBox, ("rewardId", rewardId));
    public static IResponseHandler<ChangesProfileResponse> TakeDailyQuests() => Signed<ChangesProfileResponse>(RoutePath.Admins.TakeDailyQuests);
}

public static class AdsApi
{
    /// <summary>
    /// Sends the same ruleId as WatchAd but goes through ForUser and yields a bare DateTime, where
    /// WatchAd yields a response of its own type.
    /// </summary>
    public static IResponseHandler<DateTime> GetNextTime(short ruleId) => ForUser<DateTime>(RoutePath.Ads.GetNextTime, ("ruleId", ruleId));
    public static IResponseHandler<WatchAdResponse> WatchAd(short ruleId) => Signed<WatchAdResponse>(RoutePath.Ads.WatchAd, ("ruleId", ruleId));
    public static IResponseHandler<ErrorCode> ChangeAdsConsent(bool consent) => ForUser<ErrorCode>(RoutePath.Ads.ChangeAdsConsent, ("consent", consent));
}

public static class AnalyticApi
{
    public static IResponseHandler<ErrorCode> SendWeaponBattleInfo(WeaponBattleInfo info) => Send<ErrorCode>(RoutePath.Analytic.SendWeaponBattleInfo, info);
}

public static class AuthApi
{
    /// <summary>
    /// Describes the device and the game from Settings as they are at the time of the call, so
    /// those have to be filled in before it. OnAuthorized goes along as the callback that takes the
    /// answer.
    /// </summary>
    public static IResponseHandler<AuthResponse> Authorize()
    {
        // AccountUid stays null unless Settings.IsSocial is true, even if Settings.AccountId holds
        // something; without it the request identifies the player by DeviceUid.
        var request = new AuthRequest
        {
            Language = Settings.Language,
            Store = Settings.Store,
            Version = Settings.Version,
            DeviceUid = Settings.DeviceId,
            Platform = Settings.Platform,
            AccountUid = Settings.IsSocial ? Settings.AccountId : null,
        };
        return ClientApi.PostServerAsync<AuthResponse>(new TransportTask(RoutePath.Auth.Authorize) { SomeRequest = request }, OnAuthorized);
    }
    /// <summary>
    /// Copies the answer into Settings, replacing the values of an earlier authorization.
    /// IsAuthorized becomes true whatever IsBanned says, so code that must keep banned players out
    /// has to look at IsBan as well.
    /// </summary>
    private static void OnAuthorized(AuthResponse answer)
    {
        Settings.Token = answer.Token;
        Settings.UserId = answer.UserId;
        Settings.VersionId = answer.VersionId;
        Settings.IsBan = answer.IsBanned;
        Settings.IsRogue = answer.IsRogue;
        Settings.IsAuthorized = true;
        Settings.Role = answer.RoleId;
    }

    /// The profile bound to an account of game services; empty when there is none.
    public static IResponseHandler<ShortUserResponse> GetUserInfo(string accountUid, Platform platform) =>
        ClientApi.PostServerAsync<ShortUserResponse>(new TransportTask(RoutePath.Auth.GetUserInfo)
        {
            PostParams = Fields([("accountUid", accountUid), ("platform", platform)]),
            IsEmptyPossible = true,
        });

    public static IResponseHandler<ErrorCode> CreateUser() => Signed<ErrorCode>(RoutePath.Auth.CreateNew);
}

public static class BattlePassApi
{
    public static IResponseHandler<UserBattlePassStage[]> GetRelations() => ForUser<UserBattlePassStage[]>(RoutePath.BattlePass.GetProperties);
    /// <summary>
    /// Differs from TakePremiumReward only in its route. Both take a stageId, so calling the wrong
    /// one compiles and asks for the other reward of that stage.
    /// </summary>
    public static IResponseHandler<ChangesProfileResponse> TakeOrdinaryReward(short stageId) =>
        Signed<ChangesProfileResponse>(RoutePath.BattlePass.TakeOrdinaryReward, ("stageId", stageId));
    public static IResponseHandler<ChangesProfileResponse> TakePremiumReward(short stageId) =>
        Signed<ChangesProfileResponse>(RoutePath.BattlePass.TakePremiumReward, ("stageId", stageId));
    /// <summary>
    /// Needs no stage and answers with its own type, so code that handles ChangesProfileResponse
    /// can't take this result as it is.
    /// </summary>
    public static IResponseHandler<TakeFreeBattlePassPointsResponse> TakeFreePoints() => Signed<TakeFreeBattlePassPointsResponse>(RoutePath.BattlePass.TakeFreePoints);
}

public static class BattlesApi
{
    public static class Battles
    {
        public static IResponseHandler<ChangesProfileResponse> SkipTrainingBattle() => Signed<ChangesProfileResponse>(RoutePath.Battle.SkipTrainingBattle);
        /// <summary>
        /// Yields a long, the type in which StartBattle, JoinBattle and
        /// RewardsApi.DoubleRewardForBattle take their battleId.
        /// </summary>
        public static IResponseHandler<long> CreateBattle(BattleModeType battleModeId, short mapId) =>
            Signed<long>(RoutePath.Battle.CreateBattle, ("battleModeId", battleModeId), ("mapId", mapId));
        public static IResponseHandler<ErrorCode> StartBattle(long battleId) => Signed<ErrorCode>(RoutePath.Battle.StartBattle, ("battleId", battleId));
        public static IResponseHandler<ErrorCode> JoinBattle(long battleId) => Signed<ErrorCode>(RoutePath.Battle.JoinBattle, ("battleId", battleId));
        /// <summary>
        /// Takes no separate battleId, unlike StartBattle: whatever the server needs must already
        /// be in the request object.
        /// </summary>
        public static IResponseHandler<FinishBattleResponse> FinishBattle(FinishBattleRequest request) =>
            Send<FinishBattleResponse>(RoutePath.Battle.FinishBattle, request);
        public static IResponseHandler<ChangesProfileResponse> SendCollectedPoints(CollectedPoints collectedPoints) =>
            Send<ChangesProfileResponse>(RoutePath.Battle.SendCollectedPoints, collectedPoints);
    }

    public static class Statistics
    {
        public static IResponseHandler<UserCharacterStatistic[]> GetStatistic() => ForUser<UserCharacterStatistic[]>(RoutePath.Statistic.GetItems);
        /// <summary>
        /// Sends the whole list as one request, while GetStatistic yields an array, so statistics
        /// that were read need converting before they go back.
        /// </summary>
        public static IResponseHandler<ErrorCode> UpdateStatistic(List<UserCharacterStatistic> request) => Send<ErrorCode>(RoutePath.Statistic.UpdateStatistic, request);
    }
}

public static class CatalogsApi
{
    /// <summary>
    /// The three calls take no parameters and go through Open, not through ForUser or Signed. They
    /// differ in route and answer type.
    /// </summary>
    public static IResponseHandler<CatalogsAllResponse> GetAll() => Open<CatalogsAllResponse>(RoutePath.Catalogs.GetAll);
    public static IResponseHandler<CatalogsHashResponse> GetHash() => Open<CatalogsHashResponse>(RoutePath.Catalogs.GetHash);
    public static IResponseHandler<CatalogsZipResponse> GetZip() => Open<CatalogsZipResponse>(RoutePath.Catalogs.GetZip);
}

public static class CoreApi
{
    public static IResponseHandler<DateTime> GetServerTime() => Open<DateTime>(RoutePath.Core.GetServerTime);
    public static IResponseHandler<ErrorCode> ChangeNick(string nick) => Signed<ErrorCode>(RoutePath.Core.ChangeNick, ("nick", nick));
}

public static class FriendsApi
{
    /// <summary>
    /// One route serves the different friendship actions: act chooses between them and friendId
    /// names the other player.
    /// </summary>
    public static IResponseHandler<FriendshipResult> Act(long friendId, FriendshipActType act) =>
        Signed<FriendshipResult>(RoutePath.Friends.Act, ("friendId", friendId), ("act", act));
    public static IResponseHandler<Friend[]> GetAll() => ForUser<Friend[]>(RoutePath.Friends.GetAll);
    /// <summary>
    /// Yields FriendFat where GetAll yields Friend. GetFatAlone gives the same type for a single
    /// friendId, which spares reading the whole list again.
    /// </summary>
    public static IResponseHandler<FriendFat[]> GetFatAll() => ForUser<FriendFat[]>(RoutePath.Friends.GetFatAll);
    public static IResponseHandler<FriendFat> GetFatAlone(long friendId) => ForUser<FriendFat>(RoutePath.Friends.GetFatAlone, ("friendId", friendId));
}

public static class LootBoxApi
{
    public static IResponseHandler<ChangesProfileResponse> Open(short rewardId) => Signed<ChangesProfileResponse>(RoutePath.LootBoxes.Open, ("rewardId", rewardId));
    public static IResponseHandler<UserLootBox[]> GetAll() => ForUser<UserLootBox[]>(RoutePath.LootBoxes.GetAll);
}

public static class OfferApi
{
    public static IResponseHandler<UserOffer[]> GetProfileOffers() => ForUser<UserOffer[]>(RoutePath.Offers.GetUserOffers);
}

public static class PromoApi
{
    public static IResponseHandler<PromoResponse> GetPromo(string promoCode) => Signed<PromoResponse>(RoutePath.Promo.GetPromo, ("promoCode", promoCode));
}

public static class PurchaseApi
{
    public static IResponseHandler<ChangesProfileResponse> InnerBuy(short purchaseId) =>
        Signed<ChangesProfileResponse>(RoutePath.Purchases.InnerBuy, ("purchaseId", purchaseId));
    public static IResponseHandler<UserBillingPurchase[]> GetPurchases() => ForUser<UserBillingPurchase[]>(RoutePath.Purchases.GetAllBillingsPurchases);
}

public static class QuestsApi
{
    public static IResponseHandler<UserQuest[]> GetAll() => ForUser<UserQuest[]>(RoutePath.Quests.GetAll);
    /// <summary>
    /// Has the same parameter and answer type as CompleteSimpleQuest, so only the route tells
    /// taking a reward from completing a quest.
    /// </summary>
    public static IResponseHandler<ChangesProfileResponse> TakeReward(short questId) =>
        Signed<ChangesProfileResponse>(RoutePath.Quests.TakeQuestReward, ("questId", questId));
    public static IResponseHandler<ChangesProfileResponse> CompleteSimpleQuest(short questId) =>
        Signed<ChangesProfileResponse>(RoutePath.Quests.SimpleAction, ("questId", questId));
    public static IResponseHandler<ErrorCode> UpdateDaily() => Signed<ErrorCode>(RoutePath.Quests.UpdateDaily);
    /// <summary>
    /// The value travels under the name "val". SetValDaily(4, 10) sends questId 4 and val 10.
    /// </summary>
    public static IResponseHandler<ErrorCode> SetValDaily(short questId, int val) => Signed<ErrorCode>(RoutePath.Quests.SetValDaily, ("questId", questId), ("val", val));

    public static class Contract
    {
        public static IResponseHandler<UserContractInfo> GetContractInfo() => ForUser<UserContractInfo>(RoutePath.Quests.ContractInfo.GetInfo);
        /// <summary>
        /// Contracts are chosen by a byte contractNumber, not by the short questId that the quest
        /// methods take.
        /// </summary>
        public static IResponseHandler<ChangesProfileResponse> ContractTakeReward(byte contractNumber) =>
            ForUser<ChangesProfileResponse>(RoutePath.Quests.ContractInfo.TakeReward, ("contractNumber", contractNumber));
    }
}

public static class RewardsApi
{
    /// <summary>
    /// Names its battle by id, whereas DoubleRewardForLevelUp sends no argument and leaves it to
    /// the server to know which level-up is meant.
    /// </summary>
    public static IResponseHandler<ChangesProfileResponse> DoubleRewardForBattle(long battleId) =>
        Signed<ChangesProfileResponse>(RoutePath.Reward.DoubleRewardForBattle, ("battleId", battleId));
    public static IResponseHandler<ChangesProfileResponse> DoubleRewardForLevelUp() => Signed<ChangesProfileResponse>(RoutePath.Reward.DoubleRewardForLevelUp);
}

public static class UserApi
{
    public static IResponseHandler<ErrorCode> AcceptPrivacyPolicy() => Signed<ErrorCode>(RoutePath.Users.AcceptPrivacyPolicy);
    /// <summary>
    /// A read that goes through Signed, where the other profile reads here mostly use ForUser.
    /// </summary>
    public static IResponseHandler<User> GetUserProfile() => Signed<User>(RoutePath.Users.GetUserProfile);
}
