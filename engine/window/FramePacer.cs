using System.Diagnostics;
using Raylib_cs;

namespace Engine;

/// <summary>Keeps frames apart by the frame rate limit. A late frame is not made up for.</summary>
internal static class FramePacer
{
    private static readonly Stopwatch Watch = Stopwatch.StartNew();
    private static double _nextFrame;

    /// <summary>Whether the next frame should have begun already.</summary>
    public static bool IsLate => Watch.Elapsed.TotalSeconds >= _nextFrame;

    /// <summary>Waits until the next frame is due. A <c>rate</c> of 0 is no limit.</summary>
    public static void Wait(int rate)
    {
        double now = Watch.Elapsed.TotalSeconds;
        if (now < _nextFrame)
            Raylib.WaitTime(_nextFrame - now);
        _nextFrame = Math.Max(_nextFrame, now) + (rate > 0 ? 1.0 / rate : 0);
    }
}
