using System.Text.Json;

namespace Grimwall;

/// <summary>The analytics service: a file in the data folder with one JSON line for each event. Nothing is sent.</summary>
public static class AnalyticsLog
{
    public const string ValueParameter = "value";
    public const string CurrencyParameter = "currency";
    public const string PriceParameter = "price";
    public const string AchievementIdParameter = "achievement_id";
    public const string UnlockAchievementEvent = "unlock_achievement";
    public const int LargestFile = 1024 * 1024;

    private static readonly JsonWriterOptions _readable = new() { Encoder = Json.Options.Encoder };

    public static string FilePath => Path.Combine(App.DataFolder, "analytics.jsonl");

    /// <summary>The file before the current one. It is replaced when the current one is full.</summary>
    public static string OlderFilePath => Path.Combine(App.DataFolder, "analytics-older.jsonl");

    public static string UserId { get; set; } = "";

    /// <summary>Returns why the file can't be written, or null when it can.</summary>
    public static string? CheckDependencies() => Append([]);

    /// <summary>A parameter's kind follows from its value: a text, a real for a double, else an integer.</summary>
    public static void Write(string name, params ReadOnlySpan<(string Name, object Value)> parameters)
    {
        using var line = new MemoryStream();
        using (var json = new Utf8JsonWriter(line, _readable))
        {
            json.WriteStartObject();
            json.WriteString("time", DateTime.UtcNow);
            json.WriteString("user", UserId);
            json.WriteString("event", name);
            json.WriteStartArray("parameters");
            foreach (var (key, value) in parameters)
                WriteParameter(json, key, value);
            json.WriteEndArray();
            json.WriteEndObject();
        }
        line.WriteByte((byte)'\n');
        if (Append(line.ToArray()) is { } failure)
            ZQDebug.LogWarning($"The event {name} is lost: {failure}", LogContext.Analytics);
    }

    private static void WriteParameter(Utf8JsonWriter json, string name, object value)
    {
        json.WriteStartObject();
        json.WriteString("name", name);
        if (value is string text)
            json.WriteString("text", text);
        else if (value is double real)
            json.WriteNumber("real", real);
        else
            json.WriteNumber("integer", Convert.ToInt64(value));
        json.WriteEndObject();
    }

    private static string? Append(byte[] bytes)
    {
        try
        {
            Directory.CreateDirectory(App.DataFolder);
            var file = new FileInfo(FilePath);
            if (file.Exists && file.Length + bytes.Length > LargestFile)
                file.MoveTo(OlderFilePath, overwrite: true);
            File.AppendAllBytes(FilePath, bytes);
            return null;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            return failure.Message;
        }
    }
}
