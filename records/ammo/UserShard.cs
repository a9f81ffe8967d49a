/*
 * Counts a player's shards per item; ItemId is read together with ItemType, which tells the kind
 * of item.
 */
namespace Halcyon.Ammo;

/// <summary>Shards held for one item.</summary>
public class UserShard : UserEntity, IEntity, IPropertySourceResponse
{
    public short ItemId { get; set; }
    public ItemType ItemType { get; set; }
    public short Count { get; set; }

    [NotMapped]
    public PropertySource Source { get; set; }
}
