namespace Grimwall;

/// <summary>The settings of a room that is to be created.</summary>
public record struct RoomData(long Id, string MapName, int MaxPlayers, string Password = "", string roomName = "");
