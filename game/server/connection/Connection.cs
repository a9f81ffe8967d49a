namespace Grimwall;

/// Whether the game's servers can be reached right now.
public static class Connection
{
    private const float DELAY_BETWEEN_PINGS = 3;
    private static bool _isStart;

    /// Root of the host that is asked.
    public static string CONFIG_SERVER_URL = "http://127.0.0.1:5551/";

    public static event Action? onChangeConnection;

    /// They count as reachable until the first answer.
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

    /// Ends with the first answer; from then on it asks again every few seconds.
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
