/*
 * Lets callers read an item's type without knowing its class.
 */
namespace Halcyon.Rewards;

public interface IItemTypeOwner
{
    ItemType ItemType { get; }
}
