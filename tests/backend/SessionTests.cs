/*
 * Talks to the server's socket endpoint in raw binary frames, as a game would. Connect opens the
 * socket and sends the registration, Send and Receive carry one frame each, and the tests compare
 * the answers byte by byte. The Sessions service is taken from the running server to push messages
 * to a player and to see whether he is present. Every answer has to be received in turn, because
 * an unread frame would be taken for the next one.
 */
using System.Net.WebSockets;
using Backend;
using Corvid;
using Corvid.Protocol;
using Corvid.Protocol.Operations;
using Xunit;

namespace Tests.Services;

public class SessionTests
{
    private static async Task<ClientWebSocket> Connect(Served served, string? token)
    {
        var socket = new ClientWebSocket();
        await socket.ConnectAsync(
            new UriBuilder(served.Address) { Scheme = "ws", Path = "/Common/" }.Uri,
            CancellationToken.None
        );
        // Without a token the socket is connected but nobody is registered on it.
        if (token != null)
            await Send(
                socket,
                Registration.WriteRegistrationRequestSecure(
                    new RequestInfo
                    {
                        Token = token,
                        Store = 2,
                        Platform = 1,
                        VersionId = 1,
                    }
                )
            );
        return socket;
    }

    private static Task Send(ClientWebSocket socket, byte[] frame) =>
        socket.SendAsync(frame, WebSocketMessageType.Binary, true, CancellationToken.None);

    private static async Task<byte[]> Receive(ClientWebSocket socket)
    {
        // Enough for the short frames awaited here; a longer one would arrive in pieces.
        byte[] frame = new byte[64];
        // Turns an answer that never comes into a failure after thirty seconds instead of a test
        // that hangs.
        using var patience = new CancellationTokenSource(TimeSpan.FromSeconds(30));
        return frame[..(await socket.ReceiveAsync(frame, patience.Token)).Count];
    }

    [Fact]
    public async Task APlayerRegistersIsReachedAndIsReplacedByHisNextConnection()
    {
        await using Served served = await Served.Start();
        Caller player = await new Caller(served).SignIn("device");
        using ClientWebSocket first = await Connect(served, player.Headers["token"]);
        Assert.True(
            Registration.ReadRegistrationResponse(await Receive(first)) is { Success: true, SessionId: var id }
                && id != Guid.Empty
        );

        var sessions = served.Service<Sessions>();
        await sessions.SendText(player.UserId, "ok");
        // After the two leading bytes comes the length of the text in bytes, then the text in
        // UTF-8.
        Assert.Equal([4, 5, 2, .. "ok"u8], await Receive(first));
        await sessions.SendText(player.UserId, "Перерыв на чай");
        // "Перерыв" takes 14 bytes and the space one more; the next letter would need bytes 16 and
        // 17.
        Assert.Equal("Перерыв ", FastMessage.ReadResponse(await Receive(first))); // sixteen bytes hold no half letters

        using ClientWebSocket second = await Connect(served, player.Headers["token"]);
        Assert.Equal(19, (await Receive(second)).Length);
        // The older socket is told that it was replaced, and from then on messages go to the newer
        // one.
        Assert.Equal([4, 3], await Receive(first));
        await sessions.SendText(player.UserId, "hi");
        Assert.Equal([4, 5, 2, .. "hi"u8], await Receive(second));

        await Send(second, ExitStatus.WriteRequest(ExitType.NormalExit));
        // A close message carries no bytes, so Receive gives an empty array.
        Assert.Empty(await Receive(second));
        Assert.False(sessions.IsPresent(player.UserId));
    }

    [Fact]
    public async Task AStrangerIsRefusedButStaysConnected()
    {
        await using Served served = await Served.Start();
        using ClientWebSocket socket = await Connect(served, "guessed");
        Assert.Equal([4, 55], await Receive(socket));
        // Empty, cut short, unknown or far too long: none of these frames may end the connection.
        foreach (
            byte[] odd in new byte[][] { [], [4], [9, 100], [4, 70, 150], [4, 100, .. new byte[20]], new byte[5000] }
        )
            await Send(socket, odd);
        Assert.Equal([4, 55], await Receive(socket)); // the short registration; the rest is passed over
        Assert.Equal(WebSocketState.Open, socket.State);
    }
}
