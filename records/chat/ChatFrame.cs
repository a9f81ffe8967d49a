namespace Records;

public enum ChatFrameType
{
    // from the game
    Connect = 1,
    Subscribe = 2,
    Publish = 3,
    Status = 4,

    // from the service
    Connected = 11,
    Subscribed = 12,
    Messages = 13,
    Refused = 14,
}

/// <summary>One published message: the sender's user id and the JSON of a <see cref="MessageData"/>.</summary>
public sealed record ChatPost(string Sender, string Text);

/// <summary>What game and chat service say to each other, as JSON in one WebSocket message.</summary>
public sealed record ChatFrame(ChatFrameType Type)
{
    public const string Route = "/Chat/";
    public const string GameAppId = "6f1d3c52-8a47-4be0-9c15-27e4a0b9d863";
    public const int HistoryKept = 50;

    public string? AppId { get; init; }
    public string? Token { get; init; }
    public string[]? Channels { get; init; }

    /// <summary>How many earlier messages of each channel a subscriber wants.</summary>
    public int History { get; init; }
    public int Status { get; init; }
    public string? Channel { get; init; }
    public string? Text { get; init; }
    public ChatPost[]? Posts { get; init; }

    public byte[] ToBytes() => System.Text.Encoding.UTF8.GetBytes(Json.Write(this));

    /// <summary>Null when the bytes are no frame.</summary>
    public static ChatFrame? Read(ReadOnlySpan<byte> bytes) =>
        Json.TryRead<ChatFrame>(System.Text.Encoding.UTF8.GetString(bytes));
}
