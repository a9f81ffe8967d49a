using Raylib_cs;

namespace Engine;

/// <summary>The window's size and its full screen, which the next start finds as they were left.</summary>
internal static class WindowPlacement
{
    private const int LeastWidth = 854;
    private const int LeastHeight = 480;
    private const string WidthKey = "WindowWidth";
    private const string HeightKey = "WindowHeight";
    private const string FullScreenKey = "FullScreen";

    private static PreferenceStore Store => Preferences.Plain;
    private static bool _isRemembered;

    public static bool IsFullScreen => Raylib.IsWindowState(ConfigFlags.BorderlessWindowMode);

    /// <summary>Opens the window at this size, or with null as it was left.</summary>
    public static void Open(string title, (int Width, int Height)? size)
    {
        _isRemembered = size is null;
        (int width, int height) = size ?? (Store.GetInt(WidthKey, 1280), Store.GetInt(HeightKey, 720));
        // no screen is that large: a damaged number must not keep the window from opening
        Raylib.InitWindow(Math.Clamp(width, LeastWidth, 8192), Math.Clamp(height, LeastHeight, 8192), title);
        Raylib.SetWindowMinSize(LeastWidth, LeastHeight);
        if (!_isRemembered)
            return;
        // on a dense screen a new window gets more pixels, except where the system counts in points
        bool growsWithDensity = !Store.Has(WidthKey) && !OperatingSystem.IsMacOS();
        FitMonitor(growsWithDensity ? Raylib.GetWindowScaleDPI().X : 1);
        if (Store.GetBool(FullScreenKey))
            Raylib.ToggleBorderlessWindowed();
    }

    private static void FitMonitor(float scale)
    {
        int monitor = Raylib.GetCurrentMonitor();
        int monitorWidth = Raylib.GetMonitorWidth(monitor);
        int monitorHeight = Raylib.GetMonitorHeight(monitor);
        int width = Math.Min((int)(Raylib.GetScreenWidth() * scale), monitorWidth);
        int height = Math.Min((int)(Raylib.GetScreenHeight() * scale), monitorHeight);
        bool fitsAlready = width == Raylib.GetScreenWidth() && height == Raylib.GetScreenHeight();
        if (fitsAlready || width <= 0 || height <= 0)
            return;
        Raylib.SetWindowSize(width, height);
        var corner = Raylib.GetMonitorPosition(monitor);
        Raylib.SetWindowPosition(
            (int)corner.X + (monitorWidth - width) / 2,
            (int)corner.Y + (monitorHeight - height) / 2
        );
    }

    /// <summary>Switches the full screen at F11 and Alt+Enter. True if the key did, and so is not for the game.</summary>
    public static bool TakesKey(KeyboardKey key)
    {
        bool withAlt = Raylib.IsKeyDown(KeyboardKey.LeftAlt) || Raylib.IsKeyDown(KeyboardKey.RightAlt);
        if ((Key)key != Keys.FullScreen && !(key == KeyboardKey.Enter && withAlt))
            return false;
        Raylib.ToggleBorderlessWindowed();
        if (_isRemembered)
            Store.Set(FullScreenKey, IsFullScreen);
        return true;
    }

    /// <summary>
    /// The full screen lies over all other windows. It steps back while it lacks the focus, or Alt+Tab would lead to a
    /// window that stays hidden.
    /// </summary>
    public static void FollowFocus()
    {
        bool belongsOnTop = IsFullScreen && App.HasFocus;
        if (belongsOnTop == Raylib.IsWindowState(ConfigFlags.TopmostWindow))
            return;
        if (belongsOnTop)
            Raylib.SetWindowState(ConfigFlags.TopmostWindow);
        else
            Raylib.ClearWindowState(ConfigFlags.TopmostWindow);
    }

    /// <summary>Call it when the size has changed.</summary>
    public static void RememberSize()
    {
        if (!_isRemembered || IsFullScreen)
            return;
        Store.Set(WidthKey, Raylib.GetScreenWidth());
        Store.Set(HeightKey, Raylib.GetScreenHeight());
    }
}
