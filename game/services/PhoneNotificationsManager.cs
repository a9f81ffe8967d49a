namespace Grimwall;

/// Notices outside the game; a desktop gets none.
public static class PhoneNotificationsManager
{
    public static void Initialize() { }
}
