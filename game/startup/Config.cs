using Grimwall.Scripts.SessionsCorvid;

namespace Grimwall;

/// <summary>The configuration document of this build's store.</summary>
public sealed class Config
{
    /// <summary>The configuration; null until it is loaded.</summary>
    public static Config? Instance { get; private set; }

    public string? ServerAddress1 { get; set; }
    public string? ServerAddress2 { get; set; }
    public string? ServerAddress3 { get; set; }
    public string? PrivacyPolicy { get; set; }
    public string? PrivacyPolicyRu { get; set; }
    public string? TermsOfService { get; set; }
    public string? TermsOfServiceRu { get; set; }

    /// <summary>The oldest version of the game that may start.</summary>
    public string? MinVersion { get; set; }
    public string? ShopLink { get; set; }
    public bool StartupAvailable { get; set; }
    public string? PhotonID { get; set; }
    public bool CatalogCacheEnabled { get; set; }
    public ServerSessionInfo? ServerSession { get; set; }

    public static void SetConfig(string jsonString) => Instance = Json.Read<Config>(jsonString);
}
