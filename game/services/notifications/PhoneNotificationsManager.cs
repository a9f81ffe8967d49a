namespace Grimwall;

/// <summary>Push notifications. Does nothing, because the desktop game sends none.</summary>
public static class PhoneNotificationsManager
{
    public static void Initialize() { }
}
