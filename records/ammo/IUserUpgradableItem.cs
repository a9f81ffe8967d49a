/*
 * Adds an upgrade level to an owned item, so that UserArmor here and UserWeapon can be raised by
 * the same code.
 */
namespace Halcyon.Ammo;

public interface IUserUpgradableItem : IUserItem
{
    byte Level { get; set; }
}

public class UserArmor : UserEntity, IEntity, IPropertySourceResponse, IUserUpgradableItem
{
    public short ArmorId { get; set; }
    public byte Level { get; set; }

    [NotMapped]
    public PropertySource Source { get; set; }

    /// <summary>
    /// Reads and writes ArmorId, so no second id is stored.
    /// </summary>
    short IUserItem.ItemId
    {
        get => ArmorId;
        set => ArmorId = value;
    }
}
