namespace Grimwall;

/// Whether the game's servers can be reached right now.
public static class Connection
{
    private const float DELAY_BETWEEN_PINGS = 3;
    private static bool _isStart;

    /// The base URL of the configuration server, which is also the host that is pinged.
    public static string CONFIG_SERVER_URL = "http://127.0.0.1:5551/";

    public static event Action? onChangeConnection;

    /// Whether the servers are reachable; true until the first check has finished.
    public static bool IsExist
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            onChangeConnection?.Invoke();
        }
    } = true;

    public static async Task TryCheckConnection()
    {
        WebReply reply = await Web.Head(CONFIG_SERVER_URL);
        IsExist = reply.Error is null;
    }

    /// Completes after the first check, and keeps checking every few seconds from then on.
    public static async Task StartConnectionCheck()
    {
        if (_isStart) return;
        _isStart = true;
        await TryCheckConnection();
        ConnectionCheck().Forget();
    }

    public static async Task ConnectionCheck()
    {
        while (!App.IsQuitting)
        {
            await Tasks.Seconds(DELAY_BETWEEN_PINGS);
            await TryCheckConnection();
        }
    }
}
