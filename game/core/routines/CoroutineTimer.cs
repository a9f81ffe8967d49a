namespace Grimwall;

/// <summary>A countdown in game time: reports the seconds left at each interval, then completes.</summary>
public sealed class CoroutineTimer(float updateInterval = CoroutineTimer.DEFAULT_INTERVAL)
{
    public const float DEFAULT_INTERVAL = 1;

    private readonly float _updateInterval = updateInterval;
    private Routine? _coroutine;
    private float _currentTime;

    public event Action? OnComplete;

    /// <summary>The seconds left.</summary>
    public event Action<float>? OnUpdate;

    public CoroutineTimer(Action? onComplete, Action<float>? onUpdate, float updateInterval = DEFAULT_INTERVAL)
        : this(updateInterval)
    {
        OnComplete = onComplete;
        OnUpdate = onUpdate;
    }

    public bool IsWorking => _coroutine is { IsDone: false };

    public void Start(float seconds)
    {
        Stop();
        Routine routine = CoroutineContainer.Start(Countdown(seconds));
        if (!routine.IsDone)
            _coroutine = routine; // the end of a countdown may have started the next
    }

    public void StartIfInactive(float seconds)
    {
        if (!IsWorking)
            Start(seconds);
    }

    /// <summary>Stops the countdown without raising its completion.</summary>
    public void Stop()
    {
        CoroutineContainer.Stop(_coroutine);
        _coroutine = null;
    }

    public void ForceComplete()
    {
        Stop();
        OnComplete?.Invoke();
    }

    private IEnumerator Countdown(float seconds)
    {
        for (_currentTime = seconds; _currentTime > 0; _currentTime -= _updateInterval)
        {
            OnUpdate?.Invoke(_currentTime);
            yield return new WaitSeconds(_updateInterval);
        }
        OnComplete?.Invoke();
    }
}
