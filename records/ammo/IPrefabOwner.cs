/*
 * Lets code handle the prefab of a Weapon, Device or Armor alike.
 */
namespace Halcyon.Ammo;

public interface IPrefabOwner
{
    string Prefab { get; set; }
}
