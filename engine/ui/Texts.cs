using System.Text.Json;

namespace Engine;

/// What the player reads, by key: content/texts/ has one file for each language.
public static class Texts
{
    private static readonly (string Name, string File)[] Files = [("English", "texts/en"), ("Russian", "texts/ru")];
    private static readonly HashSet<string> Missing = [];
    private static Dictionary<string, string>? _table;

    public static IEnumerable<string> Languages => Files.Select(f => f.Name);
    /// After another language was chosen; labels with a key show it already.
    public static event Action LanguageChanged = delegate { };

    /// The name of one of <see cref="Languages"/>; others are ignored.
    public static string Language
    {
        get;
        set
        {
            if (field == value) return;
            if (!Languages.Contains(value)) { Log.Warning($"There are no texts in \"{value}\""); return; }
            field = value;
            _table = null;
            Interface.Reword();
            LanguageChanged();
        }
    } = "English";

    private static Dictionary<string, string> Table => _table ??= Read(Files.First(f => f.Name == Language).File);
    private static Dictionary<string, string> Read(string path)
    {
        if (Content.Load<string>(path) is not { } file) { Log.Error($"There are no texts at {path}"); return []; }
        try { return JsonSerializer.Deserialize<Dictionary<string, string>>(file)!; }
        catch (JsonException e) { Log.Error($"{path}.json: {e.Message}"); return []; }
    }

    public static bool Has(string key) => Table.ContainsKey(key);
    /// A key without a text is shown itself, and logged once.
    public static string Get(string key)
    {
        if (Table.TryGetValue(key, out string? text)) return text;
        if (key != "" && Missing.Add(Language + key)) Log.Warning($"No text for \"{key}\" in {Language}");
        return key;
    }
    /// Fills "{0}" and so on. A text whose places don't fit is shown as it stands.
    public static string Format(string key, params ReadOnlySpan<object?> values)
    {
        string text = Get(key);
        try { return string.Format(System.Globalization.CultureInfo.InvariantCulture, text, values); }
        catch (FormatException) { Log.Warning($"The text of \"{key}\" has other places than its values"); return text; }
    }

    /// What a player typed, for use inside rich text: shown as it stands.
    public static string Plain(string text) => text.Replace("<", "<\u200B");
}
