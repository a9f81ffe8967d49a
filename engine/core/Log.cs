using System.Text.RegularExpressions;

namespace Engine;

/// <summary>The developer's log. Thread-safe; writes plain text to the terminal and raises <c>Written</c>.</summary>
public static partial class Log
{
    /// <summary>Raised for each line, on the thread that wrote it.</summary>
    public static event Action<LogLevel, string> Written = delegate { };
    public static int Errors;

    /// <summary>Whether the terminal gets only warnings and errors.</summary>
    public static bool IsTerminalQuiet;

    public static void Info(string line) => Write(LogLevel.Info, line);

    public static void Warning(string line) => Write(LogLevel.Warning, line);

    public static void Error(string line) => Write(LogLevel.Error, line);

    public static void Failure(Exception failure, object? where = null) =>
        Write(LogLevel.Error, where is null ? failure.ToString() : $"{where}: {failure}");

    private static void Write(LogLevel level, string line)
    {
        if (level == LogLevel.Error)
            Interlocked.Increment(ref Errors);
        line = Markup().Replace(line, "");
        if (level != LogLevel.Info)
            (level == LogLevel.Error ? Console.Error : Console.Out).WriteLine($"{level}: {line}");
        else if (!IsTerminalQuiet)
            Console.WriteLine(line);
        Written(level, line);
    }

    /// <summary>Colour and weight tags, and the control characters with which a stranger's text could steer a terminal.</summary>
    [GeneratedRegex(@"</?(b|i|color|size)(=[#\w]+)?>|[\p{Cc}-[\n\t]]")]
    private static partial Regex Markup();
}
