using LiteNetLib;

namespace Rooms;

/// <summary>The transport between a room client and its server.</summary>
abstract class Link
{
    public abstract void Open(RoomClient client, string version, string userId);
    public abstract void Send(ReadOnlySpan<byte> message, bool reliable);
    public abstract void Close();
}

/// <summary>A link to a hub in the same process: the same messages, without sockets.</summary>
sealed class LocalLink(Hub hub) : Link
{
    private sealed class LocalGuest(Link link, RoomClient client) : Guest
    {
        internal override void Send(ReadOnlySpan<byte> message, bool reliable) => client.Arrived(link, message);

        internal override void Expel(string why) => client.Lost(1 + (int)DisconnectReason.RemoteConnectionClose);
    }

    private LocalGuest? _guest;

    public override void Open(RoomClient client, string version, string userId) =>
        hub.Enter(_guest = new LocalGuest(this, client), version, userId);

    public override void Close() => hub.Leave(_guest!);

    public override void Send(ReadOnlySpan<byte> message, bool reliable)
    {
        hub.Receive(_guest!, message.ToArray(), 0, message.Length);
        hub.SendStates();
    }
}
