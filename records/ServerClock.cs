namespace Records;

/// <summary>The time base of all dates in the records, shared by game and server.</summary>
public static class ServerClock
{
    /// <summary>
    /// The environment variable that sets this clock forward or back by seconds, in a game and the services that it
    /// starts. Tests keep clear of midnight with it.
    /// </summary>
    public const string ShiftVariable = "GRIMWALL_CLOCK_SHIFT";

    public static readonly TimeSpan Offset = TimeSpan.FromHours(3);

    private static readonly TimeSpan _shift = TimeSpan.FromSeconds(
        long.TryParse(Environment.GetEnvironmentVariable(ShiftVariable), out long seconds) ? seconds : 0
    );

    public static DateTime UtcNow => DateTime.UtcNow + _shift;

    public static DateTime Now => DateTime.SpecifyKind(UtcNow + Offset, DateTimeKind.Unspecified);

    /// <summary>The day by which the survival mode's rewards are counted.</summary>
    public static DateTime Today => UtcNow.Date;
}
