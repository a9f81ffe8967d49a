/*
 * Adds an optional item id and a count to the item type.
 */
namespace Halcyon.Rewards;

public interface IReward : IItemTypeOwner
{
    short? ItemId { get; set; }
    int Count { get; set; }
}
