namespace Grimwall;

/// Push notifications. Does nothing, because the desktop game sends none.
public static class PhoneNotificationsManager
{
    public static void Initialize() { }
}
