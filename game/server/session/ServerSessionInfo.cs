namespace Grimwall.Scripts.SessionsCorvid;

/// <summary>The block of the configuration document that switches the session service on.</summary>
public sealed class ServerSessionInfo
{
    public bool Enable { get; set; }
    public string? Address { get; set; }
    public bool StatusEnable { get; set; }
    public bool CheckPauseEnable { get; set; }
}
