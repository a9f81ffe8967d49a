using System.Diagnostics;
using System.Net;
using LiteNetLib;

namespace Rooms;

/// <summary>A hub on a UDP port, run by one thread of its own.</summary>
public sealed class RoomServer(
    IReadOnlyDictionary<string, SharedProperty> roomProperties,
    IReadOnlyDictionary<string, SharedProperty> playerProperties
)
{
    /// <summary>Rises with every change of the messages, so that games and services of different builds don't meet.</summary>
    public static int Protocol => 0x47520003;

    private const int MaxGuests = 10_000;

    /// <summary>
    /// Who hasn't acknowledged a packet for so long has stopped reading. A slow line needs some seconds for what a full
    /// room may send at once.
    /// </summary>
    internal int PatienceMilliseconds { get; init; } = 20_000;

    /// <summary>
    /// Discards the network library's log: it logs every bad packet, so any stranger could fill the disk.
    /// </summary>
    private sealed class Silence : INetLogger
    {
        public void WriteNet(NetLogLevel level, string text, params object[] arguments) { }
    }

    /// <summary>
    /// Puts the reliable messages of one round together. The network library lets only so many packets be under way, and
    /// with a packet for each message a few busy players would be too much for a slow line.
    /// </summary>
    private sealed class PeerGuest(NetPeer peer, RoomServer server) : Guest
    {
        private readonly MessageWriter _packet = new();

        /// <summary>When the oldest packet that he hasn't acknowledged was sent; null if there is none.</summary>
        private long? _waitsSince;

        internal override void Send(ReadOnlySpan<byte> message, bool reliable)
        {
            if (!reliable)
            {
                peer.Send(message, DeliveryMethod.Unreliable);
                return;
            }
            if (_packet.Length + message.Length > Limits.Datagram)
                SendPacket();
            if (_packet.Length == 0)
                server._unsent.Add(this);
            _packet.Write(message.Length);
            _packet.Write(message);
        }

        internal void SendPacket()
        {
            if (_packet.Length == 0)
                return;
            long now = Environment.TickCount64;
            if (_waitsSince is { } since)
            {
                peer.Send(_packet.Written, DeliveryMethod.ReliableOrdered);
                if (now - since > server.PatienceMilliseconds)
                    server._stalled.Add(peer);
            }
            else
            {
                _waitsSince = now;
                peer.SendWithDeliveryEvent(_packet.Written, 0, DeliveryMethod.ReliableOrdered, this);
            }
            _packet.Truncate(0);
        }

        internal void Acknowledge() => _waitsSince = null;

        internal override void Expel(string why) => peer.Disconnect();
    }

    private readonly List<PeerGuest> _unsent = [];

    /// <summary>Peers that live but read nothing. They are dropped later: the hub may be walking their room.</summary>
    private readonly HashSet<NetPeer> _stalled = [];
    private Thread? _thread;
    private volatile bool _running;

    /// <summary>Listens on this machine only, unless the player has opened it to the LAN.</summary>
    public void Start(int port, bool openToLan = false)
    {
        var hub = new Hub(
            roomProperties,
            playerProperties,
            () => Stopwatch.GetTimestamp() / (double)Stopwatch.Frequency
        );
        var reader = new MessageReader();
        NetDebug.Logger = new Silence();
        var listener = new EventBasedNetListener();
        var net = new NetManager(listener)
        {
            AutoRecycle = true,
            DisconnectTimeout = Limits.SilenceMilliseconds,
            MaxFragmentsCount = Limits.MessageBytes / 500,
            UseNativeSockets = true,
            IPv6Enabled = false,
            MaxPacketPerManualReceive = 10_000,
            PacketPoolSize = 50_000,
        };
        listener.ConnectionRequestEvent += request =>
        {
            try
            {
                byte[] hello = request.Data.GetRemainingBytes();
                reader.Open(hello, 0, hello.Length);
                if (reader.ReadInt32() != Protocol || net.ConnectedPeersCount >= MaxGuests)
                    throw new BadMessageException("unwelcome");
                string version = reader.ReadString(),
                    userId = reader.ReadString();
                NetPeer peer = request.Accept();
                var guest = new PeerGuest(peer, this);
                peer.Tag = guest;
                hub.Enter(guest, version, userId);
            }
            catch (BadMessageException)
            {
                request.Reject();
            }
        };
        listener.PeerDisconnectedEvent += (peer, _) =>
        {
            if (peer.Tag is Guest guest)
                hub.Leave(guest);
        };
        listener.DeliveryEvent += (_, guest) => ((PeerGuest)guest).Acknowledge();
        listener.NetworkReceiveEvent += (peer, data, _, _) =>
        {
            if (peer.Tag is Guest guest && peer.ConnectionState == ConnectionState.Connected)
                hub.Receive(guest, data.RawData, data.Position, data.AvailableBytes);
        };

        bool listening = openToLan
            ? net.StartInManualMode(port)
            : net.StartInManualMode(IPAddress.Loopback, IPAddress.IPv6Loopback, port);
        if (!listening)
            throw new IOException($"UDP port {port} is taken");
        _running = true;
        _thread = new Thread(() => Run(net, hub)) { Name = "rooms", IsBackground = true };
        _thread.Start();
    }

    private void Run(NetManager net, Hub hub)
    {
        long last = Stopwatch.GetTimestamp();
        while (_running)
        {
            net.PollEvents();
            hub.SendStates();
            SendPackets();
            DropStalledPeers();
            long now = Stopwatch.GetTimestamp();
            net.ManualUpdate((float)Stopwatch.GetElapsedTime(last, now).TotalMilliseconds);
            last = now;
            Thread.Sleep(1);
        }
        net.Stop();
    }

    private void SendPackets()
    {
        foreach (PeerGuest guest in _unsent)
            guest.SendPacket();
        _unsent.Clear();
    }

    private void DropStalledPeers()
    {
        while (_stalled.Count > 0)
        {
            NetPeer peer = _stalled.First();
            peer.Disconnect(); // this tells his room, which may add others to the stalled
            _stalled.Remove(peer);
        }
    }

    public void Stop()
    {
        _running = false;
        _thread?.Join();
    }
}
