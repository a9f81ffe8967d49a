/*
 * Shared shape of Weapon and Armor: an item with its upgrade levels.
 */
namespace Halcyon.Ammo;

public interface IUpgradableItemModel<TLevel>
{
    List<TLevel> Levels { get; set; }
}
