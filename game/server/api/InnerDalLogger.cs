/*
 * Passes the API client's messages to ZQDebug under the General context, errors through LogError.
 */
using Dal.Core;

namespace Grimwall.Scripts.Zent;

public sealed class InnerDalLogger : IInnerLogger
{
    public void Information(string message) => ZQDebug.Log(message, LogContext.General);

    public void Error(string message) => ZQDebug.LogError(message, LogContext.General);
}
