namespace Grimwall;

public static class DateTimeExtender
{
    private static readonly DateTime _epochStart = DateTime.UnixEpoch;

    /// <summary>Whole seconds since 1970. A local time gives seconds of the local clock.</summary>
    public static long ToUnixTime(this DateTime time) => (long)(time - _epochStart).TotalSeconds;

    public static DateTime FromUnixTime(this long seconds) => _epochStart.AddSeconds(seconds);

    /// <summary>Formats a duration as "01:02:05" or "1 DAYS 02:03:04".</summary>
    public static string TimeSpanToString(this TimeSpan span) =>
        (span.Days <= 0 ? "" : $"{span.Days} DAYS ") + $"{span.Hours:00}:{span.Minutes:00}:{span.Seconds:00}";

    public static string TimeSpanToString(this int seconds) => TimeSpan.FromSeconds(seconds).TimeSpanToString();
}
