/*
 * Names the account whose profile is wanted; IsSocial and IsNative follow from Platform.
 */
namespace Halcyon.Auth;

public class ShortUserRequest
{
    public string AccountUid { get; set; }
    public Platform Platform { get; set; }

    [JsonIgnore]
    public bool IsSocial => !IsNative;

    [JsonIgnore]
    public bool IsNative => Platform == Platform.Native;
}
