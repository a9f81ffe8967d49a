/*
 * Holds settings for a room; whatever an initialiser leaves out gives a visible, open one for 10
 * players.
 */
namespace Rooms;

public sealed record RoomOptions
{
    public bool IsVisible { get; init; } = true;
    public bool IsOpen { get; init; } = true;
    public byte MaxPlayers { get; init; } = 10;
    public bool PublishUserIds { get; init; } = true;
    public Dictionary<string, object> Properties { get; init; } = [];
    public string[] LobbyProperties { get; init; } = [];
}
