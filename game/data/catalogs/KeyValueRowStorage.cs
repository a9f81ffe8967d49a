using System.Globalization;

namespace Grimwall.Scripts.DataTransfer.NadirDataModel;

/// <summary>Remote configuration: named values with which the server tunes the game.</summary>
public sealed class KeyValueRowStorage : BaseCatalog<KeyValueRow>
{
    /// <summary>Numbers may be written with a comma or a point.</summary>
    public T GetValue<T>(string key, T defaultValue)
        where T : IParsable<T>
    {
        if (GetItemByName(key) is not { } row)
        {
            Log.Error($"KeyValueRowStorage {key} not found");
            return defaultValue;
        }
        if (typeof(T) == typeof(string))
            return (T)(object)row.Value;
        if (T.TryParse(row.Value?.Replace(',', '.'), CultureInfo.InvariantCulture, out T? value))
            return value;
        Log.Error($"KeyValueRowStorage {key} can't be read: {row.Value}");
        return defaultValue;
    }
}
