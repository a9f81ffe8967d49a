namespace Rooms;

/// <summary>A message's type, its first byte. The next two bytes are the sender's number, set by the server.</summary>
enum Message : byte
{
    Time,
    Create,
    Join,
    Leave,
    RoomList,
    Joined,
    CreateFailed,
    JoinFailed,
    PlayerJoined,
    PlayerLeft,
    Properties,
    Add,
    Flags,
    Name,
    Master,
    Instantiate,
    Refused,
    Destroy,
    Call,
    Event,
    State,
}

/// <summary>The list of rooms is too long for one message: it comes in pieces, and later its changes do.</summary>
enum RoomListPiece : byte
{
    First,
    Further,
    End,
    Change,
}

public static class Limits
{
    public const int MessageBytes = 64 * 1024;
    public const int Datagram = 1000; // arrives in one piece, whatever the way
    public const int StateBytes = Datagram - 50;
    public const int Text = 256;
    public const float Coordinate = 10_000; // metres from the origin, far beyond any map
    public const int Properties = 64;
    public const int Elements = 16 * 1024;
    public const int Nesting = 4;
    public const int SilenceMilliseconds = 10_000;
    public const int RoomViews = 999; // ids of the room's objects; a player's follow from actor x 1000
}

public sealed class BadMessageException(string what) : Exception(what);
