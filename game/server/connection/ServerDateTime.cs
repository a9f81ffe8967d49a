namespace Grimwall;

/// <summary>The server's clock: synchronised by requests, and advanced locally between them.</summary>
public sealed class ServerDateTime : Component
{
    private const float STEP = 0.1f;
    private const float SECONDS_BETWEEN_LOOKS = 3;

    /// <summary>Less is a correction, by which the device's clock is kept right.</summary>
    private static readonly TimeSpan _leastJump = TimeSpan.FromSeconds(5);

    private static DateTime _time;

    /// <summary>How far the server's clock was ahead of the device's when it was last set.</summary>
    private static TimeSpan _lead;
    private static IResponseHandler<DateTime>? _question;
    private float _counter;

    public static DateTime UTCTime
    {
        get => _time;
        set
        {
            _time = value;
            _lead = value - Clock.Now;
        }
    }

    /// <summary>The same moment in the device's time zone.</summary>
    public static DateTime LocalTime => UTCTime.ToLocalTime();

    /// <summary>What the device's clock will read at a moment of the server's.</summary>
    public static DateTime OnDeviceClock(DateTime moment) => Clock.Now + (moment - UTCTime);

    /// <summary>
    /// Writes the time left into a label until a moment has come. It reads the clock at each tick, because a minimised
    /// game stands still.
    /// </summary>
    public static IEnumerator CountDown(DateTime moment, Label label)
    {
        while (moment > UTCTime)
        {
            label.Text = "<sprite name=\"clock\">" + (moment - UTCTime).GetShortString();
            yield return Yielders.WaitForSeconds(1);
        }
    }

    public static void GetServerTime()
    {
        if (Offline.Settings.IsOffline)
        {
            Log.Info("GetServerTime is not working in Offline");
            return;
        }
        try
        {
            _question = CoreApi.GetServerTime().Subscribe(time => UTCTime = time);
        }
        catch (Exception failure)
        {
            Log.Error("Cant update ServerDateTime. Ex: " + failure.Message);
        }
    }

    protected override void OnWake() => UTCTime = ServerClock.Now;

    protected override void OnStart() => StartRoutine(WatchDeviceClock());

    /// <summary>
    /// While the computer sleeps no frame counts the time, and only the device's clock goes on. When that has jumped, the
    /// server is asked until it answers.
    /// </summary>
    private static IEnumerator WatchDeviceClock()
    {
        while (true)
        {
            yield return Yielders.WaitForSeconds(SECONDS_BETWEEN_LOOKS);
            bool hasJumped = (UTCTime - Clock.Now - _lead).Duration() > _leastJump;
            bool isAsking = _question is { IsDone: false };
            if (hasJumped && !isAsking && Connection.IsExist && !Offline.Settings.IsOffline)
                AskAgain();
        }
    }

    protected override void OnFrame()
    {
        _counter += Clock.RealDelta + Clock.Skipped;
        if (_counter <= STEP)
            return;
        _time = _time.AddSeconds(_counter);
        _counter = 0;
    }

    protected override void OnFocus(bool focused)
    {
        if (focused)
            AskAgain();
    }

    /// <summary>A minimised game stands still, and some window managers leave it the focus.</summary>
    protected override void OnPause(bool paused)
    {
        if (!paused)
            AskAgain();
    }

    private static void AskAgain()
    {
        if (Config.Instance is null)
            return;
        GetServerTime();
        Connection.TryCheckConnection().Forget();
    }
}
