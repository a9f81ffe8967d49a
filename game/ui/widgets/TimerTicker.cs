namespace Grimwall;

/// <summary>A label that counts down to a moment on the device's clock, <c>Clock.Now</c>.</summary>
public readonly record struct TimerData(
    Label? label,
    DateTime endTime,
    Func<TimeSpan, string> timeFormat,
    Action? onFinish = null
)
{
    /// <summary>Updates the label; returns false when the time is up or the label is destroyed.</summary>
    public bool TryUpdateTime(DateTime now)
    {
        TimeSpan remaining = endTime - now;
        if (remaining <= TimeSpan.Zero)
        {
            onFinish?.Invoke();
            return false;
        }
        if (!label.IsAlive())
            return false;
        label.Text = timeFormat(remaining);
        return true;
    }
}

/// <summary>Rewrites all countdowns once a second.</summary>
public sealed class TimerTicker : Singleton<TimerTicker>
{
    private readonly List<TimerData> _timers = [];
    private bool _isStarted;

    /// <summary>One countdown for each label: a new one takes the place of the old.</summary>
    public static void Start(TimerData timer) => Instance.Add(timer);

    private void Add(TimerData timer)
    {
        if (timer.endTime > Clock.Now)
            timer.TryUpdateTime(Clock.Now); // the next tick may be a second away
        int same = _timers.FindIndex(t => t.label == timer.label);
        if (same >= 0)
        {
            _timers[same] = timer;
            return;
        }
        _timers.Add(timer);
        if (!_isStarted)
            CoroutineContainer.Start(Tick());
    }

    private IEnumerator Tick()
    {
        _isStarted = true;
        while (_timers.Count > 0)
        {
            DateTime now = Clock.Now;
            for (int i = 0; i < _timers.Count; i++)
            {
                TimerData timer = _timers[i];
                if (Update(timer, now))
                    continue;
                // its end may have started another countdown on the same label: that one stays
                if (_timers[i] == timer)
                    _timers.RemoveAt(i--);
            }
            if (_timers.Count > 0)
                yield return Yielders.WaitForSecondsRealtime(1);
        }
        _isStarted = false;
    }

    private static bool Update(TimerData timer, DateTime now)
    {
        try
        {
            return timer.TryUpdateTime(now);
        }
        catch (Exception failure)
        {
            Log.Failure(failure);
            return false;
        }
    }
}
