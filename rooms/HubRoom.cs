namespace Rooms;

sealed class HubRoom
{
    public required string Version;
    public required string Name;
    public required Dictionary<string, object> Properties;
    public required string[] LobbyProperties;
    public required bool IsVisible;
    public required bool IsOpen;
    public required bool PublishUserIds;
    public required byte MaxPlayers;
    public int LastActor;
    public int LastRoomView;
    public Guest Master = null!;
    public readonly List<Guest> Guests = []; // in actor order
    public readonly MessageWriter States = new(); // waiting for the next round
    public readonly OrderedDictionary<int, HubObject> Objects = []; // in the order of their making

    /// <summary>
    /// How often the room lets somebody in. Its members greet every newcomer out of their own allowance.
    /// </summary>
    public Allowance Admissions => field ??= new(burst: MaxPlayers, perSecond: 1);

    public Guest? Find(int actor) => Guests.Find(guest => guest.Actor == actor);

    public bool Drives(Guest guest, int view) =>
        Objects.ContainsKey(view) && (view <= Limits.RoomViews ? guest == Master : view / 1000 == guest.Actor);
}
