/*
 * Groups the records for selling and rewarding, along with ads, notifications, battle pass stages
 * and their enums. A Purchase names a price and, through RewardId, a Reward, whose contents are
 * RewardItem records. Offer and BillingPurchase carry a PurchaseId, so the way from a store
 * product to its contents runs through the purchase. Classes based on UserEntity hold a player's
 * own state and point back to the fixed records. The links are plain ids, so changing a record's
 * id breaks those that point to it.
 */
namespace Halcyon.Catalogs
{
    /// <summary>One row of the shop: a price and the reward that it buys.</summary>
    public class Purchase : CatalogModel, IEntity, IHavePrice
    {
        /// <summary>
        /// Tells what is paid with, such as HardCurrency; the amount is apart, in PriceValue, and
        /// may be null.
        /// </summary>
        public ItemType Price { get; set; }
        public short? PriceId { get; set; }
        public int? PriceValue { get; set; }
        public short RewardId { get; set; }
        public ShopType Shop { get; set; }
        public ItemType? ItemTypeForShards { get; set; }
    }

    /// <summary>A time-limited purchase. Its name is both its product id in the app store and the key of its title.</summary>
    public class Offer : CatalogModel, IEntity
    {
        /// <summary>
        /// An offer has no price or reward of its own; both come from the purchase with this id.
        /// </summary>
        public short PurchaseId { get; set; }
        public int ExpirationMinutesCount { get; set; }
        public int BattlesCount { get; set; }
        public OpeningWindowType OpeningWindowType { get; set; }
    }

    /// <summary>A reward; with a <see cref="LootType"/>, a loot box.</summary>
    public class Reward : CatalogModel, IEntity
    {
        public RewardType Type { get; set; }
        public LootBoxType? LootType { get; set; }
        public List<RewardItem> RewardItems { get; set; }
    }

    /// <summary>
    /// Count, ShardsCount, ItemId, WeaponType and Slot are nullable, so a reader must handle a
    /// missing value apart from 0.
    /// </summary>
    public class RewardItem : CatalogModel, IEntity
    {
        public short RewardId { get; set; }
        public ItemType Type { get; set; }
        public short? ItemId { get; set; }
        public int? Count { get; set; }
        public int? ShardsCount { get; set; }
        public WeaponType? WeaponType { get; set; }
        /// <summary>The bonus part of a currency pack.</summary>
        public bool IsExtra { get; set; }
        public byte? Slot { get; set; }

        /// <summary>
        /// Type Weapon, ItemId 5 and Count 1 give Weapon_5_1. It follows those properties, and
        /// assigning Name does not change what it returns.
        /// </summary>
        [JsonIgnore] public override string Name => $"{Type}_{ItemId}_{Count}";
    }

    /// <summary>
    /// Combines an ad occasion with a count per period, three time spans and the reward for
    /// watching.
    /// </summary>
    public class AdsRule : CatalogModel, IEntity
    {
        public AdsEvent Event { get; set; }
        public int PeriodAdsCount { get; set; }
        public TimeSpan PauseBetweenAds { get; set; }
        public TimeSpan PauseBetweenPeriod { get; set; }
        public TimeSpan ClearPeriodInterval { get; set; }
        public short RewardId { get; set; }
        /// <summary>The group of languages that it is for.</summary>
        public byte Group { get; set; }
    }

    public class AdsLang : CatalogModel, IEntity
    {
        /// <summary>
        /// Matches AdsRule.Group: a language in group 2 goes with the rules of group 2.
        /// </summary>
        public byte Group { get; set; }
        public EngineLanguages LangCode { get; set; }
    }

    /// <summary>A message of the server, shown in a window.</summary>
    public class Notification : CatalogModel, IEntity
    {
        public DateTime CreationDate { get; set; }
        public bool HasCancellationButton { get; set; }
        public string TitleLocalizationKey { get; set; }
        public string MessageLocalizationKey { get; set; }
        public int? Value { get; set; }
        public string ImageName { get; set; }
        public string SubmitLocalizationKey { get; set; }
        public bool IsApplyToNewProfiles { get; set; }
        public NotificationActionType ActionType { get; set; }
        public NotificationFrequencyType FrequencyType { get; set; }
    }
}

namespace Cobalt.Catalogs
{
    /// <summary>
    /// Has separate ordinary and premium rewards; check each id for null before looking it up.
    /// </summary>
    public class BattlePassStage : CatalogModel, IEntity
    {
        public int Number { get; set; }
        public int PointsCount { get; set; }
        public short? OrdinaryRewardId { get; set; }
        public short? PremiumRewardId { get; set; }
    }
}

namespace Halcyon.Purchases
{
    /// <summary>
    /// The numbers are explicit because data that holds them would change meaning if members were
    /// renumbered.
    /// </summary>
    public enum ShopType : byte
    {
        Unknown = 0,
        HardToSoft = 1,
        RealToHard = 2,
        Offer = 3,
        BattlePass = 4,
        HardToLoot = 5,
        RealToSoft = 6,
        RealToLoot = 7,
    }

    /// <summary>A product of an app store; its name is the product's id there.</summary>
    public class BillingPurchase : CatalogModel, IEntity
    {
        public Store Store { get; set; }
        public short PurchaseId { get; set; }
    }

    /// <summary>One completed purchase of the player.</summary>
    public class UserBillingPurchase : UserEntity, IEntity
    {
        public long Id { get; set; }
        public DateTime Create { get; set; }
        public int BillingStatus { get; set; }
        /// <summary>The <see cref="BillingPurchase"/>.</summary>
        public short PurchaseId { get; set; }
    }
}

namespace Halcyon.Rewards
{
    /// <summary>
    /// Starts at 1, so an unset Type is 0 and equals neither member.
    /// </summary>
    public enum RewardType : byte { Classic = 1, LootBox = 2 }

    public enum LootBoxType : byte { Simple = 1, Offline = 2, Free = 3, BattlePass = 4 }

    public interface IItemTypeOwner
    {
        ItemType ItemType { get; }
    }

    /// <summary>
    /// The id is nullable because a reward such as currency can be told by type and count alone.
    /// </summary>
    public interface IReward : IItemTypeOwner
    {
        short? ItemId { get; set; }
        int Count { get; set; }
    }

    /// <summary>The loot boxes of one kind that the player holds.</summary>
    public class UserLootBox : UserEntity, IEntity, IPropertySourceResponse, IUserItem
    {
        public short RewardId { get; set; }
        public int Count { get; set; }
        [NotMapped] public PropertySource Source { get; set; }
        /// <summary>
        /// Another name for RewardId, as IUserItem requires. Both share one value: after ItemId =
        /// 7, RewardId is 7 too.
        /// </summary>
        public short ItemId { get => RewardId; set => RewardId = value; }
    }
}

namespace Halcyon.Offers
{
    public enum OpeningWindowType : byte { SeparateWindow = 0, Market = 1 }

    public enum OfferState : byte { Created = 0, Purchased = 1, Expired = 2 }

    /// <summary>
    /// Ties a player to an Offer through OfferId.
    /// </summary>
    public class UserOffer : UserEntity, IPropertySourceResponse, IEntity
    {
        public short OfferId { get; set; }
        /// <summary>
        /// A point in time, while Offer.ExpirationMinutesCount is a length in minutes.
        /// </summary>
        public DateTime CancellationTime { get; set; }
        /// <summary>
        /// Travels with a response but is not kept in storage.
        /// </summary>
        [NotMapped] public PropertySource Source { get; set; }
    }
}

namespace Halcyon.Notifications
{
    public enum NotificationActionType : byte { None = 0, Tapjoy = 1, OpenBank = 2 }

    public enum NotificationFrequencyType : byte { None = 0, AfterStart = 1, AfterBattlePerSession = 2, AfterBattle = 3 }
}
