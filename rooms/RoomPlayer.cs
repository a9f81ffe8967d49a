namespace Rooms;

/// <summary>A player in a room. Actor numbers count from 1 in each room and are never reused; 0 means no player.</summary>
public sealed class RoomPlayer
{
    private readonly RoomClient _client;
    internal readonly SharedTable Table = new();

    internal RoomPlayer(RoomClient client) => _client = client;

    public int ActorNumber { get; internal set; }
    public string UserId { get; internal set; } = "";
    public string Name { get; internal set; } = "";
    public IReadOnlyDictionary<string, object> Properties => Table.Values;
    public bool IsLocal => this == _client.LocalPlayer;
    public bool IsMaster => ActorNumber != 0 && ActorNumber == _client.MasterNumber;

    public override string ToString() => $"{ActorNumber} \"{Name}\"";
}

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

public sealed record RoomOptions
{
    public bool IsVisible { get; init; } = true;
    public bool IsOpen { get; init; } = true;
    public byte MaxPlayers { get; init; } = 10;
    public bool PublishUserIds { get; init; } = true;
    public Dictionary<string, object> Properties { get; init; } = [];
    public string[] LobbyProperties { get; init; } = [];
}

/// <summary>
/// Properties that any client writes and the server puts in order. A local write shows at once
/// and overrides the server's value until the server confirms or refuses it.
/// </summary>
sealed class SharedTable
{
    private readonly Dictionary<string, object> _confirmed = [];
    private readonly Queue<(Dictionary<string, object> Changes, bool Adds)> _pending = [];

    public Dictionary<string, object> Values { get; } = [];

    public void Reset(Dictionary<string, object> values)
    {
        _pending.Clear();
        _confirmed.Clear();
        Values.Clear();
        foreach ((string key, object value) in values) _confirmed[key] = Values[key] = value;
    }

    public void Write(Dictionary<string, object> changes, bool adds = false)
    {
        _pending.Enqueue((changes, adds));
        foreach (string key in changes.Keys) Show(key);
    }

    /// <summary>What the server says. Its answer to an own write that it refuses is empty, and the write is undone.</summary>
    public void Confirm(Dictionary<string, object> changes, bool own)
    {
        IEnumerable<string> touched = changes.Keys;
        if (own && _pending.TryDequeue(out var write)) touched = touched.Union(write.Changes.Keys);
        foreach ((string key, object value) in changes) _confirmed[key] = value;
        foreach (string key in touched) Show(key);
    }

    private void Show(string key)
    {
        _confirmed.TryGetValue(key, out object? value);
        foreach (var (changes, adds) in _pending)
        {
            if (changes.TryGetValue(key, out object? change)) value = adds ? (value as int? ?? 0) + (int)change : change;
        }
        if (value == null) Values.Remove(key);
        else Values[key] = value;
    }
}
