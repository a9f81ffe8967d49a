/*
 * Records that a player owns a character; through IUserItem, ItemId reads and writes CharacterId.
 */
namespace Halcyon.Ammo;

public class UserCharacter : UserEntity, IEntity, IPropertySourceResponse, IUserItem
{
    public short CharacterId { get; set; }

    [NotMapped]
    public PropertySource Source { get; set; }

    short IUserItem.ItemId
    {
        get => CharacterId;
        set => CharacterId = value;
    }
}
