/*
 * Answers a sign-in with the token, the user's ids, flags for what was newly created, and the ban,
 * if any.
 */
namespace Halcyon.Auth;

public class AuthResponse
{
    public bool IsBanned { get; set; }
    public string Token { get; set; }
    public BanReason BanReason { get; set; }
    /// <summary>
    /// Holds DateTime.MinValue unless set, so it has meaning only together with IsBanned.
    /// </summary>
    public DateTime BanEnd { get; set; }
    public long UserId { get; set; }
    public short VersionId { get; set; }
    public bool IsNewAccount { get; set; }
    public bool IsNewDevice { get; set; }
    public bool IsNewUser { get; set; }
    public bool IsRogue { get; set; }
    public byte RoleId { get; set; }
    public DateTime LastEnter { get; set; }
    public int EnterNumber { get; set; }
    public bool IsFromMigration { get; set; }
}
