namespace Rooms;

/// <summary>
/// A player in a room. Actor numbers count from 1 in each room and are never reused; 0 means no player.
/// </summary>
public sealed class RoomPlayer
{
    private readonly RoomClient _client;
    internal readonly SharedTable Table = new();

    /// <summary>
    /// How many messages this player may make the local one send. Without it he could ask until the server puts the
    /// one who answers out.
    /// </summary>
    internal readonly Allowance Answers = new(burst: 400, perSecond: 50);

    /// <summary>
    /// How many room objects this player may have the local one build: a full room at once, then a few a second.
    /// </summary>
    internal readonly Allowance RoomObjects = new(burst: 128, perSecond: 4);

    internal RoomPlayer(RoomClient client) => _client = client;

    public int ActorNumber { get; internal set; }
    public string UserId { get; internal set; } = "";
    public string Name { get; internal set; } = "";
    public IReadOnlyDictionary<string, object> Properties => Table.Values;
    public bool IsLocal => this == _client.LocalPlayer;
    public bool IsMaster => ActorNumber != 0 && ActorNumber == _client.MasterNumber;

    public override string ToString() => $"{ActorNumber} \"{Name}\"";
}
