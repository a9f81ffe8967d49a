namespace Engine;

public static class Clock
{
    public const float FixedStep = 0.02f;
    /// Sums of frame times are off by a hair; a wait must not cost a frame more for it.
    internal const double Slack = 0.0001;

    /// Seconds of the game since its start; stands still while the scale is 0.
    public static double Time { get; internal set; }
    /// Length of this frame in seconds of the game.
    public static float Delta { get; internal set; }
    public static float SmoothDelta { get; internal set; }
    /// Seconds since the start, whatever the game does. Without a window they pass with the frames.
    public static double RealTime { get; internal set; }
    public static float RealDelta { get; internal set; }
    /// What a very long frame lasted beyond that: the game doesn't play it, but a clock on the wall would have gone on.
    public static float Skipped { get; internal set; }
    /// The local wall clock. Without a window it passes with the frames too.
    public static DateTime Now => App.IsHeadless ? Begin.AddSeconds(RealTime) : DateTime.Now;
    private static readonly DateTime Begin = DateTime.Now;
    public static int Frames { get; internal set; }
    public static float Scale = 1;
    /// In a fixed step the time that it stands for.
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
