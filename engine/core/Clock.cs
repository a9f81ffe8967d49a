namespace Engine;

public static class Clock
{
    public const float FixedStep = 0.02f;
    /// Tolerance for rounding errors in summed frame times, so that a wait doesn't end a frame late.
    internal const double Slack = 0.0001;

    /// Game time in seconds since the start; stands still while `Scale` is 0.
    public static double Time { get; internal set; }
    /// Length of this frame in game seconds.
    public static float Delta { get; internal set; }
    public static float SmoothDelta { get; internal set; }
    /// Unscaled seconds since the start. In headless runs it advances with the frames.
    public static double RealTime { get; internal set; }
    public static float RealDelta { get; internal set; }
    /// Real seconds that were cut from this frame because it took too long.
    public static float Skipped { get; internal set; }
    /// The local date and time. In headless runs it advances with the frames.
    public static DateTime Now => App.IsHeadless ? Begin.AddSeconds(RealTime) : DateTime.Now;
    private static readonly DateTime Begin = DateTime.Now;
    public static int Frames { get; internal set; }
    public static float Scale = 1;
    /// The game time of the current fixed step.
    public static double FixedTime { get; internal set; }

    internal static void Advance(float seconds)
    {
        Frames++;
        RealDelta = seconds;
        RealTime += seconds;
        Delta = seconds * Scale;
        Time += Delta;
        SmoothDelta = Frames == 1 ? Delta : SmoothDelta + (Delta - SmoothDelta) * 0.2f;
    }
}
