/*
 * Holds the outcome of one request and passes it to its subscribers. Setting Result or Exception
 * stores the value and runs the matching callbacks at once, on the thread that sets it. IsDone is
 * separate: whoever completes the request must set it last, because the waiting methods look at
 * nothing else.
 */
namespace Dal.Handler;

/// <summary>
/// Lets code wait for a request without knowing its result type, either by blocking or from a
/// coroutine.
/// </summary>
public interface IResponseHandlerVoid
{
    IEnumerator WaiteEnumerator();
    void SleepUntilComplete();
}

public class ResponseHandler<TResponse> : IResponseHandler<TResponse>, IResponseHandlerVoid
{
    private readonly List<Action<TResponse>> _successCallbacks = [];
    private readonly List<Action<Exception>> _failedCallbacks = [];
    /// <summary>
    /// Volatile, so that a thread polling in SleepUntilComplete sees the change, along with the
    /// values written before it.
    /// </summary>
    private volatile bool _isDone;
    private TResponse _result = default!;
    private Exception? _exception;

    public bool IsDone
    {
        get => _isDone;
        set => _isDone = value;
    }
    public ErrorCode Error { get; set; }
    public int HttpStatusCode { get; set; }
    public Type ResponseType => typeof(TResponse);

    public TResponse Result
    {
        get => _result;
        set
        {
            _result = value;
            // The loop runs over a copy, so a callback may subscribe another one; that one isn't
            // called for this value.
            foreach (var callback in _successCallbacks.ToArray())
                callback(value);
        }
    }
    public Exception? Exception
    {
        get => _exception;
        set
        {
            _exception = value;
            foreach (var callback in _failedCallbacks.ToArray())
                callback(value!);
        }
    }

    public IResponseHandler<TResponse> Subscribe(Action<TResponse> target)
    {
        // A value that is already set isn't replayed, so subscribe before the result arrives.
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
        while (!IsDone)
            Thread.Sleep(100);
        return this;
    }

    void IResponseHandlerVoid.SleepUntilComplete() => SleepUntilComplete();

    public IEnumerator WaiteEnumerator()
    {
        while (!IsDone)
            yield return null;
    }

    public static ResponseHandler<TResponse> GetEmptyHandler() => new() { Result = default! };

    public static IResponseHandler<TResponse> GetEmptyVistaHandler() => new ResponseHandler<TResponse>();

    public static IResponseHandler<TResponse> NotCorrectParams() =>
        new ResponseHandler<TResponse> { _exception = new ArgumentException("not correct params") };
}
