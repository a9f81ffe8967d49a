/*
 * Connects a RoomClient to a RoomServer over LiteNetLib. Open starts the library's threads and
 * sends the greeting; those threads then hand messages to client.Arrived and a lost connection to
 * client.Lost. Send needs Open to have run, and once Close has set _closed a disconnect is no
 * longer reported.
 */
using System.Net.Sockets;
using LiteNetLib;
using LiteNetLib.Utils;

namespace Rooms;

/// <summary>A UDP link. Its own threads serve the socket, so a long frame doesn't drop the connection.</summary>
sealed class SocketLink(string host, int port) : Link
{
    private NetManager? _net;
    private NetPeer? _server;
    private volatile bool _closed;

    public override void Open(RoomClient client, string version, string userId)
    {
        var listener = new EventBasedNetListener();
        listener.NetworkReceiveEvent += (_, packet, _, method) => Unpack(packet, method, client, this);
        listener.PeerDisconnectedEvent += (_, info) =>
        {
            // The library numbers its reasons from 0, and adding 1 keeps 0 free: a timeout, reason
            // 1, arrives as 2.
            if (!_closed)
                client.Lost(1 + (int)info.Reason);
        };
        _net = new NetManager(listener)
        {
            UnsyncedEvents = true,
            AutoRecycle = true,
            IPv6Enabled = false,
            DisconnectTimeout = Limits.SilenceMilliseconds,
        };
        try
        {
            _net.Start();
            _server = _net.Connect(host, port, Hello(version, userId));
        }
        catch (SocketException)
        {
            client.Lost(1 + (int)DisconnectReason.UnknownHost);
        }
    }

    /// <summary>A reliable packet holds several messages, each after its length.</summary>
    internal static void Unpack(NetDataReader packet, DeliveryMethod method, RoomClient client, Link link)
    {
        if (method == DeliveryMethod.Unreliable)
        {
            client.Arrived(link, packet.GetRemainingBytesSpan());
            return;
        }
        // Each length takes 4 bytes, so messages of 10 and 3 bytes make 21. A length that is
        // negative or beyond the rest of the packet ends the loop, and what follows is dropped.
        while (packet.TryGetInt(out int length) && length >= 0 && length <= packet.AvailableBytes)
        {
            client.Arrived(link, packet.RawData.AsSpan(packet.Position, length));
            packet.SkipBytes(length);
        }
    }

    internal static NetDataWriter Hello(string version, string userId)
    {
        // The server reads these in the same order and rejects the request if Protocol differs
        // from its own.
        var hello = new MessageWriter();
        hello.Write(RoomServer.Protocol);
        hello.Write(version);
        hello.Write(userId);
        return NetDataWriter.FromBytes(hello.Written.ToArray(), false);
    }

    public override void Send(ReadOnlySpan<byte> message, bool reliable)
    {
        // Unlike the server's reliable packets, this one carries a single message with no length
        // before it. TriggerUpdate wakes the library's thread, so the message needn't wait for the
        // next update.
        _server?.Send(message, reliable ? DeliveryMethod.ReliableOrdered : DeliveryMethod.Unreliable);
        _net!.TriggerUpdate();
    }

    public override void Close()
    {
        _closed = true;
        _server?.Disconnect();
        Task.Run(() => _net!.Stop()); // waits for its threads
    }
}
