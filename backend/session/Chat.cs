/*
 * Carries the players' chat, with one WebSocket for each connection. Serve reads the first frame,
 * looks up the player by its token, then passes further frames to Answer, which subscribes the
 * member to channels or publishes his text. Replies and messages aren't written to the socket
 * there: they go into the member's Outbox, and Deliver, started once for each member, sends them
 * in order. The member list, the histories and the recent sends are shared by all connections and
 * only touched under _lock. Banned players and the others read and write separate histories.
 */
using System.Net.WebSockets;
using System.Threading.Channels;

namespace Backend;

/// <summary>
/// The WebSocket chat service. It writes the sender's id and name into every message itself, and keeps the last messages
/// of each channel in memory only.
/// </summary>
public sealed class Chat(Database database, IHostApplicationLifetime life)
{
    /// <summary>
    /// A frame has to be shorter than this: ReceiveMessage reports a filled buffer as 0, so 8191
    /// bytes still pass and 8192 don't.
    /// </summary>
    private const int LongestFrame = 8 * 1024;
    private const int MostMessages = 10;
    private const int MostFramesWaiting = 256;

    /// <summary>Even of the longest messages this many fit into a frame that the game accepts.</summary>
    private const int PostsInFrame = 25;
    private static readonly string[] _channels = ["English", "Russian", "Global"];
    private static readonly TimeSpan _messagesCounted = TimeSpan.FromSeconds(15);
    private static readonly TimeSpan _timeToConnect = TimeSpan.FromSeconds(20);

    private readonly Lock _lock = new();
    private readonly List<Member> _members = [];
    private readonly Dictionary<Room, Queue<ChatPost>> _history = [];
    private readonly Queue<(long User, DateTime Time)> _recent = [];

    /// <summary>Banned players have each channel to themselves.</summary>
    private readonly record struct Room(string Channel, bool IsBanned);

    private sealed class Member(Player player, CancellationTokenSource end)
    {
        public readonly long User = player.Id;
        public readonly Channel<ChatFrame> Outbox = Channel.CreateBounded<ChatFrame>(MostFramesWaiting);
        public bool IsBanned = player.IsBanned;
        public string[] Channels = [];

        /// <summary>A game that doesn't read is dropped, so that it can't hold up the others.</summary>
        public void Send(ChatFrame frame)
        {
            // TryWrite fails at once when 256 frames are waiting. Cancelling ends both loops of
            // this member; CancelAsync leaves the callbacks to another thread, since the caller
            // may hold _lock.
            if (!Outbox.Writer.TryWrite(frame))
                _ = end.CancelAsync();
        }
    }

    public async Task Serve(HttpContext http)
    {
        using WebSocket socket = await http.WebSockets.AcceptWebSocketAsync();
        using var end = CancellationTokenSource.CreateLinkedTokenSource(http.RequestAborted, life.ApplicationStopping);
        byte[] buffer = new byte[LongestFrame];
        Member? member = null;
        try
        {
            end.CancelAfter(_timeToConnect);
            int first = await socket.ReceiveMessage(buffer, end.Token) ?? 0;
            if (PlayerOf(ChatFrame.Read(buffer.AsSpan(0, first))) is not { } player)
                return;
            end.CancelAfter(Timeout.InfiniteTimeSpan);
            member = new(player, end);
            // Queued before the member joins the list, so that Connected is the first frame he
            // gets, ahead of any message from others.
            member.Send(new(ChatFrameType.Connected));
            lock (_lock)
                _members.Add(member);
            _ = Deliver(member, socket, end.Token);
            while (await socket.ReceiveMessage(buffer, end.Token) is int length)
                Answer(member, ChatFrame.Read(buffer.AsSpan(0, length)));
        }
        catch (Exception e) when (e is OperationCanceledException or WebSocketException) { }
        finally
        {
            // Once he is off the list no publisher can reach him, so nobody cancels his token
            // source after it is disposed. The member is null if he never connected, and removing
            // null does nothing.
            lock (_lock)
                _members.Remove(member!);
            await end.CancelAsync();
        }
    }

    private Player? PlayerOf(ChatFrame? frame) =>
        frame is { Type: ChatFrameType.Connect, AppId: ChatFrame.GameAppId, Token: { } token }
        && database.Owner(Credential.Token, token) is long user
            ? database.Player(user)
            : null;

    private static async Task Deliver(Member member, WebSocket socket, CancellationToken end)
    {
        try
        {
            await foreach (ChatFrame frame in member.Outbox.Reader.ReadAllAsync(end))
                await socket.SendAsync(frame.ToBytes(), WebSocketMessageType.Binary, true, end);
        }
        catch (Exception e) when (e is OperationCanceledException or WebSocketException or ObjectDisposedException) { }
    }

    /// <summary>A status is accepted and dropped, as nobody can ask for another's.</summary>
    private void Answer(Member member, ChatFrame? frame)
    {
        if (frame is { Type: ChatFrameType.Subscribe, Channels: { } channels })
            Subscribe(member, channels, frame.History);
        else if (frame is { Type: ChatFrameType.Publish } && !TryPublish(member, frame.Channel, frame.Text))
            member.Send(new(ChatFrameType.Refused));
    }

    private void Subscribe(Member member, string[] channels, int history)
    {
        lock (_lock)
        {
            // Keeps only known channels, each once, and replaces his former choice. The lock
            // covers both the choice and the history, so a message published meanwhile is neither
            // missed nor sent twice. Sixty old posts would go out as frames of 25, 25 and 10.
            member.Channels = [.. _channels.Intersect(channels)];
            member.Send(new(ChatFrameType.Subscribed) { Channels = member.Channels });
            foreach (string channel in member.Channels)
            foreach (ChatPost[] posts in HistoryOf(new(channel, member.IsBanned)).TakeLast(history).Chunk(PostsInFrame))
                member.Send(new(ChatFrameType.Messages) { Channel = channel, Posts = posts });
        }
    }

    private bool TryPublish(Member member, string? channel, string? payload)
    {
        string text = Clean(Json.TryRead<MessageData>(payload)?.message ?? "");
        if (channel == null || !_channels.Contains(channel) || text.Length is 0 or > MessageData.LongestMessage)
            return false;
        Player sender = database.Player(member.User)!; // his name may have changed
        var data = new MessageData { userNickName = sender.Profile.Name, message = text };
        var post = new ChatPost(sender.Id.ToString(), Json.Write(data));
        var frame = new ChatFrame(ChatFrameType.Messages) { Channel = channel, Posts = [post] };
        lock (_lock)
        {
            // Comes after the other checks, so that a refused text doesn't use up one of the
            // sender's ten, and before the history, so that a surplus message leaves no trace
            // there.
            if (!TryCount(sender.Id))
                return false;
            // From here on this connection also reads as banned or not; a ban made since it
            // connected takes effect now.
            member.IsBanned = sender.IsBanned;
            Queue<ChatPost> history = HistoryOf(new(channel, member.IsBanned));
            history.Enqueue(post);
            if (history.Count > ChatFrame.HistoryKept)
                history.Dequeue();
            foreach (Member reader in _members)
                if (reader.IsBanned == member.IsBanned && reader.Channels.Contains(channel))
                    reader.Send(frame);
        }
        return true;
    }

    private static string Clean(string text) =>
        string.Concat(text.PrepareForPublication().Where(letter => !char.IsControl(letter))).Trim();

    /// <summary>Counts a message unless its sender has sent too many lately, over however many connections.</summary>
    private bool TryCount(long user)
    {
        DateTime now = DateTime.UtcNow;
        // Entries are added under the lock in order of time, so the old ones are in front. With
        // ten messages in the last 15 seconds the eleventh is refused and isn't counted itself;
        // the next goes through once the oldest has dropped out.
        while (_recent.TryPeek(out var oldest) && now - oldest.Time > _messagesCounted)
            _recent.Dequeue();
        if (_recent.Count(sent => sent.User == user) >= MostMessages)
            return false;
        _recent.Enqueue((user, now));
        return true;
    }

    private Queue<ChatPost> HistoryOf(Room room) =>
        _history.TryGetValue(room, out Queue<ChatPost>? posts) ? posts : _history[room] = [];
}
