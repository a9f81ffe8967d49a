/*
 * Keeps one socket to the chat service and passes what it receives to the listener. Connect opens
 * the socket, whose handlers only put frames into a queue; Service has to be called regularly,
 * since it empties the queue and lets Handle change the state and call the listener. Subscribing,
 * publishing and setting a status work only after the service's Connected frame has been handled.
 */
using System.Collections.Concurrent;

namespace Grimwall;

public enum ChatState
{
    Uninitialized = 0,
    Connecting = 1,
    ConnectedToFrontEnd = 7,
    Disconnected = 11,
}

/// <summary>The client of the chat service. What arrives waits in a queue until <see cref="Service"/> hands it on.</summary>
public sealed class ChatClient(ChatController listener)
{
    /// <summary>What the connections have received; null stands for a connection's end.</summary>
    private readonly ConcurrentQueue<(WebSocketClient From, ChatFrame? Frame)> _arrived = new();
    private WebSocketClient? _socket;

    public ChatState State
    {
        get;
        private set
        {
            // Setting the same state again doesn't notify the listener.
            if (field == value)
                return;
            field = value;
            listener.OnChatStateChange(value);
        }
    }

    public void Connect(string appId, string token)
    {
        Disconnect();
        var address = new UriBuilder(new Uri(Dal.Settings.WebHostUri, ChatFrame.Route));
        address.Scheme = address.Scheme == Uri.UriSchemeHttps ? Uri.UriSchemeWss : Uri.UriSchemeWs;
        var socket = new WebSocketClient(address.Uri);
        // Goes to the socket directly, because Send refuses frames while the state is still
        // Connecting.
        socket.Opened += () =>
            socket.Send(new ChatFrame(ChatFrameType.Connect) { AppId = appId, Token = token }.ToBytes());
        socket.Received += bytes => _arrived.Enqueue((socket, ChatFrame.Read(bytes)));
        socket.Closed += () => _arrived.Enqueue((socket, null));
        _socket = socket;
        State = ChatState.Connecting;
        socket.Connect();
    }

    public void Disconnect()
    {
        if (_socket is null)
            return;
        _socket.Close();
        // Cleared before the listener is told, so a Disconnect call from inside its callbacks
        // returns at once.
        _socket = null;
        State = ChatState.Disconnected;
        listener.OnDisconnected();
    }

    public void Subscribe(string[] channels, int history) =>
        Send(new(ChatFrameType.Subscribe) { Channels = channels, History = history });

    public void SetStatus(int status) => Send(new(ChatFrameType.Status) { Status = status });

    /// <summary>Returns false when there is no connection to send it over.</summary>
    public bool Publish(string channel, string text) =>
        Send(new(ChatFrameType.Publish) { Channel = channel, Text = text });

    private bool Send(ChatFrame frame)
    {
        // Subscribe and SetStatus ignore this result, so what they send too early is dropped, not
        // kept for later.
        if (State != ChatState.ConnectedToFrontEnd)
            return false;
        _socket!.Send(frame.ToBytes());
        return true;
    }

    public void Service()
    {
        // Frames of a replaced socket are discarded, so its late end can't close the new
        // connection.
        while (_arrived.TryDequeue(out var next))
            if (next.From == _socket)
                Handle(next.Frame);
    }

    private void Handle(ChatFrame? frame)
    {
        switch (frame)
        {
            case null:
                Disconnect();
                break;
            case { Type: ChatFrameType.Connected }:
                State = ChatState.ConnectedToFrontEnd;
                listener.OnConnected();
                break;
            case { Type: ChatFrameType.Subscribed }:
                listener.OnSubscribed();
                break;
            // A Messages frame without a channel or posts matches no case and is ignored.
            case { Type: ChatFrameType.Messages, Channel: { } channel, Posts: { } posts }:
                listener.OnGetMessages(channel, posts);
                break;
            case { Type: ChatFrameType.Refused }:
                listener.OnRefused();
                break;
        }
    }
}
