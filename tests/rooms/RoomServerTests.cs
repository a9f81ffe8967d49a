/*
 * Runs a RoomServer on a local UDP port and lets several clients meet there, to test what only
 * real sockets show: loss, delay, killed processes, floods and strangers. Each test adds its
 * clients through Connect and then waits in Until, which pumps them all until a condition holds.
 * BadLine can be put between client and server by connecting to its port instead of the server's.
 * AnotherPlayer is the part that runs in a child process, so that a test can kill a master without
 * a goodbye.
 */
using System.Collections.Concurrent;
using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using LiteNetLib;
using Xunit;

/// <summary>Rooms over real sockets.</summary>
public sealed class RoomServerTests : IDisposable
{
    private readonly int _port = FreePort.Next();
    private readonly RoomServer _server = new(Friend.RoomProperties, Friend.PlayerProperties)
    {
        PatienceMilliseconds = 5000,
    };
    /// <summary>
    /// Until pumps only the friends in this list, and Dispose disconnects them.
    /// </summary>
    private readonly List<Friend> _friends = [];

    /// <summary>
    /// xUnit makes a new instance for each test, so each one has its own server and port.
    /// </summary>
    public RoomServerTests() => _server.Start(_port);

    public void Dispose()
    {
        foreach (Friend friend in _friends)
            friend.Client.Disconnect();
        _server.Stop();
    }

    /// <summary>
    /// Without a port the friend talks to the server directly; a test passes the port of a BadLine
    /// to put that in between.
    /// </summary>
    private Friend Connect(string name, int? port = null)
    {
        Friend friend = Friend.Connect(name, port ?? _port);
        // This has to come before the wait, because a friend that isn't pumped never reaches the
        // lobby.
        _friends.Add(friend);
        Until(() => friend.Client.State == RoomState.InLobby);
        return friend;
    }

    /// <summary>
    /// The condition is checked before each pump and may run many times, so whatever it does
    /// besides checking is repeated. After 60 seconds the test fails instead of hanging.
    /// </summary>
    private void Until(Func<bool> condition)
    {
        var waited = Stopwatch.StartNew();
        while (!condition())
        {
            Assert.True(waited.Elapsed.TotalSeconds < 60, "it didn't happen in time");
            foreach (Friend friend in _friends)
                friend.Pump();
            Thread.Sleep(1);
        }
    }

    [Fact]
    public void NothingIsLostOnABadLine()
    {
        int linePort = FreePort.Next();
        using var line = new BadLine(linePort, _port);
        Friend ann = Connect("Ann", linePort),
            ben = Connect("Ben", linePort);
        ann.Client.CreateRoom("den", new RoomOptions());
        Until(() => ann.Client.InRoom && ben.Client.RoomList.Count == 1);
        ben.Client.JoinRoom("den");
        Until(() => ben.Client.InRoom && ann.Client.Others.Count == 1);
        // Forgets what was heard on the way in, so that the checks below see only what follows.
        ann.Take();
        ben.Take();

        View bot = ann.Client.InstantiateRoomObject("Bot", default, Quaternion.Identity)!;
        for (int i = 0; i < 100; i++)
        {
            bot.Call("Count", To.Others, i);
            ann.Client.AddToRoomProperty("KillCount", 1);
            ben.Client.AddToRoomProperty("KillCount", 1);
        }
        // This is called after the hundred counts, so once it has arrived they must all be there,
        // if the order is kept.
        bot.Call("Much", To.Others, new int[15_000]);
        ann.Moves = Vector3.One;
        Until(() =>
            ben.Heard.Any(heard => heard.StartsWith("Much"))
            && ann.Client.Room!.Properties["KillCount"].Equals(200)
            && ben.Seen.ContainsValue(Vector3.One)
        );
        // The sequences must be equal, so a lost, doubled or overtaken call fails here.
        Assert.Equal(
            Enumerable.Range(0, 100).Select(i => $"Count({i})1:Ann"),
            ben.Heard.Where(heard => heard.StartsWith("Count"))
        );
        Assert.Equal(200, ben.Client.Room!.Properties["KillCount"]);
        // One way takes 60 to 139 ms. A client that takes half the round trip for one way errs by
        // up to 40 ms, and two clients erring in opposite directions differ by 80 ms, just under
        // the limit.
        Until(() => Math.Abs(ann.Client.Time - ben.Client.Time) < 0.09); // no clock can tell two uneven ways apart
    }

    [Fact]
    public void ABattleOutlivesTheProcessOfItsMaster()
    {
        using Process other = OwnProcess.Start($"{nameof(AnotherPlayer)}.{nameof(AnotherPlayer.Plays)}", $"{_port}");
        Friend ben = Connect("Ben");
        Until(() => ben.Client.RoomList.Count == 1);
        ben.Client.JoinRoom("den");
        // 1 is the bot, which belongs to the room, and 1001 is the first object of player 1.
        // AnotherPlayer creates them.
        Until(() => ben.Seen.ContainsKey(1) && ben.Seen.ContainsKey(1001));
        Vector3 seen = ben.Seen[1];
        // A changed position proves that the other process is still sending, not just that its
        // objects were announced.
        Until(() => ben.Seen[1] != seen);
        ben.Client.FindView(1)!.Call("Greet", To.Owner, "there");
        Until(() => ben.Heard.Contains("Answer(there)1:Ann"));
        // The process gets no chance to say goodbye, so the server must notice the silence by
        // itself.
        other.Kill();
        Until(() => ben.Client.IsMaster);
        Assert.Equal("left:Ann(master) -Player1001 master:Ben", string.Join(' ', ben.Heard.TakeLast(3)));
        // The player's object went with its owner, while the bot stays and now belongs to Ben.
        Assert.True(Assert.Single(ben.Client.Views).IsMine);
    }

    [Fact]
    public void ALongListOfRoomsArrives()
    {
        var options = new RoomOptions
        {
            Properties = { ["Map"] = new string('語', Limits.Text) },
            LobbyProperties = ["Map"],
        };
        // From 10 on the names are exactly Limits.Text characters long, and so is each map, which
        // makes the list about as large as 90 rooms can make it.
        for (int i = 0; i < 90; i++)
            Connect("Host").Client.CreateRoom(i + new string('語', Limits.Text - 2), options);
        Until(() => _friends.TrueForAll(host => host.Client.InRoom));
        Friend ann = Connect("Ann");
        // However much data the list takes, Ann hears of it once.
        Assert.Equal((90, "lobby list"), (ann.Client.RoomList.Count, ann.Take()));
    }

    [Fact]
    public void WhoStopsReadingIsDroppedAlone()
    {
        Friend ann = Connect("Ann");
        ann.Client.CreateRoom("den", new RoomOptions());
        Until(() => ann.Client.InRoom);

        // he pings, so he lives, but acknowledges nothing
        var sleeper = new NetManager(new EventBasedNetListener(), new DeafToData());
        sleeper.Start();
        // The sleeper has no RoomClient, so the test greets and joins for him by hand. He isn't in
        // _friends either; the library keeps his connection going on its own threads.
        NetPeer server = sleeper.Connect("127.0.0.1", _port, SocketLink.Hello("1", ""));
        Until(() => server.ConnectionState == ConnectionState.Connected);
        MessageWriter join = new MessageWriter().Start(Message.Join);
        join.Write("Eve");
        join.Write((byte)0);
        join.Write("den");
        server.Send(join.Written, DeliveryMethod.ReliableOrdered);
        Until(() => ann.Client.Others.Count == 1);
        Friend ben = Connect("Ben");
        ben.Client.JoinRoom("den");
        Until(() => ben.Client.InRoom);

        // What Eve doesn't acknowledge piles up at the server until it drops him. Others then
        // falls from two to one.
        Until(() =>
        {
            ann.Client.RaiseEvent(1, new object[] { new int[150] });
            Thread.Sleep(20);
            return ann.Client.Others.Count < 2;
        });
        sleeper.Stop();
        ben.Client.SetName("Benjamin");
        // The count alone doesn't tell who was dropped, so a new name has to travel from Ben to
        // Ann. The wait also ends when either is out of the room, and the next check then fails
        // without waiting out the minute.
        Until(() => !ben.Client.InRoom || !ann.Client.InRoom || ann.Client.Others is [{ Name: "Benjamin" }]);
        Assert.True(ann.Client.InRoom && ben.Client.InRoom);
    }

    /// <summary>Three connections of one program send as much as they can to somebody on a bad line.</summary>
    [Fact]
    public void AFloodCostsItsSendersTheConnection()
    {
        int linePort = FreePort.Next();
        using var line = new BadLine(linePort, _port);
        Friend ann = Connect("Ann");
        ann.Client.CreateRoom("den", new RoomOptions());
        Until(() => ann.Client.InRoom);
        Friend ben = Connect("Ben", linePort);
        Friend[] flood = [Connect("Eve"), Connect("Eve"), Connect("Eve")];
        foreach (Friend member in (Friend[])[ben, .. flood])
            member.Client.JoinRoom("den");
        Until(() => ann.Client.Others.Count == 4 && ben.Client.Others.Count == 4);

        Until(() =>
        {
            // A sender stops as soon as it notices that it is out of the room; the wait ends when
            // all three are.
            foreach (Friend eve in flood)
                for (int i = 0; i < 50 && eve.Client.InRoom; i++)
                    eve.Client.RaiseEvent(1, new object[] { new int[10] });
            return !Array.Exists(flood, eve => eve.Client.InRoom);
        });
        // Ben has the bad line and was the one being flooded, yet he must still be there to hear
        // this.
        ann.Client.RaiseEvent(2, new object[] { "still there?" });
        Until(() => ben.Heard.Contains("event2:still there?:Ann"));
        Assert.Equal((1, 1), (ann.Client.Others.Count, ben.Client.Others.Count));
    }

    /// <summary>Loses every incoming packet of the library's reliable channels, also merged ones.</summary>
    private sealed class DeafToData() : LiteNetLib.Layers.PacketLayerBase(0)
    {
        private const int Channeled = 1;
        private const int SmallestMerged = 20;

        public override void ProcessInboundPacket(ref IPEndPoint from, ref byte[] data, ref int length)
        {
            // The low five bits of the first byte hold the library's packet type. A merged packet
            // can hide channeled ones, so everything over 20 bytes goes too, while pings and pongs
            // are shorter and pass. A length of 0 discards the packet.
            if ((data[0] & 0x1F) == Channeled || length > SmallestMerged)
                length = 0;
        }

        public override void ProcessOutBoundPacket(
            ref IPEndPoint to,
            ref byte[] data,
            ref int offset,
            ref int length
        ) { }
    }

    [Fact]
    public void StrangersAreTurnedAway()
    {
        Friend ann = Connect("Ann");
        ann.Client.CreateRoom("den", new RoomOptions());
        Until(() => ann.Client.InRoom);
        ann.Take();
        using var stranger = new UdpClient();
        var random = new Random(3);
        for (int i = 0; i < 2000; i++)
        {
            var noise = new byte[random.Next(1, 600)];
            random.NextBytes(noise);
            // The first byte runs through 0 to 39, so each of these values comes 50 times,
            // whatever the random bytes are.
            noise[0] = (byte)(i % 40);
            stranger.Send(noise, noise.Length, "127.0.0.1", _port);
        }
        // Any value but the expected one will do, so that only the event can end the wait.
        var end = DisconnectReason.Timeout;
        var listener = new EventBasedNetListener();
        listener.PeerDisconnectedEvent += (_, info) => end = info.Reason;
        var foreigner = new NetManager(listener);
        foreigner.Start();
        // A plain text instead of what SocketLink.Hello makes has to be rejected.
        foreigner.Connect("127.0.0.1", _port, "hello");
        Until(() =>
        {
            // Until doesn't pump the foreigner, and without polling his event would never be
            // raised.
            foreigner.PollEvents();
            return end == DisconnectReason.ConnectionRejected;
        });
        foreigner.Stop();
        Assert.Equal(("", true), (ann.Take(), ann.Client.InRoom));

        // Dispose stops the server again, so Stop has to bear a second call.
        _server.Stop();
        Until(() => !ann.Client.Connected);
        ann.Pump();
        Assert.Equal("connection-lost disconnected", ann.Take());
    }

    /// <summary>
    /// Simulates a bad connection: drops one packet in twenty and delays each other one by 60 to 140 ms.
    /// </summary>
    private sealed class BadLine : IDisposable
    {
        private readonly UdpClient _front;
        /// <summary>
        /// Each client address gets a socket of its own, so the server sees separate clients and
        /// each answer finds its way back.
        /// </summary>
        private readonly ConcurrentDictionary<IPEndPoint, UdpClient> _backs = [];
        private readonly Random _random = new(1);

        public BadLine(int port, int serverPort)
        {
            _front = new UdpClient(new IPEndPoint(IPAddress.Loopback, port));
            // Nobody awaits this loop; it runs until Dispose closes the socket under it.
            _ = Carry(
                _front,
                (packet, from) =>
                {
                    UdpClient back = _backs.GetOrAdd(
                        from,
                        newcomer =>
                        {
                            var made = new UdpClient();
                            made.Connect(IPAddress.Loopback, serverPort);
                            _ = Carry(made, (answer, _) => _front.SendAsync(answer, answer.Length, from));
                            return made;
                        }
                    );
                    return back.SendAsync(packet, packet.Length);
                }
            );
        }

        private async Task Carry(UdpClient socket, Func<byte[], IPEndPoint, Task> deliver)
        {
            try
            {
                while (true)
                {
                    UdpReceiveResult packet = await socket.ReceiveAsync();
                    int way;
                    // Several loops run at once and Random isn't safe for that. A way of 0 stands
                    // for a lost packet.
                    lock (_random)
                        way = _random.Next(20) == 0 ? 0 : _random.Next(60, 140);
                    // The delay isn't awaited, so packets overtake each other: one given 60 ms
                    // passes one sent just before it with 139.
                    if (way > 0)
                        _ = Task.Delay(way).ContinueWith(_ => deliver(packet.Buffer, packet.RemoteEndPoint));
                }
            }
            catch (Exception end) when (end is ObjectDisposedException or SocketException) { }
        }

        public void Dispose()
        {
            _front.Dispose();
            foreach (UdpClient back in _backs.Values)
                back.Dispose();
        }
    }
}

/// <summary>A second player, run as a child process until it is killed.</summary>
public class AnotherPlayer
{
    [Fact(Explicit = true)]
    public void Plays()
    {
        // Without a task from OwnProcess nobody is waiting for this player, and there is nothing
        // to do.
        if (OwnProcess.Task is not { } port)
            return;
        Friend ann = Friend.Connect("Ann", int.Parse(port));
        // The limit ends the process even if the test that started it fails before the kill.
        for (var lived = Stopwatch.StartNew(); lived.Elapsed.TotalMinutes < 3; )
        {
            ann.Pump();
            if (ann.Client.State == RoomState.InLobby)
                ann.Client.CreateRoom("den", new RoomOptions());
            // The test looks for views 1 and 1001, which these two calls produce in a fresh room.
            if (ann.Client.InRoom && ann.Client.Views.Count == 0)
            {
                ann.Client.InstantiateRoomObject("Bot", default, Quaternion.Identity);
                ann.Client.Instantiate("Player", default, Quaternion.Identity);
            }
            ann.Moves.X++;
            // Remove takes the greeting out of the list, so each one is answered once.
            if (ann.Heard.Remove("Greet(there)1:Ben"))
                ann.Client.FindView(1)!.Call("Answer", To.Others, "there");
            Thread.Sleep(2);
        }
    }
}
