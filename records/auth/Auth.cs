/*
 * Carries the data of a sign-in: AuthRequest goes in, and AuthResponse brings back the token, the
 * user and any ban. ShortUserRequest asks only for the profile bound to an account, and
 * ShortUserResponse answers it.
 */
namespace Halcyon.Auth;

public enum BanReason : byte { None = 0, Offence = 1 }

public class AuthRequest
{
    public string DeviceUid { get; set; }
    public string? AccountUid { get; set; }
    public Platform Platform { get; set; }
    public Store Store { get; set; }
    public Language Language { get; set; }
    public string Version { get; set; }

    [JsonIgnore] public bool IsSocial => !IsNative;
    /// <summary>
    /// Computed from Platform and kept out of the JSON, so a receiver works it out again and it
    /// cannot contradict Platform.
    /// </summary>
    [JsonIgnore] public bool IsNative => Platform == Platform.Native;
    /// <summary>
    /// The id to sign in with. Native uses the device's id, any other platform the account's, which
    /// may be null.
    /// </summary>
    [JsonIgnore] public string? Uid => IsNative ? DeviceUid : AccountUid;
}

public class AuthResponse
{
    public bool IsBanned { get; set; }
    public string Token { get; set; }
    public BanReason BanReason { get; set; }
    /// <summary>
    /// Not nullable: until it is set it holds DateTime.MinValue, so look at IsBanned first.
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

public class ShortUserRequest
{
    public string AccountUid { get; set; }
    public Platform Platform { get; set; }

    /// <summary>
    /// The opposite of IsNative, so any platform but Native counts as social.
    /// </summary>
    [JsonIgnore] public bool IsSocial => !IsNative;
    [JsonIgnore] public bool IsNative => Platform == Platform.Native;
}

/// <summary>The profile bound to an account; empty when there is none.</summary>
public struct ShortUserResponse
{
    public long? UserId { get; set; }
    public byte? Level { get; set; }
    public string? Name { get; set; }
    public DateTime? LastEventTime { get; set; }
    public DateTime? CreationDate { get; set; }
}
