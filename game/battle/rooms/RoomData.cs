namespace Grimwall;

/// A room to be made.
public record struct RoomData(long Id, string MapName, int MaxPlayers, string Password = "", string roomName = "");
