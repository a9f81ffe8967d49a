/*
 * Keeps one connection for each online player, in _sessions by his id. Serve reads small binary
 * frames: a registration enters the session there and tells an older one of the same player to go,
 * a status sets or lifts the time limit, and an exit ends the loop. SendText finds a session by
 * its user and pushes words to it from outside that loop. Entries are removed as a pair of id and
 * session, so an old connection that ends can't take out its successor.
 */
using System.Collections.Concurrent;
using System.Net.WebSockets;
using System.Text;
using Corvid.Protocol;
using Corvid.Protocol.Operations;

namespace Backend;

/// <summary>
/// The WebSocket session service: tracks which players are online and pushes short messages to them. The game reads one
/// frame every five seconds.
/// </summary>
public sealed class Sessions(Database database, IHostApplicationLifetime life)
{
    private const byte Paused = 150;
    private const int LongestText = 16;
    private static readonly TimeSpan _timeToRegister = TimeSpan.FromSeconds(60);
    /// <summary>
    /// A paused game is dropped after this long unless it sends another status; any status but
    /// Paused lifts the limit.
    /// </summary>
    private static readonly TimeSpan _pauseKept = TimeSpan.FromMinutes(10);

    private readonly ConcurrentDictionary<long, Session> _sessions = new();

    private sealed class Session(WebSocket socket)
    {
        private readonly SemaphoreSlim _sending = new(1);

        public long User;

        public async Task Send(ServerEventType type, params byte[] content)
        {
            // A WebSocket allows one send at a time, and SendText, Register and Goodbye can meet
            // here. The state is looked at only after the wait, as the socket may have closed in
            // between.
            await _sending.WaitAsync();
            try
            {
                if (socket.State == WebSocketState.Open)
                    await socket.SendAsync(
                        new([Options.ApiVers, (byte)type, .. content]),
                        WebSocketMessageType.Binary,
                        true,
                        CancellationToken.None
                    );
            }
            catch (WebSocketException) { } // gone meanwhile; its own loop notices
            finally
            {
                _sending.Release();
            }
        }
    }

    public bool IsPresent(long user) => _sessions.ContainsKey(user);

    /// <summary>Shows a player a few words: sixteen bytes, cut between letters.</summary>
    public Task SendText(long user, string text)
    {
        var words = new List<byte>();
        foreach (Rune letter in text.EnumerateRunes())
        {
            byte[] bytes = Encoding.UTF8.GetBytes(letter.ToString());
            // Of nine Cyrillic letters with two bytes each, eight are sent. Fifteen Latin letters
            // followed by a Cyrillic one stop at 15 bytes, since 17 would be too many.
            if (words.Count + bytes.Length > LongestText)
                break;
            words.AddRange(bytes);
        }
        return words.Count > 0 && _sessions.TryGetValue(user, out Session? session)
            ? session.Send(ServerEventType.FastMessage, [(byte)words.Count, .. words])
            : Task.CompletedTask;
    }

    public async Task Serve(HttpContext http)
    {
        using WebSocket socket = await http.WebSockets.AcceptWebSocketAsync();
        var session = new Session(socket);
        using var end = CancellationTokenSource.CreateLinkedTokenSource(http.RequestAborted);
        end.CancelAfter(_timeToRegister);
        using CancellationTokenRegistration stopping = life.ApplicationStopping.Register(() =>
            _ = Goodbye(session, end)
        );
        try
        {
            // One byte more than a registration, as ReceiveMessage takes a completely filled
            // buffer for a message that doesn't fit.
            byte[] buffer = new byte[Options.BufferRegLen + 1];
            while (await socket.ReceiveMessage(buffer, end.Token) is int length)
            {
                if (length < Options.MinBodySize || buffer[0] != Options.ApiVers)
                    continue;
                var type = (ClientEventType)buffer[Options.EventIndex];
                if (type == ClientEventType.Registration)
                    await Register(session, buffer.AsMemory(0, length), end);
                else if (type == ClientEventType.SetStatus && length == Status.LengthResponse && session.User != 0)
                    end.CancelAfter(buffer[Status.StatusIndex] == Paused ? _pauseKept : Timeout.InfiniteTimeSpan);
                else if (type == ClientEventType.Exit)
                    break;
            }
            _sessions.TryRemove(new(session.User, session)); // before he hears that he has gone
            await socket.CloseOutputAsync(WebSocketCloseStatus.NormalClosure, null, CancellationToken.None);
        }
        catch (Exception e) when (e is OperationCanceledException or WebSocketException) { }
        finally
        {
            // Needed for a cut connection or an expired limit; after a normal end the entry is
            // already gone and this does nothing.
            _sessions.TryRemove(new(session.User, session));
        }
    }

    /// <summary>A refused game stays connected: closed, it would come back at once and for ever.</summary>
    private async Task Register(Session session, ReadOnlyMemory<byte> frame, CancellationTokenSource end)
    {
        // Lifted before the token is checked, since a refused game stays connected too.
        end.CancelAfter(Timeout.InfiniteTimeSpan);
        if (User(frame.Span) is not long user)
        {
            await session.Send(ServerEventType.RegisterDone);
            return;
        }
        // Must come before User changes, as the entry is found by the old id; a connection may
        // register again for another player.
        _sessions.TryRemove(new(session.User, session));
        Session? before = null;
        session.User = user;
        _sessions.AddOrUpdate(
            user,
            session,
            (_, older) =>
            {
                before = older;
                return session;
            }
        );
        if (before != null && before != session)
            await before.Send(ServerEventType.ForceKick);
        // A 1 and the 16 bytes of a new id make a frame of 19 bytes with the two in front; the
        // refusal above has only those two.
        await session.Send(ServerEventType.RegisterDone, [1, .. Guid.NewGuid().ToByteArray()]);
    }

    private long? User(ReadOnlySpan<byte> frame)
    {
        if (frame.Length != Options.BufferRegLen || frame[4] is 0 or > Registration.MaxLengthToken)
            return null;
        return database.Owner(Credential.Token, Encoding.ASCII.GetString(frame.Slice(5, frame[4])));
    }

    private static async Task Goodbye(Session session, CancellationTokenSource end)
    {
        // Sent first, because cancelling ends the receive loop and with it the socket.
        await session.Send(ServerEventType.EndService);
        end.Cancel();
    }
}
