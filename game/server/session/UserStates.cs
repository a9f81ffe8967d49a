/*
 * Lists a player's states as single bytes with explicit, non-contiguous values.
 */
namespace Grimwall.Scripts.SessionsCorvid;

public enum UserStates : byte
{
    Unknown = 0,
    Garage = 1,
    Battle = 10,
    PauseOn = 150,
    PauseOff = 151,
}
