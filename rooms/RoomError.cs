namespace Rooms;

/// <summary>The error codes for failing to create or join a room.</summary>
public static class RoomError
{
    public const short Full = 32765;
    public const short Closed = 1;
    public const short Gone = 2;
    public const short NameTaken = 3;
    public const short Refused = 4;
}
