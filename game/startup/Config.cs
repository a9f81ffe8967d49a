using Grimwall.Scripts.SessionsCorvid;

namespace Grimwall;

/// The configuration document of this build's store.
public sealed class Config
{
    /// The configuration; null until it is loaded.
    public static Config? Instance { get; private set; }

    public string? ServerAddress1 { get; set; }
    public string? ServerAddress2 { get; set; }
    public string? ServerAddress3 { get; set; }
    public string? PrivacyPolicy { get; set; }
    public string? PrivacyPolicyRu { get; set; }
    public string? TermsOfService { get; set; }
    public string? TermsOfServiceRu { get; set; }
    /// The oldest version of the game that may start.
    public string? MinVersion { get; set; }
    public string? ShopLink { get; set; }
    public bool StartupAvailable { get; set; }
    public string? PhotonID { get; set; }
    public bool CatalogCacheEnabled { get; set; }
    public ServerSessionInfo? ServerSession { get; set; }

    public static void SetConfig(string jsonString) => Instance = Json.Read<Config>(jsonString);
}

public enum ServerType : byte { First = 1, Second = 2, Third = 3, DeveloperA = 20, DeveloperB = 30 }

/// Resolves the addresses of the game server and of the configuration document.
public static class ServerConnectSettings
{
    public static string GetConnectionString(ServerType serverType)
    {
        switch (serverType)
        {
            case ServerType.First: return Config.Instance?.ServerAddress1 ?? "";
            case ServerType.Second: return Config.Instance?.ServerAddress2 ?? "";
            case ServerType.Third: return Config.Instance?.ServerAddress3 ?? "";
            case ServerType.DeveloperA: return GameSettings.Settings.developerA;
            case ServerType.DeveloperB: return GameSettings.Settings.developerB;
            default:
                ZQDebug.LogError($"UnknownServerType {serverType}", LogContext.General);
                return "";
        }
    }
    public static string GetConfigLocation() => $"{Connection.CONFIG_SERVER_URL}Config_{GameSettings.Settings.store}.json";
}

public static class GameUpdate
{
    public static void OpenStore() => Machine.OpenLink(Config.Instance?.ShopLink ?? "");
}
