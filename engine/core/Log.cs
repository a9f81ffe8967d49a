namespace Engine;

/// <summary>The developer's log. Thread-safe; writes to the console and raises <c>Written</c>.</summary>
public static class Log
{
    /// <summary>Raised for each line, on the thread that wrote it.</summary>
    public static event Action<LogLevel, string> Written = delegate { };
    public static int Errors;

    public static void Info(string line) => Write(LogLevel.Info, line);

    public static void Warning(string line) => Write(LogLevel.Warning, line);

    public static void Error(string line) => Write(LogLevel.Error, line);

    public static void Failure(Exception failure, object? where = null) =>
        Write(LogLevel.Error, where is null ? failure.ToString() : $"{where}: {failure}");

    private static void Write(LogLevel level, string line)
    {
        if (level == LogLevel.Error)
            Interlocked.Increment(ref Errors);
        (level == LogLevel.Error ? Console.Error : Console.Out).WriteLine(
            level == LogLevel.Info ? line : $"{level}: {line}"
        );
        Written(level, line);
    }
}
