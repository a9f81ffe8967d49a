namespace Dal.Handler;

public static class ResponseHandlerExtensions
{
    private const float PATIENCE = 2;

    /// <summary>
    /// For a request that the player waits for. A server that is away is asked for minutes, and without a word his
    /// button would seem dead.
    /// </summary>
    public static IResponseHandler<TResponse> TellIfLate<TResponse>(this IResponseHandler<TResponse> request)
    {
        CoroutineContainer.DelayRealtimeAction(
            PATIENCE,
            () =>
            {
                if (!request.IsDone)
                    GlobalMessage.instance.Alive()?.ShowMessage(Texts.Get("server_late"));
            }
        );
        return request;
    }

    /// <summary>
    /// Called when there will be no result: the server can't be reached, refuses, or answers nonsense.
    /// </summary>
    public static async void Otherwise<TResponse>(this IResponseHandler<TResponse> request, Action failed)
    {
        await Tasks.Until(() => request.IsDone);
        if (request.Exception is null && request.Error == ErrorCode.NotError)
            return;
        try
        {
            failed();
        }
        catch (Exception failure)
        {
            Log.Failure(failure);
        }
    }
}
