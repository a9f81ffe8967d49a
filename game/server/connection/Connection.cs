namespace Grimwall;

/// <summary>Whether the game's servers can be reached right now.</summary>
public static class Connection
{
    private const float DELAY_BETWEEN_PINGS = 3;
    private static bool _isStart;

    /// <summary>The base URL of the configuration server, which is also the host that is pinged.</summary>
    public static string CONFIG_SERVER_URL = "http://127.0.0.1:5551/";

    public static event Action? onChangeConnection;

    /// <summary>Whether the servers are reachable; true until the first check has finished.</summary>
    public static bool IsExist
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            onChangeConnection?.Invoke();
        }
    } = true;

    public static async Task TryCheckConnection()
    {
        WebReply reply = await Web.Head(CONFIG_SERVER_URL);
        IsExist = reply.Error is null;
    }

    /// <summary>Completes after the first check, and keeps checking every few seconds from then on.</summary>
    public static async Task StartConnectionCheck()
    {
        if (_isStart)
            return;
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
