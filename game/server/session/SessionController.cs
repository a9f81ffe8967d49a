/*
 * Ties the session client to the game. Init reads the configuration, installs the callbacks that
 * the client needs, subscribes to its events and starts the first session. The client's coroutines
 * run on this component, so it must stay alive as long as the session does. Starting, stopping and
 * restarting do nothing until Init has succeeded. When pause checks are enabled, returning from a
 * pause replaces the connection.
 */
using Corvid;
using Corvid.Client.Mediator;
using Corvid.Protocol;
using SessionSettings = Corvid.Client.Mediator.Settings;

namespace Grimwall.Scripts.SessionsCorvid;

/// <summary>Registers the player with the session service and shows its messages.</summary>
public sealed class SessionController : SingletonMonoBehavior<SessionController>
{
    private const float DEFAULT_FAST_MESSAGE_TIME = 5;

    public bool IsInitialized { get; private set; }

    /// <summary>Whether to use the development address instead of the configured one.</summary>
    public bool IsDevelopHost;
    public string DEVELOP_ADDRESS = "ws://127.0.0.1:5551/";
    public bool PauseCheckEnabled { get; private set; }

    public SessionController() => Persistent = true;

    /// <summary>
    /// Leaves the service off, with IsInitialized false, when the configuration or its session
    /// block is missing, the block is disabled, or the chosen address is blank.
    /// </summary>
    public void Init()
    {
        if (Config.Instance?.ServerSession is not { Enable: true } info)
            return;
        string? address = IsDevelopHost ? DEVELOP_ADDRESS : info.Address;
        if (string.IsNullOrWhiteSpace(address))
            return;
        SessionSettings.StatusSendEnable = info.StatusEnable;
        PauseCheckEnabled = info.CheckPauseEnable;
        SessionSettings.SetLogger(new CorvidLogger());
        // The client hands over a method, not a running iterator; calling it here gives each start
        // a fresh one.
        SessionSettings.StartCoroutine = routine => StartRoutine(routine());
        // Stops each routine of this component, so a routine started here for another purpose
        // would end with the session.
        SessionSettings.StopAllCoroutines = StopAllRoutines;
        SessionSettings.Waite = Wait;
        // The configured address must end with a slash, because the path is simply appended:
        // "host" would become "hostCommon/".
        SessionSettings.Address = address + "Common/";
        // Runs at each registration. A malformed address, or a scheme other than ws and wss,
        // throws there and not in this assignment.
        SessionSettings.SocketCreator = () => new DeviceWebsocket(new Uri(SessionSettings.Address));
        FillRegistrationInfo();
        FillEvents();
        // Must come before StartService, which returns at once while this is false.
        IsInitialized = true;
        StartService();
    }

    /// <summary>
    /// Takes the values as they are now. A changed token reaches the service only when this has run
    /// again before a registration, as in RestartService.
    /// </summary>
    public static void FillRegistrationInfo() =>
        SessionApi.RegistrationInfo = new RequestInfo
        {
            Token = Dal.Settings.Token,
            Store = (byte)Dal.Settings.Store,
            Platform = (byte)Dal.Settings.Platform,
            VersionId = Dal.Settings.VersionId,
            Rogue = Dal.Settings.IsRogue ? (byte)1 : (byte)0,
        };

    /// <summary>
    /// Adds handlers without removing earlier ones, so a second call would show each fast message
    /// twice.
    /// </summary>
    public static void FillEvents()
    {
        SessionEvents.OnConnectionComplete += () => ShowTealLog("Connection complete");
        SessionEvents.OnRegisterComplete += () => ShowTealLog("Register success");
        SessionEvents.OnRegisterFail += () => ShowTealLog("Register fail");
        SessionEvents.OnEndService += OnEndService;
        SessionEvents.OnFastMessage += text => PropManager.SendGlobalMessage(text, DEFAULT_FAST_MESSAGE_TIME);
    }

    /// <summary>
    /// Only tells about the event, and only in debug mode; it doesn't touch the connection.
    /// </summary>
    private static void OnEndService()
    {
        if (!GameSettings.Settings.isDebug)
            return;
        PropManager.SendGlobalMessage("Session service force closed", DEFAULT_FAST_MESSAGE_TIME);
        ShowBlueLog("Session service force closed");
    }

    public static void StartService()
    {
        if (Instance is not { IsInitialized: true })
            return;
        ShowBlueLog("Session service started");
        SessionApi.StartService();
    }

    public static void StopService()
    {
        if (Instance is not { IsInitialized: true })
            return;
        ShowBlueLog("Session service stopped");
        SessionApi.StopService(ExitType.NormalExit);
    }

    /// <summary>
    /// The order matters: the old session is told to end first, and the new data must be in place
    /// before the next registration reads it.
    /// </summary>
    public static void RestartService()
    {
        StopService();
        FillRegistrationInfo();
        StartService();
    }

    public static IEnumerator Wait(float seconds)
    {
        yield return Yielders.WaitForSeconds(seconds);
    }

    /// <summary>
    /// Pausing only sends a status. Resuming uses EndSession and not StopService, because it closes
    /// the socket even when it is no longer connected, and sends no exit request. A new
    /// registration follows in place of a "pause off" status.
    /// </summary>
    protected override void OnPause(bool paused)
    {
        if (!IsInitialized || !PauseCheckEnabled)
            return;
        if (paused)
        {
            SessionApi.SendPauseOnStatus();
            return;
        }
        SessionApi.EndSession();
        StartService();
    }

    public static void ShowBlueLog(string message) => Log.Info($"<color=blue>[Session] {message}</color>");

    public static void ShowTealLog(string message) => Log.Info($"<color=teal>[Session] {message}</color>");
}

/// <summary>Forwards the session client's log to the debug log.</summary>
public sealed class CorvidLogger : ILogger
{
    public void Error(string message) => ZQDebug.LogError(message, LogContext.General);

    /// <summary>
    /// The message is a format string here, so a literal brace must be doubled. A call without
    /// values takes the other overload, where braces are plain text.
    /// </summary>
    public void Error(string message, params object[] values) => Error(string.Format(message, values));

    public void Info(string message) => ZQDebug.Log(message, LogContext.General);

    public void Info(string message, params object[] values) => Info(string.Format(message, values));

    public void Warning(string message) => ZQDebug.LogWarning(message, LogContext.General);

    public void Warning(string message, params object[] values) => Warning(string.Format(message, values));
}
