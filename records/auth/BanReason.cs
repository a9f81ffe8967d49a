/*
 * Says why a user is banned; an unset value is None.
 */
namespace Halcyon.Auth;

public enum BanReason : byte
{
    None = 0,
    Offence = 1,
}
