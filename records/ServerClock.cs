namespace Records;

/// <summary>The time base of all dates in the records, shared by game and server.</summary>
public static class ServerClock
{
    public static readonly TimeSpan Offset = TimeSpan.FromHours(3);

    public static DateTime Now => DateTime.SpecifyKind(DateTime.UtcNow + Offset, DateTimeKind.Unspecified);

    /// <summary>The day by which the survival mode's rewards are counted.</summary>
    public static DateTime Today => DateTime.UtcNow.Date;
}
