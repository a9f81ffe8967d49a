namespace Halcyon.Quests
{
    public enum QuestType : byte
    {
        Daily = 0,
        Main = 1,
        Loot = 3,
    }

    public enum QuestState : byte
    {
        Start = 0,

        /// <summary>The target is reached, the reward not taken.</summary>
        Finish = 2,
        Rewarded = 3,

        /// <summary>Waits to start again.</summary>
        Sleep = 5,
    }

    /// <summary>The shortcut that a quest offers.</summary>
    public enum QuestQuickButtonType : byte
    {
        Undefined = 0,
        Battle = 1,
        Arsenal = 2,
        Operators = 3,
        RateGame = 4,
        WatchAd = 5,
        VKontakte = 6,
        Facebook = 7,
    }

    public enum ContractState : byte
    {
        /// <summary>The current prize waits for the next completed quest.</summary>
        WaitQuest = 1,

        /// <summary>The current prize can be taken.</summary>
        WaitForTap = 2,
    }

    public enum ContractProgressState : byte
    {
        Close = 0,
        WaitForTap = 1,
        FullCompletely = 2,
    }

    public class Quest : CatalogModel, IEntity
    {
        public QuestType Type { get; set; }
        public string Icon { get; set; }
        public string TitleLocalizationKey { get; set; }
        public string DescriptionLocalizationKey { get; set; }
        public int MinEnableLevel { get; set; }
        public int MaxEnableLevel { get; set; }
        public int Target { get; set; }
        public QuestTargetType TargetType { get; set; }

        /// <summary>Older form of <see cref="QuestBlockId"/>.</summary>
        public int? Slot { get; set; }
        public short QuestBlockId { get; set; }
        public bool IsSingleMatch { get; set; }
        public QuestQuickButtonType QuickButtonType { get; set; }
        public short? NextQuestId { get; set; }
        public short? RewardId { get; set; }
        public TimeSpan? RestartTime { get; set; }
    }

    /// <summary>The player's progress in one quest.</summary>
    public class UserQuest : UserEntity, IPropertySourceResponse, IEntity, IUserItem
    {
        public short QuestId { get; set; }
        public int Progress { get; set; }
        public QuestState State { get; set; }

        [NotMapped]
        public PropertySource Source { get; set; }
        public DateTime StartTime { get; set; }
        public DateTime? FinishTime { get; set; }
        public DateTime? RewardedTime { get; set; }

        short IUserItem.ItemId
        {
            get => QuestId;
            set => QuestId = value;
        }
    }

    /// <summary>Older form of <see cref="UserQuest"/>.</summary>
    public class UserQuestOld : UserEntity, IPropertySourceResponse, IEntity, IUserItem
    {
        public int Progress { get; set; }
        public QuestState State { get; set; }

        [NotMapped]
        public PropertySource Source { get; set; }
        public DateTime StartTime { get; set; }
        public DateTime? FinishTime { get; set; }
        public DateTime? RewardedTime { get; set; }
        public short QuestId { get; set; }
        public short? BlockId { get; set; }

        short IUserItem.ItemId
        {
            get => QuestId;
            set => QuestId = value;
        }
    }

    /// <summary>The player's progress in the chain of contract prizes.</summary>
    public class UserContractInfo : UserEntity, IEntity, IPropertySourceResponse
    {
        [NotMapped]
        public PropertySource Source { get; set; }
        public ContractState State { get; set; }
        public short ContractProgressId { get; set; }
    }

    /// <summary>Older form of <see cref="UserContractInfo"/>.</summary>
    public class UserContractProgress : UserEntity, IEntity
    {
        public ContractProgressState State { get; set; }
        public short ContractProgressId { get; set; }
    }

    public class ContractProgressReward : IReward
    {
        public short? ItemId { get; set; }
        public ItemType RewardType { get; set; }
        public int Count { get; set; }

        ItemType IItemTypeOwner.ItemType => RewardType;
    }
}

namespace Halcyon.Catalogs
{
    /// <summary>One prize of the contract chain.</summary>
    public class ContractProgress : CatalogModel, IEntity
    {
        public int Number { get; set; }
        public short? RewardId { get; set; }
    }
}

namespace Cobalt.Catalogs
{
    public class QuestBlock : CatalogBase, IEntity
    {
        public byte MaxSlots { get; set; }
    }
}
