namespace Dal.Handler;

/// <summary>The handle of a request: pending at first, then its result or error.</summary>
public interface IResponseHandler<TResponse>
{
    /// <summary>Set last, when everything else is final.</summary>
    bool IsDone { get; }
    int HttpStatusCode { get; }
    TResponse Result { get; }
    Exception? Exception { get; }
    ErrorCode Error { get; }

    /// <summary>Blocks until the request is done. Never call it on the main thread.</summary>
    IResponseHandler<TResponse> SleepUntilComplete();

    /// <summary>Called with the result, when one comes.</summary>
    IResponseHandler<TResponse> Subscribe(Action<TResponse> target);

    /// <summary>Called when the server can't be reached.</summary>
    IResponseHandler<TResponse> Catch(Action<Exception> target);
}
