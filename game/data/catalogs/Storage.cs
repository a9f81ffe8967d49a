/*
 * Keeps the scene names used in code as constants, and a table from battle scene names to
 * upper-case keys. The two are separate, so a new battle scene may need an entry in both.
 */
namespace DataTransfer;

public static class Storage
{
    public static class Scene
    {
        public const string MAIN_MENU = "MainMenu";
        public const string STARTUP = "Startup";
        /// <summary>
        /// The value differs from the constant's name and contains a space, so the two are not
        /// interchangeable.
        /// </summary>
        public const string CINEMATIC = "intro GWL";
        public const string ALLEYWAY = "Alleyway";
        public const string ASSAULT = "Assault";
        public const string POOL = "Pool";
        public const string ROOF = "Roof";
        public const string TEST_MAP = "TestMap";
        public const string SERVER_NOT_WORKING = "ServerNotWorking";
    }

    /// <summary>
    /// Lookups are case-sensitive, and the indexer throws for a scene that is not listed.
    /// </summary>
    public static class SceneMap
    {
        /// <summary>The scenes of battles.</summary>
        public static readonly Dictionary<string, string> StepsSceneMap = new()
        {
            ["Alleyway"] = "ALLEYWAY",
            ["Assault"] = "ASSAULT",
            ["Backstreet"] = "BACKSTREET",
            ["CyberCity"] = "CYBER_CITY",
            ["Dustyard"] = "DUSTYARD",
            ["Poolside"] = "POOLSIDE",
            ["Terminal"] = "TERMINAL",
            ["Roof"] = "ROOF",
            ["Gallery"] = "GALLERY",
            ["TestMap"] = "TEST_MAP",
        };
    }
}
