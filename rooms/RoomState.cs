/*
 * Names the stages of a connection; Disconnected is 0, so an unset field starts there.
 */
namespace Rooms;

public enum RoomState
{
    Disconnected,
    Connecting,
    InLobby,
    Entering,
    InRoom,
    Leaving,
}
