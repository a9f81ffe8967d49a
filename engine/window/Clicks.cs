using System.Runtime.InteropServices;

namespace Engine;

/// The window library forgets a click that begins and ends within one frame. On a slow machine that is every other click, so
/// the display itself is asked often enough to see them all.
internal static class Clicks
{
    private const int Buttons = 3, Pause = 5;
    /// Bits of the display's mask for left, right and middle.
    private static readonly uint[] Bits = [1 << 8, 1 << 10, 1 << 9];
    private static readonly int[] Seen = new int[Buttons], Told = new int[Buttons];
    private static readonly bool[] WasDown = new bool[Buttons], MayBeLost = new bool[Buttons];

    private static nint _display;

    /// Stays open: some displays start anew when their last guest leaves, and the window would find nobody.
    public static bool Connect() => _display != 0 || (_display = XOpenDisplay(null)) != 0;

    public static void Watch()
    {
        if (_display != 0) new Thread(Look) { IsBackground = true, Name = "Clicks" }.Start();
    }
    private static void Look()
    {
        nuint root = XDefaultRootWindow(_display);
        for (uint before = 0; ; Thread.Sleep(Pause))
        {
            _ = XQueryPointer(_display, root, out _, out _, out _, out _, out _, out _, out uint mask);
            for (int button = 0; button < Buttons; button++) if ((mask & ~before & Bits[button]) != 0) Interlocked.Increment(ref Seen[button]);
            before = mask;
        }
    }

    /// Asked once a frame: the button went down and up, and the window never knew. It gets a frame's time to hear of it.
    public static bool WasLost(int button, bool isDown)
    {
        int seen = Volatile.Read(ref Seen[button]);
        bool isNew = seen != Told[button], lost = MayBeLost[button] && !isDown;
        Told[button] = seen;
        MayBeLost[button] = isNew && !isDown && !WasDown[button];
        WasDown[button] = isDown;
        return lost;
    }

    [DllImport("libX11.so.6")] private static extern nint XOpenDisplay(string? name);
    [DllImport("libX11.so.6")] private static extern nuint XDefaultRootWindow(nint display);
    [DllImport("libX11.so.6")]
    private static extern int XQueryPointer(nint display, nuint window, out nuint root, out nuint child, out int rootX, out int rootY, out int x, out int y, out uint mask);
}
