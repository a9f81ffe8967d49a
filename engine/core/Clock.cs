namespace Engine;

public static class Clock
{
    public const float FixedStep = 0.02f;

    /// <summary>Tolerance for rounding errors in summed frame times, so that a wait doesn't end a frame late.</summary>
    public const double Slack = 0.0001;

    /// <summary>Game time in seconds since the start; stands still while <c>Scale</c> is 0.</summary>
    public static double Time { get; internal set; }

    /// <summary>Length of this frame in game seconds.</summary>
    public static float Delta { get; internal set; }
    public static float SmoothDelta { get; internal set; }

    /// <summary>Unscaled seconds since the start. In headless runs it advances with the frames.</summary>
    public static double RealTime { get; internal set; }
    public static float RealDelta { get; internal set; }

    /// <summary>Real seconds that were cut from this frame because it took too long.</summary>
    public static float Skipped { get; internal set; }

    /// <summary>The local date and time. In headless runs it advances with the frames.</summary>
    public static DateTime Now => App.IsHeadless ? Begin.AddSeconds(RealTime) : DateTime.Now;
    internal static DateTime Begin { get; set; } = DateTime.Now;
    public static int Frames { get; internal set; }
    public static float Scale = 1;

    /// <summary>The game time of the current fixed step.</summary>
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
