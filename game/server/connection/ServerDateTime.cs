namespace Grimwall;

/// <summary>The server's clock: synchronised by requests, and advanced locally between them.</summary>
public sealed class ServerDateTime : Component
{
    private const float STEP = 0.1f;
    private float _counter;

    public static DateTime UTCTime { get; set; }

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
            CoreApi.GetServerTime().Subscribe(time => UTCTime = time);
        }
        catch (Exception failure)
        {
            Log.Error("Cant update ServerDateTime. Ex: " + failure.Message);
        }
    }

    protected override void OnWake() => UTCTime = ServerClock.Now;

    protected override void OnFrame()
    {
        _counter += Clock.RealDelta + Clock.Skipped;
        if (_counter <= STEP)
            return;
        UTCTime = UTCTime.AddSeconds(_counter);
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
