namespace Grimwall;

/// <summary>Whether the game's servers can be reached right now.</summary>
public static class Connection
{
    public const string DefaultAddress = "http://127.0.0.1:5551/";

    private const int CantStore = 507;
    private const float DELAY_BETWEEN_PINGS = 3;
    private static readonly TimeSpan _patience = TimeSpan.FromSeconds(10);
    private static bool _isStart;
    private static WebReply _lastReply;

    /// <summary>The base URL of the configuration server, which is also the host that is pinged.</summary>
    public static string CONFIG_SERVER_URL = DefaultAddress;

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

    /// <summary>The protocol of the services that answered the last check; null if none did.</summary>
    public static int? Protocol => ServicesGreeting.ProtocolIn(_lastReply.Text);

    /// <summary>Whether the last check was answered by a program other than our services.</summary>
    public static bool IsForeign => _lastReply.Status != 0 && Protocol is null;

    /// <summary>Whether the services answered the last check, but can't write their store.</summary>
    public static bool IsStoreStuck => _lastReply.Status == CantStore && !IsForeign;

    public static async Task TryCheckConnection()
    {
        if (LocalServices.AreOfAnotherBuild)
        {
            IsExist = false; // a request would keep them from ending
            return;
        }
        using var end = new CancellationTokenSource(_patience);
        _lastReply = await Web.Get(CONFIG_SERVER_URL, end.Token);
        IsExist = _lastReply.Error is null && _lastReply.Text == ServicesGreeting.Own;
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
