/*
 * Describes who signs in and from which platform, store and version.
 */
namespace Halcyon.Auth;

public class AuthRequest
{
    public string DeviceUid { get; set; }
    public string? AccountUid { get; set; }
    public Platform Platform { get; set; }
    public Store Store { get; set; }
    public Language Language { get; set; }
    public string Version { get; set; }

    [JsonIgnore]
    public bool IsSocial => !IsNative;

    [JsonIgnore]
    public bool IsNative => Platform == Platform.Native;

    /// <summary>
    /// Picks the id by platform: DeviceUid on Native, otherwise AccountUid, which can be null.
    /// </summary>
    [JsonIgnore]
    public string? Uid => IsNative ? DeviceUid : AccountUid;
}
