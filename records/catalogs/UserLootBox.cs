namespace Halcyon.Rewards;

/// <summary>The loot boxes of one kind that the player holds.</summary>
public class UserLootBox : UserEntity, IEntity, IPropertySourceResponse, IUserItem
{
    public short RewardId { get; set; }
    public int Count { get; set; }

    [NotMapped]
    public PropertySource Source { get; set; }
    public short ItemId
    {
        get => RewardId;
        set => RewardId = value;
    }
}
