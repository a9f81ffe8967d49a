/*
 * Stores values as JSON text in the protected preferences, under a key that the caller gives or
 * that is taken from the type's name. The SaveData overloads end in SaveDataToPrefs and the
 * TryGetData ones in LoadDataFromPrefs, so both sides build the same key. A later save under that
 * key replaces the entry.
 */
using System.Diagnostics.CodeAnalysis;

namespace Grimwall;

/// <summary>The offline cache: the server's last replies by key, from which the game can start without it.</summary>
public static class CacheData
{
    private const string PREFS_KEY = "Cache_{0}";
    private static PreferenceStore Store => Preferences.Protected;

    public static void SaveDataToPrefs(string key, string value) => Store.Set(string.Format(PREFS_KEY, key), value);

    public static string LoadDataFromPrefs(string key) => Store.GetText(string.Format(PREFS_KEY, key));

    public static void SaveData<T>(string key, T value) => SaveDataToPrefs(key, Json.Write(value));

    public static void SaveData<T>(T value) => SaveData(typeof(T).Name, value);

    public static void SaveData<T>(T[] value) => SaveData(typeof(T).Name, value);

    /// <summary>
    /// Named after the element, as with arrays: a list of UserWeapon goes under Cache_UserWeapon,
    /// where the list overload of TryGetData looks. The list's own type name would be the same for
    /// every element type.
    /// </summary>
    public static void SaveData<T>(List<T> value) => SaveData(typeof(T).Name, value);

    public static bool TryGetData<T>(string key, [NotNullWhen(true)] out T? value)
    {
        string text = LoadDataFromPrefs(key);
        value = text == "" ? default : Json.Read<T>(text);
        if (value is not null)
            return true;
        ZQDebug.LogError($"Данные {key} отсутствуют в кеше", LogContext.Startup);
        return false;
    }

    public static bool TryGetData<T>([NotNullWhen(true)] out T? value) => TryGetData(typeof(T).Name, out value);

    /// <summary>Appends the cached items to the list; false when none are cached.</summary>
    public static bool TryGetData<T>(List<T> list)
    {
        if (!TryGetData(typeof(T).Name, out List<T>? stored))
            return false;
        list.AddRange(stored);
        return true;
    }
}
