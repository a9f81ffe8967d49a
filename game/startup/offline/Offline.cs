namespace Grimwall;

public static class Offline
{
    /// Whether the game plays without its server.
    public static class Settings
    {
        public const string OfflineModeEnabledKey = "OfflineModeEnabled";
        private const string YES = "1";
        private static bool _isOffline;

        /// Whether the game is in offline mode. Once true, it stays true until the game has reconnected.
        public static bool IsOffline => _isOffline = _isOffline || (!Connection.IsExist && IsOfflineModeEnabled);
        /// Whether the server allowed offline mode at the last connection.
        public static bool IsOfflineModeEnabled => CacheData.LoadDataFromPrefs(OfflineModeEnabledKey) == YES;

        public static void Update() => CacheData.SaveDataToPrefs(OfflineModeEnabledKey, DB.Config.GetValue(OfflineModeEnabledKey, 0).ToString());
        internal static void Leave() => _isOffline = false;
        internal static void Enter() => _isOffline = true;
    }
}
