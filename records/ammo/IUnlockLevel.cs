/*
 * Common form of an unlock level; a byte, so 255 at most.
 */
namespace Halcyon.Ammo;

public interface IUnlockLevel
{
    byte UnlockLevel { get; set; }
}
