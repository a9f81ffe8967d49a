/*
 * Maps a server type to its address, taken from the loaded Config or, for developers' servers,
 * from GameSettings, and names the document that Config is read from.
 */
namespace Grimwall;

/// <summary>Resolves the addresses of the game server and of the configuration document.</summary>
public static class ServerConnectSettings
{
    public static string GetConnectionString(ServerType serverType)
    {
        switch (serverType)
        {
            // Config must be loaded first; until then, or when it lacks the address, the result is
            // empty.
            case ServerType.First:
                return Config.Instance?.ServerAddress1 ?? "";
            case ServerType.Second:
                return Config.Instance?.ServerAddress2 ?? "";
            case ServerType.Third:
                return Config.Instance?.ServerAddress3 ?? "";
            case ServerType.DeveloperA:
                return GameSettings.Settings.developerA;
            case ServerType.DeveloperB:
                return GameSettings.Settings.developerB;
            default:
                ZQDebug.LogError($"UnknownServerType {serverType}", LogContext.General);
                return "";
        }
    }

    /// <summary>
    /// The store picks the document: GooglePlay gives Config_GooglePlay.json.
    /// </summary>
    public static string GetConfigLocation() =>
        $"{Connection.CONFIG_SERVER_URL}Config_{GameSettings.Settings.store}.json";
}
