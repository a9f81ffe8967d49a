using System.Collections;
using Corvid.Protocol;
using Corvid.Protocol.Operations;

namespace Corvid.Client.Mediator;

/// The settings and callbacks that the game must give the session client before it starts.
public static class Settings
{
    public static string? Address;
    public static bool StatusSendEnable;
    public static float ReceivingMessagesTimeout = 5;
    public static Func<SocketAdapter>? SocketCreator;
    public static Action<Func<IEnumerator>> StartCoroutine = delegate { };
    public static Action? StopAllCoroutines;
    public static Func<float, IEnumerator>? Waite;
    public static ILogger? Logger { get; private set; }

    public static void SetLogger(ILogger logger)
    {
        Logger = logger;
        Options.SetLogger(logger);
    }
}

/// One connection to the session service, as its client sees it.
public abstract class SocketAdapter
{
    public const float ConnectTimeout = 5;

    private volatile string? _error;
    private volatile bool _isConnected;

    public Uri CurrentURL { get; }
    /// The last error, or null. It is never cleared.
    public virtual string? Error { get => _error; set => _error = value; }
    public bool IsConnected { get => _isConnected; protected set => _isConnected = value; }

    protected SocketAdapter(Uri url)
    {
        if (url.Scheme is not ("ws" or "wss")) throw new ArgumentException("Unsupported protocol: " + url.Scheme);
        CurrentURL = url;
    }

    /// On a connection that isn't open it only sets <see cref="Error"/>.
    public abstract void Send(byte[] buffer);
    /// Takes the oldest received frame; null when there is none.
    public abstract byte[]? Recv();
    public abstract void Close();
    /// Ends once it is connected or has failed.
    public abstract IEnumerator Connect();
}

public enum ConnectStatus : byte { Unknown = 0, Sleep = 1, Connecting = 3, ReceivingMessages = 4, NotConnect = 5 }

/// Keeps the player registered with the session service.
public static class SessionApi
{
    public const byte PauseOnStatus = 150;
    public const byte PauseOffStatus = 151;

    private static SocketAdapter? _webSocket;
    private static byte[]? _reply;

    public static ConnectStatus CurrentConnectStatus { get; private set; }
    public static Guid CurrentSessionId { get; internal set; }
    public static RequestInfo RegistrationInfo { get; set; }

    /// Connects and registers the player. No earlier session may be running.
    public static void StartService() => Settings.StartCoroutine(Registration);

    public static void StopService(ExitType exitStatus)
    {
        _webSocket?.Send(ExitStatus.WriteRequest(exitStatus));
        DisconnectService();
    }
    public static void StopService() => DisconnectService();

    public static void DisconnectService()
    {
        CurrentConnectStatus = ConnectStatus.NotConnect;
        if (_webSocket is { IsConnected: false }) return;
        EndSession();
    }
    /// Stops the session's routines and closes its socket, whatever state it is in.
    public static void EndSession()
    {
        Settings.StopAllCoroutines?.Invoke();
        _webSocket?.Close();
    }

    public static void SetStatus(byte status)
    {
        if (Settings.StatusSendEnable) _webSocket?.Send(Status.WriteRequest(status));
    }
    public static void SendPauseOnStatus() => SetStatus(PauseOnStatus);
    public static void SendPauseOffStatus() => SetStatus(PauseOffStatus);

    public static IEnumerator Registration()
    {
        _webSocket = Settings.SocketCreator?.Invoke();
        CurrentConnectStatus = ConnectStatus.Connecting;
        if (_webSocket is null)
        {
            Settings.Logger?.Error("webSocket is null");
            yield break;
        }
        yield return _webSocket.Connect();

        _webSocket.Send(Protocol.Operations.Registration.WriteRegistrationRequestSecure(RegistrationInfo));
        if (_webSocket.Error is { } error) Settings.Logger?.Error("Error: " + error);
        if (_webSocket.IsConnected)
        {
            SessionEvents.OnOnConnectionComplete();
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
            _reply = _webSocket!.Recv();
            if (_reply is not null)
            {
                Settings.Logger?.Info("SessionApi => ReceivingMessages : a frame of the session service");
                SessionEvents.ReadEvent(_reply);
            }
            else if (!_webSocket.IsConnected)
            {
                SocketAdapter lost = _webSocket;
                CurrentConnectStatus = ConnectStatus.NotConnect;
                Settings.Logger?.Error("Disconnect session ");
                Settings.Logger?.Error("Error session: " + lost.Error);
                Settings.StartCoroutine(Registration);
                lost.Close();
                yield break;
            }
            yield return Settings.Waite!(Settings.ReceivingMessagesTimeout);
        }
        _webSocket?.Close();
    }
}

/// Decodes the session service's frames and raises an event for each.
public static class SessionEvents
{
    private const int LongestFrame = 19;

    public static event Action? OnConnectionComplete;
    public static event Action? OnConnectionFail;
    public static event Action? OnRegisterComplete;
    public static event Action? OnRegisterFail;
    public static event Action? OnChatBan;
    public static event Action<byte>? OnChatPrevention;
    public static event Action? OnForceKick;
    public static event Action<string>? OnFastMessage;
    public static event Action? OnEndService;
    public static event Action? OnGetOutcomes;

    public static void OnOnConnectionComplete() => OnConnectionComplete?.Invoke();
    public static void OnOnConnectionFail() => OnConnectionFail?.Invoke();

    public static void ReadEvent(byte[] body)
    {
        if (body.Length > LongestFrame)
        {
            Settings.Logger?.Error("Response too long len:{0}", body.Length);
            return;
        }
        if (body.Length < Options.MinBodySize)
        {
            Settings.Logger?.Error("Response too short len:{0}", body.Length);
            return;
        }
        switch ((ServerEventType)body[Options.EventIndex])
        {
            case ServerEventType.KickMe or ServerEventType.ForceKick: OnForceKick?.Invoke(); break;
            case ServerEventType.FastMessage: OnFastMessage?.Invoke(FastMessage.ReadResponse(body)); break;
            case ServerEventType.EndService: OnEndService?.Invoke(); break;
            case ServerEventType.ChatPrevention: OnChatPrevention?.Invoke(ChatPrevention.ReadResponse(body)); break;
            case ServerEventType.ChatBan: OnChatBan?.Invoke(); break;
            case ServerEventType.GetOutcomes: OnGetOutcomes?.Invoke(); break;
            case ServerEventType.ReConnect: break;
            case ServerEventType.RegisterDone: ReadRegistration(body); break;
            default: Settings.Logger?.Error("Wrong event type:{0}", body[Options.EventIndex]); break;
        }
    }
    private static void ReadRegistration(byte[] body)
    {
        RegistrationResult result = Registration.ReadRegistrationResponse(body);
        if (result.Success)
        {
            SessionApi.CurrentSessionId = result.SessionId;
            OnRegisterComplete?.Invoke();
        }
        else OnRegisterFail?.Invoke();
    }

    public static string ShowBuffer(IList<byte>? buffer) =>
        buffer is null or { Count: 0 } ? "null" : $"[{string.Concat(buffer.Select(value => value + " "))}]";
}
