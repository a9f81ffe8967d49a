using Grimwall.Scripts.SessionsCorvid;

namespace Grimwall;

/// The configuration document of this build's store.
public sealed class Config
{
    /// None until it is loaded.
    public static Config? Instance { get; private set; }

    public string? ServerAddress1 { get; set; }
    public ServerSessionInfo? ServerSession { get; set; }

    public static void SetConfig(string jsonString) => Instance = Json.Read<Config>(jsonString);
}
