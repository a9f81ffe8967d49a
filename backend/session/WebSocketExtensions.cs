using System.Net.WebSockets;

namespace Backend;

public static class WebSocketExtensions
{
    /// <summary>
    /// Reads the next message and returns its length: 0 if it doesn't fit, null when the game has closed.
    /// </summary>
    public static async Task<int?> ReceiveMessage(this WebSocket socket, byte[] buffer, CancellationToken end)
    {
        int length = 0;
        while (true)
        {
            bool full = length == buffer.Length;
            ValueWebSocketReceiveResult part = await socket.ReceiveAsync(
                full ? buffer.AsMemory() : buffer.AsMemory(length),
                end
            );
            if (part.MessageType == WebSocketMessageType.Close)
                return null;
            length = full ? buffer.Length : length + part.Count;
            if (part.EndOfMessage)
                return length == buffer.Length || part.MessageType == WebSocketMessageType.Text ? 0 : length;
        }
    }
}
