namespace Halcyon.Users
{
    /// <summary>One player level, and how hard the bots are for a player of it.</summary>
    public class ProgressLevel : CatalogModel, IEntity
    {
        public byte Number { get; set; }
        /// <summary>How far a room's level may be from the player's.</summary>
        public byte RoomLevelThreshold { get; set; }
        /// <summary>Total experience at which the level begins.</summary>
        public int Experience { get; set; }
        public int Hp { get; set; }
        public short RewardId { get; set; }
        public float BotToPlayerDamageMod { get; set; }
        public float BotRunMod { get; set; }
        public float SpreadMissReduce { get; set; }
        public float BotTimeToMiss { get; set; }
    }

    public class UserBase
    {
        public int Exp { get; set; }
        public byte Level { get; set; }
        public string Name { get; set; }
        public int SoftCurrencyCount { get; set; }
        public int HardCurrencyCount { get; set; }
        public bool IsChangedName { get; set; }
        public int MatchPoints { get; set; }
        public int WinBattlesCount { get; set; }
        public int FailBattlesCount { get; set; }
        public int TotalBattlesCount { get; set; }
        public bool AdsConsent { get; set; }
        /// <summary>Counts the sessions.</summary>
        public int EnterNumber { get; set; }
        public bool PrivacyPolicyAccepted { get; set; }
        public byte GuidelineStep { get; set; }
        public DateTime CreationDate { get; set; }
        public DateTime LastEventTime { get; set; }
        public DateTime LastAdWatched { get; set; }
        public DateTime? LastBattlePassPurchaseTime { get; set; }
        public int BattlePassPoints { get; set; }
        public DateTime LastFreeBattlePassPointsReceivingTime { get; set; }
        public int WinIn10Matches { get; set; }
        public int RecordForInsanity { get; set; }
        public DateTime LastEnter { get; set; }
    }

    /// <summary>The player's profile as the server holds it.</summary>
    public class User : UserBase, IEntity;

    /// <summary>The profile after a change, and what changed.</summary>
    public class ChangesProfileResponse
    {
        public User User { get; set; }
        public int Total { get; set; }
        /// <summary>All current offers, changed or not.</summary>
        public List<UserOffer> OffersChanged { get; set; } = [];
        public List<CurrencyChanged> CurrencyChanges { get; set; } = [];
        public List<ProgressChanged> ProgressChanges { get; set; } = [];
        public List<MatchPointsChanged> MatchPointsChanges { get; set; } = [];
        public List<UserArmor> ArmorRelations { get; set; } = [];
        public List<UserDevice> DeviceRelations { get; set; } = [];
        /// <summary>Counts to add.</summary>
        public List<UserConsumable> ConsumableRelations { get; set; } = [];
        public List<UserWeapon> WeaponRelations { get; set; } = [];
        public List<UserCharacter> CharacterRelations { get; set; } = [];
        public List<UserCharacterStatistic> CharacterStatistics { get; set; } = [];
        public UserEquipment? EquipmentRelations { get; set; }
        public List<UserQuest> QuestRelations { get; set; } = [];
        public UserContractInfo? ContractInfo { get; set; }
        /// <summary>New counts.</summary>
        public List<UserLootBox> LootBoxes { get; set; } = [];
        /// <summary>New counts.</summary>
        public List<UserShard> UserShards { get; set; } = [];
        public List<UserUniversalShard> UserUniversalShards { get; set; } = [];
    }
}

namespace Cobalt.Battles
{
    public class FinishBattleResponse
    {
        public ChangesProfileResponse ChangesProfile { get; set; }
        public BattleRewardResponse BattleReward { get; set; }
    }

    public enum PlayerBattleState : byte { Pending = 0, Complete = 1, Canceled = 2 }

    /// <summary>One player in one battle.</summary>
    public class UserBattleInfo : UserEntity, IEntity
    {
        public long BattleId { get; set; }
        public BattleInfo Battle { get; set; }
        public PlayerBattleState State { get; set; }
        public BattleResult Result { get; set; }
        public bool IsRewardMultiplied { get; set; }
        public byte Place { get; set; }
        public float Part { get; set; }
        public bool IsDoubleReward { get; set; }
        public int HardCurrencyReward { get; set; }
        public int SoftCurrencyReward { get; set; }
        public int Exp { get; set; }
    }
}

namespace Halcyon.Promo
{
    public enum PromoStatus : byte { Verified = 1, AlreadyUsed = 2, NotFound = 3, Overdue = 4 }

    public class PromoResponse
    {
        /// <summary>The code's gift, when it was verified.</summary>
        public ChangesProfileResponse? ProfileResponse { get; set; }
        public PromoStatus Status { get; set; }
    }
}
