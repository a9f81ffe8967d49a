namespace Rooms;

/// <summary>The error codes for failing to create or join a room.</summary>
public static class RoomError
{
    public const short Full = 32765, Closed = 1, Gone = 2, NameTaken = 3, Refused = 4;
}
