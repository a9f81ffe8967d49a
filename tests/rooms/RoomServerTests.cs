using System.Diagnostics;
using System.Numerics;
using Rooms;
using Xunit;

/// <summary>Rooms over real sockets.</summary>
public sealed class RoomServerTests : IDisposable
{
    private const int Port = 5598;
    private readonly RoomServer _server = new(Friend.RoomProperties, Friend.PlayerProperties);
    private readonly List<Friend> _friends = [];

    public RoomServerTests() => _server.Start(Port);

    public void Dispose()
    {
        foreach (Friend friend in _friends) friend.Client.Disconnect();
        _server.Stop();
    }

    private Friend Connect(string name, int port = Port)
    {
        var friend = new Friend(name);
        friend.Client.Port = port;
        friend.Client.Connect("1");
        _friends.Add(friend);
        return friend;
    }

    private void Until(Func<bool> condition, double seconds = 5)
    {
        var waited = Stopwatch.StartNew();
        while (!condition())
        {
            Assert.True(waited.Elapsed.TotalSeconds < seconds, "it didn't happen in time");
            foreach (Friend friend in _friends) friend.Pump();
            Thread.Sleep(1);
        }
    }

    [Fact]
    public void TwoMeet()
    {
        Friend ann = Connect("Ann"), ben = Connect("Ben");
        Until(() => ann.Client.State == RoomState.InLobby && ben.Client.State == RoomState.InLobby);
    }
}
