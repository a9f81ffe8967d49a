using System.Buffers;

namespace Rooms;

// Opening and ending the connection.
public sealed partial class RoomClient
{
    /// <summary>Enters the lobby of everybody who plays the same version.</summary>
    public void Connect(string version) => Connect(new SocketLink(Host, Port), version);

    /// <summary>The same, to a hub in this program.</summary>
    public void Connect(Hub hub, string version) => Connect(new LocalLink(hub), version);

    internal void Connect(Link link, string version)
    {
        Disconnect();
        Enter(link, version);
    }

    private void Enter(Link link, string version)
    {
        lock (_inbox)
        {
            _lost = null;
            _clockOffset = 0;
        }
        _lastTime = 0;
        _wasConnected = false;
        Dispatch = true;
        State = RoomState.Connecting;
        _link = link;
        link.Open(this, version, UserId);
    }

    /// <summary>
    /// Ends the connection or the offline room. From another thread the server hears of it at once, the game with its
    /// next frame.
    /// </summary>
    public void Disconnect()
    {
        if (Environment.CurrentManagedThreadId != _mainThread)
        {
            _link?.Close();
            Lost(0);
            return;
        }
        if (_link != null)
            End();
    }

    private void End()
    {
        _link?.Close();
        _link = null;
        LeaveLocally();
        lock (_inbox)
        {
            while (_inbox.TryDequeue(out var message))
                ArrayPool<byte>.Shared.Return(message.Bytes);
            _lost = null;
        }
        _roomList.Clear();
        State = RoomState.Disconnected;
        if (!_offline)
            _ownNotices.Add(() => Notify(listener => listener.OnDisconnectedFromPhoton()));
        _offline = false;
    }

    // called by links, from any thread

    /// <summary>
    /// A closed link may still deliver an answer that was under way. It is dropped: the list of rooms that answers a
    /// leave would put a client without a connection into the lobby.
    /// </summary>
    internal void Arrived(Link link, ReadOnlySpan<byte> message)
    {
        if (message.Length < 3)
            return;
        if (message[0] == (byte)Message.Time)
        {
            if (link == _link)
                TakeTime(message);
            return;
        }
        lock (_inbox)
        {
            if (link != _link)
                return;
            byte[] copy = ArrayPool<byte>.Shared.Rent(message.Length);
            message.CopyTo(copy);
            _inbox.Enqueue((copy, message.Length));
        }
    }

    internal void Lost(int cause)
    {
        lock (_inbox)
            _lost ??= cause;
    }
}
