/*
 * Runs the session as two coroutines that start each other. Registration creates a socket,
 * connects, sends the player's data and starts ReceivingMessages, which polls for frames and hands
 * them to SessionEvents. When the connection is lost, ReceivingMessages starts Registration again.
 * CurrentConnectStatus is both the reported state and the condition that keeps the receiving loop
 * alive. The callbacks in Settings and RegistrationInfo must be filled in before StartService.
 */
using Corvid.Protocol;
using Corvid.Protocol.Operations;

namespace Corvid.Client.Mediator;

public enum ConnectStatus : byte
{
    Unknown = 0,
    Sleep = 1,
    Connecting = 3,
    ReceivingMessages = 4,
    NotConnect = 5,
}

/// <summary>Keeps the player registered with the session service.</summary>
public static class SessionApi
{
    public const byte PauseOnStatus = 150;
    public const byte PauseOffStatus = 151;

    private static SocketAdapter? _webSocket;
    private static byte[]? _reply;

    public static ConnectStatus CurrentConnectStatus { get; private set; }
    /// <summary>
    /// Written by SessionEvents when a registration succeeds; a lost connection leaves the old
    /// value in place.
    /// </summary>
    public static Guid CurrentSessionId { get; internal set; }
    /// <summary>
    /// Read at each registration, including the automatic ones after a lost connection.
    /// </summary>
    public static RequestInfo RegistrationInfo { get; set; }

    /// <summary>Connects and registers the player. No earlier session may be running.</summary>
    public static void StartService() => Settings.StartCoroutine(Registration);

    public static void StopService(ExitType exitStatus)
    {
        // The exit request has to go out before the socket is closed.
        _webSocket?.Send(ExitStatus.WriteRequest(exitStatus));
        DisconnectService();
    }

    public static void StopService() => DisconnectService();

    public static void DisconnectService()
    {
        // This alone makes the loop in ReceivingMessages end at its next check.
        CurrentConnectStatus = ConnectStatus.NotConnect;
        if (_webSocket is { IsConnected: false })
            return;
        EndSession();
    }

    /// <summary>Stops the session's routines and closes its socket, whatever state it is in.</summary>
    public static void EndSession()
    {
        Settings.StopAllCoroutines?.Invoke();
        _webSocket?.Close();
    }

    /// <summary>
    /// Sends nothing unless StatusSendEnable is on, which holds for both pause methods too.
    /// </summary>
    public static void SetStatus(byte status)
    {
        if (Settings.StatusSendEnable)
            _webSocket?.Send(Status.WriteRequest(status));
    }

    public static void SendPauseOnStatus() => SetStatus(PauseOnStatus);

    public static void SendPauseOffStatus() => SetStatus(PauseOffStatus);

    public static IEnumerator Registration()
    {
        // Each registration needs a new adapter: Error is never cleared, so Connect on a failed
        // one would end at once.
        _webSocket = Settings.SocketCreator?.Invoke();
        CurrentConnectStatus = ConnectStatus.Connecting;
        if (_webSocket is null)
        {
            Settings.Logger?.Error("webSocket is null");
            yield break;
        }
        yield return _webSocket.Connect();

        // Connect may have ended with an error. Send then only sets Error, which is logged below,
        // and IsConnected decides how to go on.
        _webSocket.Send(Protocol.Operations.Registration.WriteRegistrationRequestSecure(RegistrationInfo));
        if (_webSocket.Error is { } error)
            Settings.Logger?.Error("Error: " + error);
        if (_webSocket.IsConnected)
        {
            SessionEvents.OnOnConnectionComplete();
            // Must be set before ReceivingMessages starts, because its loop runs only in this
            // status.
            CurrentConnectStatus = ConnectStatus.ReceivingMessages;
            Settings.StartCoroutine(ReceivingMessages);
        }
        else
        {
            CurrentConnectStatus = ConnectStatus.NotConnect;
            SessionEvents.OnOnConnectionFail();
        }
    }

    public static IEnumerator ReceivingMessages()
    {
        while (CurrentConnectStatus == ConnectStatus.ReceivingMessages)
        {
            // One frame is taken per pass. With the default timeout of 5 seconds, three waiting
            // frames are handled after about 0, 5 and 10 seconds. A lost connection is looked at
            // only when the queue is empty, so frames that came before it are still read.
            _reply = _webSocket!.Recv();
            if (_reply is not null)
            {
                Settings.Logger?.Info("SessionApi => ReceivingMessages : a frame of the session service");
                SessionEvents.ReadEvent(_reply);
            }
            else if (!_webSocket.IsConnected)
            {
                // Registration puts a new adapter into _webSocket, so the old one is kept here to
                // be closed. The status is changed before Registration starts, or it would
                // overwrite Connecting.
                SocketAdapter lost = _webSocket;
                CurrentConnectStatus = ConnectStatus.NotConnect;
                Settings.Logger?.Error("Disconnect session ");
                Settings.Logger?.Error("Error session: " + lost.Error);
                Settings.StartCoroutine(Registration);
                lost.Close();
                // Leaves without reaching the Close below, which could hit the new adapter.
                yield break;
            }
            yield return Settings.Waite!(Settings.ReceivingMessagesTimeout);
        }
        _webSocket?.Close();
    }
}
