/*
 * Checks which open rooms a player of level 12 is offered. Open lets a separate client create each
 * room on a shared in-memory hub, then the game's own client connects to that hub and RoomFilter
 * picks from the rooms it sees there.
 */
using Tests.Data;
using Xunit;

public sealed class RoomFilterTests : IDisposable
{
    private readonly Hub _hub = new(Records.RoomProperties.Room, Records.RoomProperties.Player, () => 1);

    public RoomFilterTests()
    {
        Tasks.Enter();
        GameData.Fill(new() { Level = 12 });
    }

    /// <summary>
    /// The client is static, so its connection would otherwise reach into the next test.
    /// </summary>
    public void Dispose() => Network.Client.Disconnect();

    private void Open(string name, BattleModeType mode, int level, bool hidden = false, byte places = 10)
    {
        var owner = new RoomClient(Records.RoomProperties.Room, Records.RoomProperties.Player);
        owner.Connect(_hub, "1");
        // The connection has to be worked through before a room can be asked for, and the pump at
        // the end does the same for the room.
        owner.Pump();
        owner.CreateRoom(
            name,
            new()
            {
                MaxPlayers = places,
                Properties = new()
                {
                    [PhotonKeys.ROOM_MODE] = (short)mode,
                    [PhotonKeys.ROOM_LEVEL] = (byte)level,
                    [PhotonKeys.ROOM_IS_INVISIBLE] = hidden,
                },
                LobbyProperties = [PhotonKeys.ROOM_MODE, PhotonKeys.ROOM_LEVEL, PhotonKeys.ROOM_IS_INVISIBLE],
            }
        );
        owner.Pump();
    }

    [Theory]
    [InlineData(BattleModeType.TeamClassic, "fits")]
    [InlineData(BattleModeType.Mayhem, "mayhem")]
    [InlineData(BattleModeType.Undefined, "alone fits mayhem")]
    public void OnlyFittingRoomsAreJoined(BattleModeType wanted, string expected)
    {
        // The threshold itself still fits and one level more doesn't. The room with a single place
        // is filled by its owner, and an undefined mode accepts the rooms of each mode here.
        int threshold = RoomFilter.LevelThreshold;
        Open("fits", BattleModeType.TeamClassic, 12 + threshold);
        Open("strong", BattleModeType.TeamClassic, 12 + threshold + 1);
        Open("hidden", BattleModeType.TeamClassic, 12, hidden: true);
        Open("full", BattleModeType.TeamClassic, 12, places: 1);
        Open("mayhem", BattleModeType.Mayhem, 12);
        Open("alone", BattleModeType.Test, 12);
        Network.Client.Connect(_hub, "1");
        Network.Client.Pump();
        Assert.Equal(expected, string.Join(' ', RoomFilter.FilterRooms(wanted).Select(room => room.Name).Order()));
    }
}
