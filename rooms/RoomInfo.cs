namespace Rooms;

/// <summary>A room's public state, for both the lobby's list and the joined room.</summary>
public sealed class RoomInfo
{
    internal readonly SharedTable Table = new();

    public string Name { get; internal set; } = "";
    public int PlayerCount { get; internal set; }
    public int MaxPlayers { get; internal set; }
    public bool IsVisible { get; internal set; }
    public bool IsOpen { get; internal set; }
    public IReadOnlyDictionary<string, object> Properties => Table.Values;
}
