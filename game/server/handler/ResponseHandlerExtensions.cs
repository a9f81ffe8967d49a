namespace Dal.Handler;

public static class ResponseHandlerExtensions
{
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
