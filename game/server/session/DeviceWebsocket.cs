/*
 * Carries the session's frames over a WebSocketClient that can be replaced while connecting. The
 * socket's handlers only record what happens: frames go into a concurrent queue, and the state
 * into IsConnected and Error. The session's coroutine reads these at its own pace through Recv and
 * the two properties. Connect ends with either a connection or an error, so its caller must check
 * which.
 */
using System.Collections.Concurrent;
using Corvid.Client.Mediator;

namespace Grimwall.Scripts.SessionsCorvid;

public sealed class DeviceWebsocket(Uri url) : SocketAdapter(url)
{
    private const int LOOKS_BEFORE_ANOTHER = 10;

    private readonly ConcurrentQueue<byte[]> _messages = new();
    private WebSocketClient? _socket;

    /// <summary>Opens a new connection; events of the earlier ones are ignored from then on.</summary>
    private void WebSocketInit()
    {
        ZQDebug.Log("SES WebSocketInit", LogContext.General);
        _socket?.Close();
        // Each handler captures this local and compares it with the field; that is how it
        // recognises an event of a replaced socket.
        var socket = _socket = new WebSocketClient(CurrentURL);
        socket.Received += message =>
        {
            if (socket == _socket)
                _messages.Enqueue(message);
        };
        socket.Opened += () =>
        {
            if (socket == _socket)
                IsConnected = true;
        };
        socket.Failed += message =>
        {
            if (socket == _socket)
                Error = message;
        };
        socket.Closed += () =>
        {
            if (socket != _socket)
                return;
            ZQDebug.LogError("SES WebSocketInit CLOSE", LogContext.General);
            IsConnected = false;
        };
        // Comes after the handlers are attached, so that no early event is missed.
        socket.Connect();
    }

    public override IEnumerator Connect()
    {
        ZQDebug.Log($"{GetType().Name} => Connect - url:{CurrentURL}", LogContext.General);
        WebSocketInit();
        // Each look waits 5 seconds, and the 11th one, after about 55 seconds, opens another
        // socket. The counter is then set to 0, which the loop raises to 1. A connection or error
        // that comes during a wait is noticed only when the wait ends.
        for (int looks = 1; !IsConnected && Error is null; looks++)
        {
            ZQDebug.Log("SES CONNECT... ", LogContext.General);
            yield return Yielders.WaitForSeconds(ConnectTimeout);
            ZQDebug.Log($"<color=blue>SES ReConnect.. </color> <color=green>{looks}</color>", LogContext.General);
            if (looks <= LOOKS_BEFORE_ANOTHER)
                continue;
            looks = 0;
            WebSocketInit();
        }
        if (Error is not null)
            ZQDebug.Log("<color=red>SES ERROR: </color>" + Error, LogContext.General);
        ZQDebug.Log("<color=blue>SES CONNECT.. </color> <color=green>DONE</color>", LogContext.General);
    }

    public override void Send(byte[] buffer) => _socket?.Send(buffer);

    public override byte[]? Recv() => _messages.TryDequeue(out byte[]? message) ? message : null;

    public override void Close()
    {
        ZQDebug.LogError("<color=blue>SES is </color> <color=red>CLOSE</color>", LogContext.General);
        _socket?.Close();
    }
}
