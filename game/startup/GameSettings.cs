using System.Diagnostics;

namespace Grimwall;

/// <summary>The build's settings: store, server, debug options and bundles.</summary>
public sealed class GameSettings : Asset
{
    public const string SERVER_KEY = "srv";
    private const string FILE_NAME = "GameSettings";
    private const int ACCOUNTS = 500_000;

    /// <summary>The bundles' version, a whole number. Changing it downloads them again.</summary>
    public string bundleVersion = "";

    /// <summary>The matchmaking version: players with different values never share a room.</summary>
    public string photonID = "";
    public Store store = Store.GooglePlay;
    public ServerType serverType = ServerType.First;

    /// <summary>The developers' own servers.</summary>
    public string developerA = "http://127.0.0.1:5561/";
    public string developerB = "http://127.0.0.1:5571/";
    public Platform EditorSocialPlatform = Platform.GooglePlayGames;
    public bool isDebug;
    public LogContext logContext;
    public AuthorizationIdType authorizationIdType;
    public string? deviceIdField;
    public bool loadAllBundlesAtStart = true;
    public BundlesSourceType bundlesSource;

    /// <summary>The bundles of this build, as JSON.</summary>
    public string localBundleData = "[]";

    public static GameSettings Settings => field ??= Content.Load<GameSettings>(FILE_NAME) ?? new();

    /// <summary>The server to use: a developer's stored choice, else the build's.</summary>
    public static ServerType ServerType
    {
        get
        {
            string chosen = Preferences.Protected.GetText(SERVER_KEY);
            if (chosen == "")
                return Settings.serverType;
            if (Enum.TryParse(chosen, ignoreCase: true, out ServerType type) && Enum.IsDefined(type))
                return type;
            ZQDebug.LogError($"There is no server \"{chosen}\"", LogContext.General);
            return Settings.serverType;
        }
    }
    public static string ConnectionString => ServerConnectSettings.GetConnectionString(ServerType);

    /// <summary>
    /// The matchmaking version as sent, with a suffix that keeps banned players and debug builds apart.
    /// </summary>
    public string PhotonIDFinal =>
        UserData.PlayerProfile is null ? ""
        : Dal.Settings.IsBan ? photonID + ".1"
        : isDebug ? photonID + "_dev"
        : photonID;

    public static bool StreamingAssetsBundles =>
        Settings.bundlesSource is BundlesSourceType.StreamingAssets or BundlesSourceType.FromEditor;

    // bundles come neither from an editor's disk nor from a store
    public static bool LoadAssetsFromDisk => false;
    public static bool GooglePlayDelivery => false;

    public static string GetDeviceId()
    {
        GameSettings settings = Settings;
        string device = Machine.Id;
        return !settings.isDebug
            ? device
            : settings.authorizationIdType switch
            {
                AuthorizationIdType.DeviceIdWithProcessId => WithProcess(device),
                AuthorizationIdType.DeviceIdAndStrFromIdField => device + settings.deviceIdField,
                AuthorizationIdType.StrFromField or AuthorizationIdType.SocialId => settings.deviceIdField ?? "",
                AuthorizationIdType.AlwaysNewAccount =>
                    $"{device}{Random.Shared.Next(ACCOUNTS)}{Random.Shared.Next(ACCOUNTS)}",
                _ => device,
            };
    }

    private static string WithProcess(string device)
    {
        using var process = Process.GetCurrentProcess();
        return $"{device} {Environment.MachineName} {process.ProcessName} {Process.GetProcessesByName(process.ProcessName).Length}";
    }
}
