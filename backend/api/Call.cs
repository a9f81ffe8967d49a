using System.Globalization;
using System.Text.Json;

namespace Backend;

/// <summary>One API request. Its accessors validate each form field and throw a <c>Refusal</c> for a bad one.</summary>
public sealed class Call(
    IReadOnlyDictionary<string, string> fields,
    Catalogs catalogs,
    Database database,
    Settings settings
)
{
    private Player? _player;
    private Changes? _changes;

    public Catalogs Catalogs => catalogs;
    public Database Database => database;
    public Settings Settings => settings;
    public DateTime Now { get; } = ServerClock.Now;

    /// <summary>Who asks, known by the token.</summary>
    public Player Player
    {
        get => _player!;
        set
        {
            _player = value;
            _changes = null;
        }
    }
    public Changes Changes => _changes ??= new(Player, catalogs);
    public QuestBook Quests => new(Player, catalogs.All, Now);

    /// <summary>Battles that this request made or changed; they are written with the player.</summary>
    public BattleInfo? ChangedBattle { get; set; }

    /// <summary>The state that this request replaced by a new profile; it is set aside when the player is written.</summary>
    public Player? FormerPlayer { get; set; }

    public string Text(string name, int longest) =>
        fields.TryGetValue(name, out string? text) && text.Length <= longest
            ? text
            : throw new Refusal(ErrorCode.NotCorrectParams);

    public short Short(string name) =>
        short.TryParse(Text(name, 6), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out short value)
            ? value
            : throw new Refusal(ErrorCode.NotCorrectParams);

    public int Int(string name) =>
        int.TryParse(Text(name, 11), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int value)
            ? value
            : throw new Refusal(ErrorCode.NotCorrectParams);

    public long Long(string name) =>
        long.TryParse(Text(name, 20), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out long value)
            ? value
            : throw new Refusal(ErrorCode.NotCorrectParams);

    public bool Bool(string name) =>
        bool.TryParse(Text(name, 5), out bool value) ? value : throw new Refusal(ErrorCode.NotCorrectParams);

    /// <summary>A number that is a member of the enumeration.</summary>
    public T Member<T>(string name)
        where T : struct, Enum
    {
        int value = Int(name);
        if (value is < 0 or > short.MaxValue)
            throw new Refusal(ErrorCode.NotCorrectParams);
        var member = (T)Enum.ToObject(typeof(T), value);
        return Enum.IsDefined(member) ? member : throw new Refusal(ErrorCode.NotCorrectParams);
    }

    public T Data<T>()
    {
        try
        {
            return Json.Read<T>(Text("data", Form.MostBytes)) ?? throw new Refusal(ErrorCode.NotDeserializeRequest);
        }
        catch (Exception e) when (e is JsonException or NotSupportedException)
        {
            throw new Refusal(ErrorCode.NotDeserializeRequest);
        }
    }
}
