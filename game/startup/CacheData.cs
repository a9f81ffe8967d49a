/*
 * Keeps texts by key in a dictionary in memory only, with values written as JSON, and answers an
 * unknown key with an empty text.
 */
namespace Grimwall;

/// What the game needs to start without its server.
public static class CacheData
{
    private static readonly Dictionary<string, string> _texts = [];     // until the preferences stand

    public static void SaveDataToPrefs(string key, string value) => _texts[key] = value;
    public static string LoadDataFromPrefs(string key) => _texts.GetValueOrDefault(key, "");

    public static void SaveData<T>(string key, T value) => SaveDataToPrefs(key, Json.Write(value));
    public static void SaveData<T>(T value) => SaveData(typeof(T).Name, value);
    /// <summary>
    /// The key is the element type's name, so an array replaces a single value or a list saved
    /// without a key.
    /// </summary>
    public static void SaveData<T>(T[] value) => SaveData(typeof(T).Name, value);
    public static void SaveData<T>(List<T> value) => SaveData(typeof(T).Name, value);
}
