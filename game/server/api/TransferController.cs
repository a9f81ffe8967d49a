/*
 * Posts a task from a coroutine and tries again after each failure, until a reply without an error
 * comes or the attempts run out. PostTransportEngine starts the loop with 50 attempts;
 * RequestToServerWait can also be run directly with another count. A run that reaches its end
 * calls one of the two callbacks, once: success with the reply's text, or failure with the last
 * error.
 */
using Dal.Transport;

namespace Grimwall.Scripts.DataTransfer;

/// <summary>The game's HTTP transport: retries a failed request for some minutes before it gives up.</summary>
public static class TransferController
{
    private const int DEFAULT_REPEAT = 50;
    private const float DEFAULT_TIMEOUT = 5;

    public static void PostTransportEngine(
        TransportTask task,
        Action<string, int>? callback,
        Action<string>? failCallback
    ) => CoroutineContainer.Start(RequestToServerWait(task, callback, failCallback, DEFAULT_REPEAT));

    public static IEnumerator RequestToServerWait(
        TransportTask task,
        Action<string, int>? successCallback,
        Action<string>? failCallback,
        int repeatCount
    )
    {
        string? error = null;
        for (int i = 0; i < repeatCount; i++)
        {
            using var end = new CancellationTokenSource();
            Task<WebReply> request = Web.Post(
                Dal.Settings.WebHost + task.Address,
                task.PostParams ?? [],
                task.HeadParams ?? [],
                end.Token
            );
            try
            {
                yield return new WaitUntil(() => request.IsCompleted);
            }
            finally
            {
                // This has no effect on a completed request. It matters when the iterator is
                // disposed during the wait, because the finally block then cancels the post.
                end.Cancel();
            }

            error = request.Result.Error;
            if (error is null)
            {
                successCallback?.Invoke(request.Result.Text, 200);
                yield break;
            }
            ZQDebug.LogError(
                $"Fail to async connect: {task.Address}. Error: {error}. Wait retry: {i + 1}/{repeatCount}",
                LogContext.General
            );
            // The pause follows the last attempt too, so 50 failures take at least 50 × 5 = 250
            // seconds before failCallback runs.
            yield return Yielders.WaitForSeconds(DEFAULT_TIMEOUT);
        }
        ZQDebug.LogError($"Fail to async connect: {task.Address}. All repeats.", LogContext.General);
        failCallback?.Invoke(error ?? "Unknown Error");
    }
}
