using System.Collections.Concurrent;
using System.Net.WebSockets;
using System.Text;

namespace Backend;

/// Knows which players are there and can reach each with a few bytes. The game takes one frame every five seconds.
public sealed class Sessions(Database database, IHostApplicationLifetime life)
{
    private const byte Protocol = 4, Registration = 100, Status = 70, Exit = 99, Paused = 150;
    private const byte ForceKick = 3, FastMessage = 5, EndService = 10, RegisterDone = 55;
    private const int RegistrationLength = 52, LongestToken = 44, LongestText = 16;
    private static readonly TimeSpan _timeToRegister = TimeSpan.FromSeconds(60), _pauseKept = TimeSpan.FromMinutes(10);

    private readonly ConcurrentDictionary<long, Session> _sessions = new();

    private sealed class Session(WebSocket socket)
    {
        private readonly SemaphoreSlim _sending = new(1);

        public long User;

        public async Task Send(params byte[] frame)
        {
            await _sending.WaitAsync();
            try { if (socket.State == WebSocketState.Open) await socket.SendAsync(frame, WebSocketMessageType.Binary, true, CancellationToken.None); }
            catch (WebSocketException) { }      // gone meanwhile; its own loop notices
            finally { _sending.Release(); }
        }
    }

    public bool IsPresent(long user) => _sessions.ContainsKey(user);

    /// Shows a player a few words: sixteen bytes, cut between letters.
    public Task Tell(long user, string text)
    {
        var words = new List<byte>();
        foreach (Rune letter in text.EnumerateRunes())
        {
            byte[] bytes = Encoding.UTF8.GetBytes(letter.ToString());
            if (words.Count + bytes.Length > LongestText) break;
            words.AddRange(bytes);
        }
        return words.Count > 0 && _sessions.TryGetValue(user, out Session? session) ? session.Send([Protocol, FastMessage, (byte)words.Count, .. words]) : Task.CompletedTask;
    }

    public async Task Serve(HttpContext http)
    {
        using WebSocket socket = await http.WebSockets.AcceptWebSocketAsync();
        var session = new Session(socket);
        using var end = CancellationTokenSource.CreateLinkedTokenSource(http.RequestAborted);
        end.CancelAfter(_timeToRegister);
        using CancellationTokenRegistration stopping = life.ApplicationStopping.Register(() => _ = Goodbye(session, end));
        try
        {
            byte[] buffer = new byte[RegistrationLength + 1];
            while (await Receive(socket, buffer, end.Token) is int length)
            {
                if (length < 2 || buffer[0] != Protocol) continue;
                if (buffer[1] == Registration) await Register(session, buffer.AsMemory(0, length), end);
                else if (buffer[1] == Status && length == 3 && session.User != 0)
                    end.CancelAfter(buffer[2] == Paused ? _pauseKept : Timeout.InfiniteTimeSpan);
                else if (buffer[1] == Exit) break;
            }
            await socket.CloseOutputAsync(WebSocketCloseStatus.NormalClosure, null, CancellationToken.None);
        }
        catch (Exception e) when (e is OperationCanceledException or WebSocketException) { }
        finally { _sessions.TryRemove(new(session.User, session)); }
    }

    /// A refused game stays connected: closed, it would come back at once and for ever.
    private async Task Register(Session session, ReadOnlyMemory<byte> frame, CancellationTokenSource end)
    {
        end.CancelAfter(Timeout.InfiniteTimeSpan);
        if (User(frame.Span) is not long user)
        {
            await session.Send(Protocol, RegisterDone);
            return;
        }
        _sessions.TryRemove(new(session.User, session));
        Session? before = null;
        session.User = user;
        _sessions.AddOrUpdate(user, session, (_, older) => { before = older; return session; });
        if (before != null && before != session) await before.Send(Protocol, ForceKick);
        await session.Send([Protocol, RegisterDone, 1, .. Guid.NewGuid().ToByteArray()]);
    }

    private long? User(ReadOnlySpan<byte> frame)
    {
        if (frame.Length != RegistrationLength || frame[4] is 0 or > LongestToken) return null;
        return database.Owner(Credential.Token, Encoding.ASCII.GetString(frame.Slice(5, frame[4])));
    }

    private static async Task Goodbye(Session session, CancellationTokenSource end)
    {
        await session.Send(Protocol, EndService);
        end.Cancel();
    }

    /// The length of the next message; one that doesn't fit counts as empty. None when the game has closed.
    private static async Task<int?> Receive(WebSocket socket, byte[] buffer, CancellationToken end)
    {
        int length = 0;
        while (true)
        {
            bool full = length == buffer.Length;
            ValueWebSocketReceiveResult part = await socket.ReceiveAsync(full ? buffer.AsMemory() : buffer.AsMemory(length), end);
            if (part.MessageType == WebSocketMessageType.Close) return null;
            length = full ? buffer.Length : length + part.Count;
            if (part.EndOfMessage) return length == buffer.Length || part.MessageType == WebSocketMessageType.Text ? 0 : length;
        }
    }
}
