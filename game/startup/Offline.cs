namespace Grimwall;

public static class Offline
{
    /// Whether the game plays without its server. Until it can, it never does.
    public static class Settings
    {
        public static bool IsOffline => false;
    }
}
