/*
 * Each logging method asks IsLogEnabled first, then sends the message, prefixed with its contexts,
 * to the engine log at its level. The list variants turn the items into one message and pass it on
 * to the plain methods.
 */
namespace Zent;

/// <summary>
/// Debug logging: a line is printed only in debug builds, and only when all of its contexts are enabled.
/// </summary>
public static class ZQDebug
{
    /// <summary>
    /// Masking out the enabled contexts must leave nothing: with only Battle enabled, a line marked
    /// Battle | Bots leaves Bots and isn't printed.
    /// </summary>
    public static bool IsLogEnabled(LogContext context) =>
        GameSettings.Settings.isDebug && (context & ~GameSettings.Settings.logContext) == 0;

    public static void Log(string message, LogContext context)
    {
        if (IsLogEnabled(context))
            Engine.Log.Info(Line(message, context));
    }

    public static void LogWarning(string message, LogContext context)
    {
        if (IsLogEnabled(context))
            Engine.Log.Warning(Line(message, context));
    }

    public static void LogError(string message, LogContext context)
    {
        if (IsLogEnabled(context))
            Engine.Log.Error(Line(message, context));
    }

    public static void LogList<T>(IEnumerable<T> list, string message, LogContext context)
    {
        // Log tests this again, but testing here first avoids enumerating the list and building
        // text for a line that won't be printed.
        if (IsLogEnabled(context))
            Log(GetListMessage(list, message), context);
    }

    public static void LogListWarning<T>(IEnumerable<T> list, string message, LogContext context)
    {
        if (IsLogEnabled(context))
            LogWarning(GetListMessage(list, message), context);
    }

    public static void LogListError<T>(IEnumerable<T> list, string message, LogContext context)
    {
        if (IsLogEnabled(context))
            LogError(GetListMessage(list, message), context);
    }

    /// <summary>
    /// Enumerates the list at once, whatever the settings. A message "Found: " with items 1 and 2
    /// gives "Found: &lt;1&gt;&lt;2&gt;"; nodes appear by name, and a null item as &lt;&gt;.
    /// </summary>
    public static string GetListMessage<T>(IEnumerable<T> list, string message) =>
        message + string.Concat(list.Select(item => $"<{(item is Node node ? node.Name : item)}>"));

    /// <summary>
    /// Combined flags are listed with commas, as in "[Battle, Bots] message".
    /// </summary>
    private static string Line(string message, LogContext context) => $"[{context}] {message}";
}
