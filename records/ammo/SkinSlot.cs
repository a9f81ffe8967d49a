/*
 * Names where a skin goes; an unset value is Undefined.
 */
namespace Halcyon.Ammo;

public enum SkinSlot : byte
{
    Undefined = 0,
    Head = 1,
    Body = 2,
}
