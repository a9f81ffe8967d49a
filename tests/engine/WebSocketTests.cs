/*
 * Opens a local HttpListener, has a WebSocketClient send 3000 numbered messages from its Opened
 * handler, and checks that the accepted server socket reads them in the same order.
 */
using System.Net;
using System.Net.WebSockets;
using Xunit;

public sealed class WebSocketTests
{
    [Fact]
    public async Task MessagesArriveInTheOrderInWhichTheyWereSent()
    {
        const int count = 3000;
        string address = FreePort.NextAddress();
        using var server = new HttpListener { Prefixes = { address } };
        server.Start();
        var client = new WebSocketClient(new(address.Replace("http", "ws")));
        // Attached before Connect so that the opening cannot be missed.
        client.Opened += () =>
        {
            for (int i = 0; i < count; i++)
                client.Send(BitConverter.GetBytes(i));
        };
        client.Connect();

        HttpListenerContext visitor = await server.GetContextAsync();
        WebSocket socket = (await visitor.AcceptWebSocketAsync(null)).WebSocket;
        var arrived = new List<int>();
        // BitConverter turns an int into four bytes, so this buffer has room for exactly one
        // message.
        var message = new byte[4];
        while (arrived.Count < count)
        {
            await socket.ReceiveAsync(message, TestContext.Current.CancellationToken);
            arrived.Add(BitConverter.ToInt32(message));
        }
        client.Close();
        Assert.Equal(Enumerable.Range(0, count), arrived);
    }
}
