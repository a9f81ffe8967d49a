using System.Net.WebSockets;

namespace Engine;

/// <summary>A WebSocket connection for binary messages. Its events are raised on background threads.</summary>
public sealed class WebSocketClient(Uri address)
{
    private const int LongestMessage = 64 * 1024;

    private readonly ClientWebSocket _socket = new();
    private readonly CancellationTokenSource _end = new();
    private readonly Lock _order = new();

    /// <summary>Ends when all messages so far are sent. The next one waits for it, so that they arrive in order.</summary>
    private Task _sending = Task.CompletedTask;

    public event Action Opened = delegate { };
    public event Action<byte[]> Received = delegate { };
    public event Action<string> Failed = delegate { };
    public event Action Closed = delegate { };

    /// <summary>Starts connecting in the background and returns at once.</summary>
    public void Connect() =>
        Task.Run(async () =>
        {
            try
            {
                await _socket.ConnectAsync(address, _end.Token);
                Opened();
                await Receive();
            }
            catch (OperationCanceledException) { }
            catch (Exception failure)
            {
                Failed(failure.Message);
            }
            _socket.Dispose();
            Closed();
        });

    private async Task Receive()
    {
        var buffer = new byte[1024];
        var message = new MemoryStream();
        while (true)
        {
            ValueWebSocketReceiveResult part = await _socket.ReceiveAsync(buffer.AsMemory(), _end.Token);
            if (part.MessageType == WebSocketMessageType.Close)
                return;
            message.Write(buffer, 0, part.Count);
            if (message.Length > LongestMessage)
                throw new InvalidDataException("The message is too long.");
            if (!part.EndOfMessage)
                continue;
            if (part.MessageType == WebSocketMessageType.Binary)
                Received(message.ToArray());
            message.SetLength(0);
        }
    }

    /// <summary>Sends one message in the background. Raises <c>Failed</c> if the connection isn't open.</summary>
    public void Send(byte[] message)
    {
        lock (_order)
            _sending = _sending.ContinueWith(_ => SendNow(message), TaskScheduler.Default).Unwrap();
    }

    private async Task SendNow(byte[] message)
    {
        try
        {
            await _socket.SendAsync(message, WebSocketMessageType.Binary, true, _end.Token);
        }
        catch (OperationCanceledException) { }
        catch (Exception failure)
        {
            Failed(failure.Message);
        }
    }

    /// <summary>Closes the connection, with a close frame if it is still open.</summary>
    public void Close() =>
        Task.Run(async () =>
        {
            try
            {
                using var patience = new CancellationTokenSource(TimeSpan.FromSeconds(2));
                await _sending.WaitAsync(patience.Token);
                if (_socket.State == WebSocketState.Open)
                    await _socket.CloseOutputAsync(WebSocketCloseStatus.NormalClosure, null, patience.Token);
            }
            catch (Exception) { } // it may be gone already
            _end.Cancel();
        });
}
