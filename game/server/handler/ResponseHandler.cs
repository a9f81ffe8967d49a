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

public interface IResponseHandlerVoid
{
    IEnumerator WaiteEnumerator();
    void SleepUntilComplete();
}

public class ResponseHandler<TResponse> : IResponseHandler<TResponse>, IResponseHandlerVoid
{
    private readonly List<Action<TResponse>> _successCallbacks = [];
    private readonly List<Action<Exception>> _failedCallbacks = [];
    private volatile bool _isDone;
    private TResponse _result = default!;
    private Exception? _exception;

    public bool IsDone { get => _isDone; set => _isDone = value; }
    public ErrorCode Error { get; set; }
    public int HttpStatusCode { get; set; }
    public Type ResponseType => typeof(TResponse);

    public TResponse Result
    {
        get => _result;
        set
        {
            _result = value;
            foreach (var callback in _successCallbacks.ToArray()) callback(value);
        }
    }
    public Exception? Exception
    {
        get => _exception;
        set
        {
            _exception = value;
            foreach (var callback in _failedCallbacks.ToArray()) callback(value!);
        }
    }

    public IResponseHandler<TResponse> Subscribe(Action<TResponse> target)
    {
        _successCallbacks.Add(target);
        return this;
    }
    public IResponseHandler<TResponse> Catch(Action<Exception> target)
    {
        _failedCallbacks.Add(target);
        return this;
    }

    public IResponseHandler<TResponse> SleepUntilComplete()
    {
        while (!IsDone) Thread.Sleep(100);
        return this;
    }
    void IResponseHandlerVoid.SleepUntilComplete() => SleepUntilComplete();

    public IEnumerator WaiteEnumerator()
    {
        while (!IsDone) yield return null;
    }

    public static ResponseHandler<TResponse> GetEmptyHandler() => new() { Result = default! };
    public static IResponseHandler<TResponse> GetEmptyVistaHandler() => new ResponseHandler<TResponse>();
    public static IResponseHandler<TResponse> NotCorrectParams() =>
        new ResponseHandler<TResponse> { _exception = new ArgumentException("not correct params") };
}

public static class ResponseHandlerExtensions
{
    /// Called when there will be no result: the server can't be reached, refuses, or answers nonsense.
    public static async void Otherwise<TResponse>(this IResponseHandler<TResponse> request, Action failed)
    {
        await Tasks.Until(() => request.IsDone);
        if (request.Exception is null && request.Error == ErrorCode.NotError) return;
        try { failed(); }
        catch (Exception failure) { Log.Failure(failure); }
    }
}
