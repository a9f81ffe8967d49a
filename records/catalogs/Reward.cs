namespace Halcyon.Catalogs
{
    /// <summary>A reward; with a <see cref="LootType"/>, a loot box.</summary>
    public class Reward : CatalogModel, IEntity
    {
        public RewardType Type { get; set; }
        public LootBoxType? LootType { get; set; }
        public List<RewardItem> RewardItems { get; set; }
    }
}

namespace Halcyon.Rewards
{
    public enum RewardType : byte
    {
        Classic = 1,
        LootBox = 2,
    }
}
