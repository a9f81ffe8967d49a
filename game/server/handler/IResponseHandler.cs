using System.Collections;

namespace Dal.Handler;

/// The handle of a request: pending at first, then its result or error.
public interface IResponseHandler<TResponse>
{
    /// Set last, when everything else is final.
    bool IsDone { get; }
    int HttpStatusCode { get; }
    TResponse Result { get; }
    Exception? Exception { get; }
    ErrorCode Error { get; }
    /// Blocks until the request is done. Never call it on the main thread.
    IResponseHandler<TResponse> SleepUntilComplete();
    /// Called with the result, when one comes.
    IResponseHandler<TResponse> Subscribe(Action<TResponse> target);
    /// Called when the server can't be reached.
    IResponseHandler<TResponse> Catch(Action<Exception> target);
}
