namespace Corvid.Protocol;

/// <summary>The session service's frame layout: a version byte, an event byte, then the big-endian payload.</summary>
public static class Options
{
    public const int MinBodySize = 2;
    public const byte ApiVers = 4;
    public const int EventIndex = 1;
    public const int BufferRegLen = 52;

    public static ILogger? Logger { get; private set; }

    public static void SetLogger(ILogger logger) => Logger = logger;
}
