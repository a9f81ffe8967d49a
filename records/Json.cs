using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization.Metadata;

namespace Records;

/// <summary>The JSON format of all records, shared by the game, the services and their caches.</summary>
public static class Json
{
    public static readonly JsonSerializerOptions Options = new()
    {
        PropertyNameCaseInsensitive = true,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        Converters = { new ClockTime() },
    };

    public static string Write<T>(T value) => JsonSerializer.Serialize(value, Options);

    public static T? Read<T>(string text) => JsonSerializer.Deserialize<T>(text, Options);

    /// <summary>Reads a text from outside; null when it isn't such a record.</summary>
    public static T? TryRead<T>(string? text)
        where T : class
    {
        try
        {
            return Read<T>(text ?? "");
        }
        catch (JsonException)
        {
            return null;
        }
    }

    /// <summary>
    /// Learns a record and all below it, which takes longer than to read them. On any thread, before the text comes.
    /// </summary>
    public static void Prepare(Type type)
    {
        var known = new HashSet<Type>();
        Options.MakeReadOnly(populateMissingResolver: true);
        Learn(type);

        void Learn(Type? type)
        {
            if (type is null || !known.Add(type))
                return;
            JsonTypeInfo info = Options.GetTypeInfo(type);
            Learn(info.ElementType);
            foreach (JsonPropertyInfo property in info.Properties)
                Learn(property.PropertyType);
        }
    }

    /// <summary>Converts dates as server-clock times, without a time zone.</summary>
    private sealed class ClockTime : JsonConverter<DateTime>
    {
        public override DateTime Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
            DateTime.SpecifyKind(reader.GetDateTime(), DateTimeKind.Unspecified);

        public override void Write(Utf8JsonWriter writer, DateTime value, JsonSerializerOptions options) =>
            writer.WriteStringValue(DateTime.SpecifyKind(value, DateTimeKind.Unspecified));
    }
}
