using System.Text.Json;

namespace Engine;

/// <summary>The localised texts, by key. content/texts/ has one file for each language.</summary>
public static class Texts
{
    private static readonly (string Name, string File)[] Files = [("English", "texts/en"), ("Russian", "texts/ru")];
    private static readonly HashSet<string> Missing = [];
    private static Dictionary<string, string>? _table;

    public static IEnumerable<string> Languages => Files.Select(f => f.Name);

    /// <summary>Raised after the language has changed and labels with a key have been updated.</summary>
    public static event Action LanguageChanged = delegate { };

    /// <summary>
    /// The current language, one of <see cref="Languages"/>. Setting another name only logs a warning.
    /// </summary>
    public static string Language
    {
        get;
        set
        {
            if (field == value)
                return;
            if (!Languages.Contains(value))
            {
                Log.Warning($"There are no texts in \"{value}\"");
                return;
            }
            field = value;
            _table = null;
            UiSystem.Reword();
            LanguageChanged();
        }
    } = "English";

    private static Dictionary<string, string> Table => _table ??= Read(Files.First(f => f.Name == Language).File);

    private static Dictionary<string, string> Read(string path)
    {
        if (Content.Load<string>(path) is not { } file)
        {
            Log.Error($"There are no texts at {path}");
            return [];
        }
        try
        {
            return JsonSerializer.Deserialize<Dictionary<string, string>>(file)!;
        }
        catch (JsonException e)
        {
            Log.Error($"{path}.json: {e.Message}");
            return [];
        }
    }

    public static bool Has(string key) => Table.ContainsKey(key);

    /// <summary>
    /// Returns the text of a key. For a missing key it returns the key itself and logs a warning once.
    /// </summary>
    public static string Get(string key)
    {
        if (Table.TryGetValue(key, out string? text))
            return text;
        if (key != "" && Missing.Add(Language + key))
            Log.Warning($"No text for \"{key}\" in {Language}");
        return key;
    }

    /// <summary>
    /// Returns the text of a key with "{0}" and so on filled in, or unformatted if the values don't match.
    /// </summary>
    public static string Format(string key, params ReadOnlySpan<object?> values)
    {
        string text = Get(key);
        try
        {
            return string.Format(System.Globalization.CultureInfo.InvariantCulture, text, values);
        }
        catch (FormatException)
        {
            Log.Warning($"The text of \"{key}\" has other places than its values");
            return text;
        }
    }

    /// <summary>Escapes a player's input, so that rich text doesn't interpret tags in it.</summary>
    public static string Plain(string text) => text.Replace("<", "<\u200B");
}
