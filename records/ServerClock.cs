namespace Records;

/// <summary>The frame of every date in the records: game and server set their clocks by it.</summary>
public static class ServerClock
{
    public static readonly TimeSpan Offset = TimeSpan.FromHours(3);

    public static DateTime Now => DateTime.SpecifyKind(DateTime.UtcNow + Offset, DateTimeKind.Unspecified);
}
