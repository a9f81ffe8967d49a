/*
 * Logs that a reply brought no data and returns the exception, which the caller throws.
 */
namespace Grimwall;

internal static class DataSteps
{
    public static Exception NothingCame<T>()
    {
        string what = "Данные с сервера не пришли: " + typeof(T).Name;
        ZQDebug.LogError(what, LogContext.DAL);
        return new InvalidDataException(what);
    }
}
