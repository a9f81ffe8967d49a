using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// Polls the X display for clicks that begin and end within one frame. The window library loses those, which on a slow
/// machine is every other click.
/// </summary>
internal static class Clicks
{
    private const int Buttons = 3;
    private const int Pause = 5;

    /// <summary>Bits of the display's mask for left, right and middle.</summary>
    private static readonly uint[] Bits = [1 << 8, 1 << 10, 1 << 9];
    private static readonly int[] Seen = new int[Buttons];
    private static readonly int[] Told = new int[Buttons];
    private static readonly bool[] WasDown = new bool[Buttons];
    private static readonly bool[] MayBeLost = new bool[Buttons];

    private static nint _display;

    /// <summary>Opens the display and keeps it open: some X servers reset when their last client disconnects.</summary>
    public static bool Connect() => _display != 0 || (_display = XOpenDisplay(null)) != 0;

    public static void Watch()
    {
        if (_display != 0)
            new Thread(PollButtons) { IsBackground = true, Name = "Clicks" }.Start();
    }

    private static void PollButtons()
    {
        nuint root = XDefaultRootWindow(_display);
        for (uint before = 0; ; Thread.Sleep(Pause))
        {
            _ = XQueryPointer(_display, root, out _, out _, out _, out _, out _, out _, out uint mask);
            for (int button = 0; button < Buttons; button++)
                if ((mask & ~before & Bits[button]) != 0)
                    Interlocked.Increment(ref Seen[button]);
            before = mask;
        }
    }

    /// <summary>Passes over the clicks of a time in which the player couldn't see what they would do.</summary>
    public static void Forget()
    {
        for (int button = 0; button < Buttons; button++)
            Told[button] = Volatile.Read(ref Seen[button]);
    }

    /// <summary>
    /// Whether the window missed a whole click of this button. Call it once a frame. The answer lags one frame, to give
    /// the window time to report the click itself.
    /// </summary>
    public static bool WasLost(int button, bool isDown)
    {
        int seen = Volatile.Read(ref Seen[button]);
        bool isNew = seen != Told[button],
            lost = MayBeLost[button] && !isDown;
        Told[button] = seen;
        MayBeLost[button] = isNew && !isDown && !WasDown[button];
        WasDown[button] = isDown;
        return lost;
    }

    [DllImport("libX11.so.6")]
    private static extern nint XOpenDisplay(string? name);

    [DllImport("libX11.so.6")]
    private static extern nuint XDefaultRootWindow(nint display);

    [DllImport("libX11.so.6")]
    private static extern int XQueryPointer(
        nint display,
        nuint window,
        out nuint root,
        out nuint child,
        out int rootX,
        out int rootY,
        out int x,
        out int y,
        out uint mask
    );
}
