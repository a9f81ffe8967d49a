/*
 * Holds the values that requests read while they are being built, and refuses to hand out required
 * ones that are missing. Init runs once and first, then SetAccount if a linked account is to be
 * used, then AuthApi.Authorize, whose reply fills in the token, ids and flags. A required value
 * read too early throws ArgumentNullException, which is how a signed request made before sign-in
 * fails at its caller. All of it is static, so the process has one player at a time.
 */
using Dal.Core;
using Dal.Transport;

namespace Dal;

/// <summary>
/// The API client's state: the server's address, the device's identity and the result of the last sign-in.
/// </summary>
public static class Settings
{
    /// <summary>
    /// Null in these fields means not set yet, which a plain 0 or false could not tell apart from a
    /// real value.
    /// </summary>
    private static long? _userId;
    private static Platform? _platform;
    private static string? _accountId;
    private static string? _token;
    private static bool? _isFirstTime;
    private static bool? _isSocial;
    private static string? _deviceId;
    private static Store? _store;
    private static Language? _language;
    private static string? _version;
    private static short? _versionId;
    private static string? _sessionServerHost;
    private static string? _webHost;
    private static Uri? _webHostUri;

    public static bool IsAuthorized { get; set; }
    public static bool IsBan { get; set; }
    public static bool IsRogue { get; set; }
    public static byte Role { get; set; }
    /// <summary>
    /// False before sign-in, since Role starts at 0.
    /// </summary>
    public static bool IsDeveloper => Role == 1;
    public static bool IsInited { get; set; }
    public static bool IsLogResponses { get; set; }

    /// <summary>
    /// Blank text is refused on the way in as well as out, so a bad answer cannot replace a good
    /// token.
    /// </summary>
    public static string Token
    {
        get => Filled(_token, "No token in DAL (Possible not yet authorized)");
        set => _token = Filled(value, "try set invalid token in DAL");
    }
    public static long UserId
    {
        get => _userId ?? throw Missing("No user in DAL (Possible not yet authorized)");
        // Ids start at 1: 0 or -5 throws before the assignment, so the former id stays.
        set => _userId = value > 0 ? value : throw Missing($"Not correct try set user:'{value}' in DAL");
    }
    public static short VersionId
    {
        get => _versionId ?? throw Missing("No VersionId in DAL (Possible not yet authorized)");
        set => _versionId = value;
    }
    public static string Version
    {
        // A blank version is allowed and reads as "N/A" instead of throwing.
        get => string.IsNullOrWhiteSpace(_version) ? "N/A" : _version;
        set => _version = value;
    }
    public static Store Store
    {
        get => _store ?? throw Missing("No store in DAL (Possible not yet inited)");
        set => _store = value;
    }
    public static Language Language
    {
        get => _language ?? throw Missing("No language in DAL (Possible not yet inited)");
        set => _language = value;
    }
    public static string DeviceId
    {
        get => Filled(_deviceId, "No DeviceId in DAL");
        set => _deviceId = Filled(value, "Not correct value for DeviceId (Possible not yet inited)");
    }
    public static Platform Platform
    {
        // Falls back to Native and keeps it, so a read before Init does not throw.
        get => _platform ??= Platform.Native;
        set => _platform = value;
    }
    /// <summary>
    /// Unlike Token, a blank value is logged before the throw, so the logger must be set first.
    /// </summary>
    public static string AccountId
    {
        get => Filled(_accountId, "No AccountId in DAL", InnerLogger.Log.Error);
        set => _accountId = Filled(value, "Not correct value for AccountId", InnerLogger.Log.Error);
    }

    /// <summary>Signed in through game services.</summary>
    public static bool IsSocial => _isSocial ?? throw Logged("No IsSocial in DAL");
    public static bool IsFirstTime
    {
        get
        {
            // Only the first read of an unset flag is logged, because the return below stores
            // false.
            if (_isFirstTime is null)
                InnerLogger.Log.Error("_isFirstTime.HasValue is false");
            return _isFirstTime ??= false;
        }
        set => _isFirstTime = value;
    }
    public static string SessionServerHost
    {
        get => Filled(_sessionServerHost, "sessionServerHost in DAL is NULL or Empty", InnerLogger.Log.Error);
        set
        {
            _sessionServerHost = Filled(
                value,
                "Value (from set) _sessionServerHost DAL is NULL or Empty",
                InnerLogger.Log.Error
            );
            InnerLogger.Log.Information("_sessionServerHost in DAL changed on " + value);
        }
    }

    /// <summary>The server's base URL. Routes are appended to it, so it ends with a slash.</summary>
    public static string WebHost
    {
        get => Filled(_webHost, "WebHost in DAL is NULL or Empty", InnerLogger.Log.Information);
        set
        {
            // Parsed before _webHost changes: text that is blank or no absolute URI throws here
            // and leaves both fields as they were.
            _webHostUri = new Uri(
                Filled(value, "Value (from set) WebHost DAL is NULL or Empty", InnerLogger.Log.Information)
            );
            _webHost = value;
            InnerLogger.Log.Information("WebHost in DAL changed on " + value);
        }
    }
    public static Uri WebHostUri
    {
        get
        {
            if (_webHostUri is not null)
                return _webHostUri;
            InnerLogger.Log.Error("WebHostUri is NULL");
            throw Missing("WebHostUri in DAL is NULL or Empty");
        }
    }

    public static void Init(
        Language language,
        Store store,
        string version,
        IInnerLogger innerLogger,
        string webHost,
        string deviceId,
        CustomTransport? postRequestTransport
    )
    {
        // Without this, a second call would replace the address, device and account type under a
        // running session.
        if (IsInited)
            throw new InvalidOperationException("Dal is already inited !!!");
        Store = store;
        Version = version;
        // Has to precede WebHost, whose setter writes to the log.
        InnerLogger.Log = innerLogger;
        WebHost = webHost;
        DeviceId = deviceId;
        Language = language;
        Platform = Platform.Native;
        _isSocial = false;
        if (postRequestTransport is not null)
        {
            WebController.PostTransporter = postRequestTransport;
            WebController.UseCustomTransport = true;
        }
        // Set last, so an Init that threw partway can be called again.
        IsInited = true;
    }

    /// <summary>
    /// Makes the next Authorize send this account and platform; it does not sign in by itself.
    /// Native and a blank account are refused with an exception.
    /// </summary>
    public static void SetAccount(string account, Platform platform)
    {
        _isSocial = true;
        if (platform == Platform.Native)
            throw Logged("SetAccount platform do not mast native");
        Platform = platform;
        AccountId = account;
    }

    /// <summary>
    /// Serves getters and setters alike: returns text that isn't blank, otherwise logs if given a
    /// log and throws.
    /// </summary>
    private static string Filled(string? value, string failure, Action<string>? log = null)
    {
        if (!string.IsNullOrWhiteSpace(value))
            return value;
        log?.Invoke(failure);
        throw Missing(failure);
    }

    /// <summary>
    /// Returns the exception instead of throwing it, so callers can put it in a throw expression
    /// after ??.
    /// </summary>
    private static ArgumentNullException Logged(string failure)
    {
        InnerLogger.Log.Error(failure);
        return Missing(failure);
    }

    /// <summary>
    /// Passes null as the parameter name, because the one-argument constructor would take the text
    /// for that name.
    /// </summary>
    private static ArgumentNullException Missing(string failure) => new(null, failure);
}
