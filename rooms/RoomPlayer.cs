namespace Rooms;

/// <summary>
/// A player in a room. Actor numbers count from 1 in each room and are never reused; 0 means no player.
/// </summary>
public sealed class RoomPlayer
{
    private readonly RoomClient _client;
    internal readonly SharedTable Table = new();

    /// <summary>
    /// How many calls, events and changes of this player the game handles. A master with nine bots sends 10 a second;
    /// 200 come at once to who has just loaded the map.
    /// </summary>
    internal readonly Allowance Calls = new(burst: 1000, perSecond: 100);

    /// <summary>How many objects this player may have the game build: a full room at once, then a few a second.</summary>
    internal readonly Allowance Objects = new(burst: 128, perSecond: 4);

    /// <summary>
    /// How many bytes of answers this player may ask the local one for. Without a limit the local player would flood the
    /// server with them, and be put out.
    /// </summary>
    internal readonly Allowance Answers = new(burst: 30_000, perSecond: 3000);

    internal RoomPlayer(RoomClient client) => _client = client;

    /// <summary>
    /// Leaves a newcomer 200 calls and 24 objects for his first moments. With whole allowances he could freeze a game for
    /// as long as he likes, by leaving and coming again.
    /// </summary>
    internal void StartWithLittle(double now)
    {
        Calls.TrySpend(800, now);
        Objects.TrySpend(104, now);
    }

    public int ActorNumber { get; internal set; }
    public string UserId { get; internal set; } = "";
    public string Name { get; internal set; } = "";
    public IReadOnlyDictionary<string, object> Properties => Table.Values;
    public bool IsLocal => this == _client.LocalPlayer;
    public bool IsMaster => ActorNumber != 0 && ActorNumber == _client.MasterNumber;

    public override string ToString() => $"{ActorNumber} \"{Name}\"";
}
