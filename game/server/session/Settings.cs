using Corvid.Protocol;

namespace Corvid.Client.Mediator;

/// <summary>The settings and callbacks that the game must give the session client before it starts.</summary>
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
