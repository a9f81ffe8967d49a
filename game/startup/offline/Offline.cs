namespace Grimwall;

public static class Offline
{
    /// <summary>Whether the game plays without its server.</summary>
    public static class Settings
    {
        public const string OfflineModeEnabledKey = "OfflineModeEnabled";
        private const string YES = "1";
        private static bool _isOffline;

        /// <summary>
        /// Whether the game is in offline mode. Once true, it stays true until the game has reconnected.
        /// </summary>
        public static bool IsOffline => _isOffline = _isOffline || (!Connection.IsExist && IsOfflineModeEnabled);

        /// <summary>Whether the server allowed offline mode at the last connection.</summary>
        public static bool IsOfflineModeEnabled => CacheData.LoadDataFromPrefs(OfflineModeEnabledKey) == YES;

        public static void Update() =>
            CacheData.SaveDataToPrefs(OfflineModeEnabledKey, DB.Config.GetValue(OfflineModeEnabledKey, 0).ToString());

        internal static void Leave() => _isOffline = false;

        internal static void Enter() => _isOffline = true;
    }
}
