/*
 * Starts a room server as a child process, fills it with simulated players and prints delay,
 * throughput and processor load for each number of rooms. Measure creates the players and shares
 * them among five threads, which call Turn again and again; Turn polls the link, pumps the client
 * and brings the player into his room. Every state carries its time of sending, from which
 * ReadState gets the delay. Counting starts when Counts is set, and results are read only after
 * the threads have been joined.
 */
using System.Diagnostics;
using LiteNetLib;

/// <summary>
/// Load test of one room server in its own process: in rooms of ten, each player sends 20 states a second.
/// </summary>
static class RoomsBench
{
    private const int PerRoom = 10;
    private const int Threads = 5;
    /// <summary>
    /// Set before the threads start, because ManualLink.Open reads it on them.
    /// </summary>
    private static int _port;

    public static void Run(string[] args)
    {
        if (args is ["server", var port])
        {
            Serve(int.Parse(port));
            return;
        }
        int[] sizes = args.Length > 0 ? [.. args.Select(int.Parse)] : [1, 100, 200, 500];
        foreach (int rooms in sizes)
            Measure(rooms);
    }

    private static void Serve(int port)
    {
        var server = new RoomServer(RoomProperties.Room, RoomProperties.Player);
        server.Start(port);
        Console.WriteLine("ready");
        // Keeps the server running until a line comes or the input closes, so it also ends when
        // its parent is gone.
        Console.ReadLine();
        Console.WriteLine((int)Process.GetCurrentProcess().TotalProcessorTime.TotalMilliseconds);
    }

    private static void Measure(int rooms)
    {
        _port = new Uri(BattleBench.FreeAddress()).Port;
        ProcessStartInfo order = Own.Order("rooms", "server", _port.ToString());
        order.RedirectStandardInput = true;
        order.RedirectStandardOutput = true;
        using Process server = Process.Start(order)!;
        // Waits for "ready", so no client connects before the server has started.
        server.StandardOutput.ReadLine();
        var all = new Player[rooms * PerRoom];
        // Player 20 creates room2, and players 21 to 29 join it.
        for (int i = 0; i < all.Length; i++)
            all[i] = new Player($"room{i / PerRoom}", i % PerRoom == 0);

        // the first room is timed by a thread of its own; the others are there to keep the server busy
        bool over = false;
        Thread[] threads =
        [
            .. Enumerable
                .Range(0, Threads)
                .Select(number => new Thread(() =>
                {
                    // Thread 0 gets players 0 to 9 and the other four share the rest by remainder:
                    // player 13 leaves 1 and so belongs to thread 2.
                    Player[] mine =
                    [
                        .. all.Where(
                            (_, i) => i / PerRoom == 0 ? number == 0 : number > 0 && i % (Threads - 1) == number - 1
                        ),
                    ];
                    while (!Volatile.Read(ref over))
                    {
                        foreach (Player player in mine)
                            player.Turn();
                        // Leaves the core to others between rounds. The pause is part of the
                        // measured delay, as a message waits for the next Turn.
                        Thread.Sleep(1);
                    }
                })),
        ];
        foreach (Thread thread in threads)
            thread.Start();
        var wait = Stopwatch.StartNew();
        // After 30 seconds the measurement goes ahead even with rooms that aren't full; what is
        // missing then lowers the share that arrived.
        while (all.Any(player => player.Client.Players.Count < PerRoom) && wait.Elapsed.TotalSeconds < 30)
            Thread.Sleep(100);
        Thread.Sleep(1000);
        foreach (Player player in all)
            player.Counts = true;
        double processor = server.TotalProcessorTime.TotalSeconds;
        Thread.Sleep(4000);
        processor = server.TotalProcessorTime.TotalSeconds - processor;
        Volatile.Write(ref over, true);
        // Delays and Received are written without a lock, so the threads must have ended before
        // they are read.
        foreach (Thread thread in threads)
            thread.Join();
        // Only the first room's delays count, since its thread has just ten players to serve.
        double[] delays = [.. all[..PerRoom].SelectMany(player => player.Delays).Order()];
        long received = all.Sum(player => player.Received);
        server.Kill();
        server.WaitForExit();

        Console.WriteLine($"rooms.{rooms}.delay.median {Share(delays, 0.5):0.0} ms");
        Console.WriteLine($"rooms.{rooms}.delay.p99 {Share(delays, 0.99):0.0} ms");
        Console.WriteLine($"rooms.{rooms}.relayed {received / 4.0:0} messages/s");
        // Expected are 4 seconds of 20 states from each player to the 9 others: 7,200 messages for
        // one room.
        Console.WriteLine($"rooms.{rooms}.arrived {received / (4.0 * 20 * (PerRoom - 1) * all.Length) * 100:0} %");
        // Relative to one core, so 200 % means two cores were busy.
        Console.WriteLine($"rooms.{rooms}.processor {processor / 4 * 100:0} %");
    }

    /// <summary>
    /// Takes the value at that share of the sorted list, in milliseconds: of 7,200 delays, 0.99
    /// picks index 7,128. The share must be below 1. Without delays the result is NaN.
    /// </summary>
    private static double Share(double[] sorted, double share) =>
        sorted.Length == 0 ? double.NaN : sorted[(int)(sorted.Length * share)] * 1000;

    private sealed class Player : INetworkObject
    {
        public readonly RoomClient Client = new(RoomProperties.Room, RoomProperties.Player);
        public readonly List<double> Delays = [];
        public long Received;
        private readonly ManualLink _link = new();
        private readonly string _room;
        private readonly bool _first;
        /// <summary>
        /// Whether the player was in a room at the end of the last Turn, so that he is instantiated
        /// once on each entry.
        /// </summary>
        private bool _playing;
        private double _next;
        /// <summary>
        /// Set by the measuring thread and read by those that call Turn, hence volatile.
        /// </summary>
        public volatile bool Counts;

        public Player(string room, bool first)
        {
            _room = room;
            _first = first;
            // One object stands behind all views of this client, so the states of the other nine
            // all end up in its ReadState.
            Client.Create = view => view.Object = this;
        }

        public void Turn()
        {
            // Also connects again after a loss. It must come before the link's Turn, which needs
            // the manager that Open creates.
            if (Client.State == RoomState.Disconnected)
                Client.Connect(_link, "bench");
            _link.Turn();
            Client.Pump();
            if (Client.InRoom && !_playing)
                Client.Instantiate("Player", Vector3.Zero, Quaternion.Identity);
            _playing = Client.InRoom;
            if (Client.State != RoomState.InLobby || Now < _next)
                return;
            // Tries again every half second while still in the lobby, as a player may ask for a
            // room before its creator has made it.
            _next = Now + 0.5;
            if (_first)
                Client.CreateRoom(_room, new RoomOptions { IsVisible = false });
            else
                Client.JoinRoom(_room);
        }

        /// <summary>
        /// Senders and receivers share one process and thus one clock, so the difference of two
        /// values is a true delay.
        /// </summary>
        private static double Now => Stopwatch.GetTimestamp() / (double)Stopwatch.Frequency;

        public void WriteState(MessageWriter state)
        {
            // The time must come first, because ReadState reads only that; the rest just gives the
            // message its size.
            state.Write(Now);
            state.Write(Vector3.One);
            state.Write(Quaternion.Identity);
        }

        public void ReadState(MessageReader state, double time)
        {
            if (!Counts)
                return;
            Received++;
            Delays.Add(Now - state.ReadDouble());
        }

        public void OnCall(string name, object?[] arguments, RoomPlayer sender) { }

        public void Remove() { }
    }

    /// <summary>
    /// A link that is polled by hand, because thousands of players can't each have their own threads.
    /// </summary>
    private sealed class ManualLink : Link
    {
        private NetManager? _net;
        private NetPeer? _server;
        private long _last = Stopwatch.GetTimestamp();

        public override void Open(RoomClient client, string version, string userId)
        {
            var listener = new EventBasedNetListener();
            listener.NetworkReceiveEvent += (_, packet, _, method) => SocketLink.Unpack(packet, method, client, this);
            // Adding 1 keeps a reason with the value 0 from being passed on as 0.
            listener.PeerDisconnectedEvent += (_, info) => client.Lost(1 + (int)info.Reason);
            _net = new NetManager(listener)
            {
                AutoRecycle = true,
                IPv6Enabled = false,
                DisconnectTimeout = 30_000,
                UseNativeSockets = true,
            };
            // Manual mode starts no threads, so nothing is received or sent again unless Turn is
            // called often. Port 0 lets the system choose a free one.
            _net.StartInManualMode(0);
            _server = _net.Connect("127.0.0.1", _port, SocketLink.Hello(version, userId));
        }

        public override void Send(ReadOnlySpan<byte> message, bool reliable) =>
            _server!.Send(message, reliable ? DeliveryMethod.ReliableOrdered : DeliveryMethod.Unreliable);

        public void Turn()
        {
            _net!.PollEvents();
            long now = Stopwatch.GetTimestamp();
            // The library needs the time since its last update for resending and timeouts. One
            // reading serves as this end and the next start, so no time is lost between calls.
            _net.ManualUpdate((float)Stopwatch.GetElapsedTime(_last, now).TotalMilliseconds);
            _last = now;
        }

        public override void Close() => _net!.Stop();
    }
}
