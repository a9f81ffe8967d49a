namespace Grimwall;

/// <summary>Selects which device id a debug build signs in with.</summary>
public enum AuthorizationIdType
{
    DeviceId = 0,
    DeviceIdWithProcessId = 1,
    DeviceIdAndStrFromIdField = 2,
    StrFromField = 3,
    AlwaysNewAccount = 4,
    SocialId = 5,
}
