namespace Halcyon.Catalogs;

/// <summary>One reward on the survival mode's track of the day.</summary>
public class InsanityReward : CatalogModel, IReward, IEntity
{
    public short? ItemId { get; set; }
    public ItemType RewardType { get; set; }
    public int Count { get; set; }
    public short? RewardId { get; set; }

    /// <summary>The day's points from which it is earned.</summary>
    public int Points { get; set; }

    [JsonIgnore]
    public override string Name => $"reward_{Id}";
    ItemType IItemTypeOwner.ItemType => RewardType;
}
