/*
 * Holds the server's route strings as constants, grouped in nested classes so that short names
 * such as GetAll or GetProperties can repeat. The groups serve the calling code only: neither a
 * class name nor a constant's name is reliably part of the path, so take the string from here
 * instead of building it from names. The paths have no leading slash; under standard URI
 * resolution one would discard any path in the base address. As constants they are compiled into
 * the assemblies that use them, which need a rebuild after a change.
 */
namespace Halcyon;

/// <summary>The path of every route of the game server, relative to its address.</summary>
public static class RoutePath
{
    public static class Admins
    {
        public const string SetUserFieldInt = "Admins/SetUserFieldInt";
        public const string TakeQuest = "Admins/TakeQuest";
        public const string TakeLootBox = "Admins/TakeLootBox";
        public const string TakeDailyQuests = "Admins/TakeDailyQuests";
    }

    /// <summary>
    /// The paths begin with AdsPlayer, not with the name of the group.
    /// </summary>
    public static class Ads
    {
        public const string GetNextTime = "AdsPlayer/GetNextTime";
        public const string WatchAd = "AdsPlayer/WatchAd";
        public const string ChangeAdsConsent = "AdsPlayer/ChangeAdsConsent";
    }

    public static class Analytic
    {
        public const string SendWeaponBattleInfo = "Analytic/SendWeaponBattleInfo";
    }

    public static class Auth
    {
        /// <summary>
        /// The constant is a verb, but the path ends in the noun Authorization.
        /// </summary>
        public const string Authorize = "Auth/Authorization";
        public const string GetUserInfo = "Auth/GetUserInfo";
        public const string CreateNew = "Auth/CreateNew";
    }

    public static class BattlePass
    {
        public const string GetProperties = "BattlePass/GetProperties";
        public const string TakeOrdinaryReward = "BattlePass/TakeOrdinaryReward";
        public const string TakePremiumReward = "BattlePass/TakePremiumReward";
        public const string TakeFreePoints = "BattlePass/TakeFreePoints";
    }

    public static class Battle
    {
        public const string SkipTrainingBattle = "Battle/SkipTrainingBattle";
        public const string CreateBattle = "Battle/CreateBattle";
        public const string StartBattle = "Battle/StartBattle";
        public const string JoinBattle = "Battle/JoinBattle";
        public const string FinishBattle = "Battle/FinishBattle";
        public const string SendCollectedPoints = "Battle/SendCollectedPoints";
    }

    /// <summary>
    /// Shares the prefix Battle with the Battle group, so a new path in either one must not collide
    /// with a path in the other.
    /// </summary>
    public static class Statistic
    {
        public const string GetItems = "Battle/GetItems";
        public const string UpdateStatistic = "Battle/UpdateStatistic";
    }

    public static class Catalogs
    {
        public const string GetAll = "Catalogs/GetAll";
        public const string GetHash = "Catalogs/GetHash";
        public const string GetZip = "Catalogs/GetZip";
        public const string ReloadAllCatalogsFromDatabase = "Catalogs/ReloadAllCatalogsFromDatabase";
    }

    /// <summary>
    /// Gathers routes without a common prefix: the time is a single segment, and the nick change
    /// lies under Nicks.
    /// </summary>
    public static class Core
    {
        public const string GetServerTime = "Time";
        public const string ChangeNick = "Nicks/ChangeNick";
    }

    /// <summary>
    /// The prefix is the singular Friend, and the reading routes are split into further segments,
    /// so GetFatAll becomes Friend/Get/Fat/All.
    /// </summary>
    public static class Friends
    {
        public const string Act = "Friend/Act";
        public const string GetAll = "Friend/Get/All";
        public const string GetFatAll = "Friend/Get/Fat/All";
        public const string GetFatAlone = "Friend/Get/Fat/Alone";
    }

    public static class LootBoxes
    {
        public const string Open = "LootBoxes/Open";
        public const string GetAll = "LootBoxes/GetAll";
    }

    public static class Offers
    {
        /// <summary>
        /// The path says Profile where the constant says User.
        /// </summary>
        public const string GetUserOffers = "Offers/GetProfileOffers";
    }

    public static class Offerwall
    {
        public const string GetTasks = "Offerwall/GetTasks";
        public const string Take = "Offerwall/Take";
    }

    public static class Promo
    {
        /// <summary>
        /// The path ends in plain Get, unlike the constant.
        /// </summary>
        public const string GetPromo = "Promo/Get";
    }

    public static class Purchases
    {
        public const string InnerBuy = "Purchases/InnerBuy";
        /// <summary>
        /// The path drops the last word of the constant and ends in GetAllBillings.
        /// </summary>
        public const string GetAllBillingsPurchases = "Purchases/GetAllBillings";
    }

    public static class Quests
    {
        /// <summary>
        /// Asks for GetRelations; the path Quests/GetAll isn't defined here.
        /// </summary>
        public const string GetAll = "Quests/GetRelations";
        public const string TakeQuestReward = "Quests/TakeQuestReward";
        public const string SimpleAction = "Quests/SimpleAction";
        public const string UpdateDaily = "Quests/UpdateDaily";
        public const string SetValDaily = "Quests/SetValDaily";

        /// <summary>
        /// Nested under Quests for callers only: its paths start with Contract and contain no
        /// Quests segment.
        /// </summary>
        public static class ContractInfo
        {
            public const string GetInfo = "Contract/GetInfo";
            public const string TakeReward = "Contract/TakeReward";
        }
    }

    public static class Reward
    {
        public const string DoubleRewardForBattle = "Reward/DoubleRewardForBattle";
        public const string DoubleRewardForLevelUp = "Reward/DoubleRewardForLevelUp";
    }

    public static class Store
    {
        public const string GetBalance = "Store/GetBalance";
        public const string Buy = "Store/Buy";
    }

    public static class Users
    {
        public const string AcceptPrivacyPolicy = "Users/AcceptPrivacyPolicy";
        /// <summary>
        /// Named for one profile, but the path is GetAllUserInfo.
        /// </summary>
        public const string GetUserProfile = "Users/GetAllUserInfo";
    }

    /// <summary>
    /// Groups the routes for items and loadout. Ammo itself is in none of the paths:
    /// Ammo.Armor.Upgrade is Armor/Upgrade. It is also the name of a namespace, Halcyon.Ammo, but
    /// inside RoutePath the plain name means this class.
    /// </summary>
    public static class Ammo
    {
        public static class Armor
        {
            public const string Upgrade = "Armor/Upgrade";
            public const string GetProperties = "Armor/GetProperties";
        }

        public static class Character
        {
            public const string GetProperties = "Character/GetProperties";
            /// <summary>
            /// The path is BuyWithSkins, while Device.Buy below ends in plain Buy.
            /// </summary>
            public const string Buy = "Character/BuyWithSkins";
        }

        public static class Consumable
        {
            /// <summary>
            /// Extends the path of GetAll by the lower-case segment type, so a comparison by prefix
            /// would take this route for GetAll as well.
            /// </summary>
            public const string GetAllType = "Consumable/GetProperties/type";
            public const string GetAll = "Consumable/GetProperties";
            public const string BuySome = "Consumable/BuySome";
            public const string Spending = "Consumable/Spending";
        }

        public static class Device
        {
            public const string GetProperties = "Device/GetProperties";
            public const string Buy = "Device/Buy";
            public const string Equip = "Device/Equip";
            /// <summary>
            /// Continues the path of Equip with a further segment; tell the two apart by the whole
            /// path, not by its start.
            /// </summary>
            public const string EquipGroup = "Device/Equip/Group";
            /// <summary>
            /// The path spells Unequip with a small e, unlike the constant, which matters wherever
            /// paths are compared by case.
            /// </summary>
            public const string UnEquip = "Device/Unequip";
        }

        public static class Equipment
        {
            public const string GetProperties = "Equipment/GetProperties";
            public const string EquipSlot = "Equipment/EquipSlot";
        }

        public static class Shards
        {
            public const string GetProperties = "Shards/GetProperties";
            public const string GetUniversalProperties = "Shards/GetUniversalProperties";
        }

        public static class Weapon
        {
            public const string Upgrade = "Weapon/Upgrade";
            public const string GetProperties = "Weapon/GetProperties";
        }
    }
}
