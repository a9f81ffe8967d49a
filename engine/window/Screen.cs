using System.Diagnostics;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine;

public sealed class NoWindowException(string message) : Exception(message);

/// <summary>The game's window and main loop. A headless game never calls the graphics library.</summary>
public static class Screen
{
    /// <summary>What draws: the world first, the interface over it. Set by those parts of the engine.</summary>
    internal static Action DrawWorld = WorldRenderer.Frame;
    internal static Action DrawInterface = delegate { };
    private const float LongestFrame = 0.1f;
    private static string? _picture;

    public static int Width { get; internal set; } = 1280;
    public static int Height { get; internal set; } = 720;

    /// <summary>
    /// The area without display cut-outs, in pixels from the lower left corner. On a desktop, the whole window.
    /// </summary>
    public static Box SafeArea
    {
        get => field.IsEmpty ? new(default, new(Width, Height)) : field;
        internal set;
    }

    /// <summary>Opens the window, calls <c>begin</c> and runs frames until the game quits.</summary>
    public static void Run(string title, Action begin, int width = 1280, int height = 720)
    {
        Open(title, width, height);
        Content.Watch();
        Clicks.Watch();
        begin();
        var watch = Stopwatch.StartNew();
        while (!App.IsQuitting)
        {
            Listen();
            float passed = (float)watch.Elapsed.TotalSeconds;
            watch.Restart();
            if (App.IsPaused)
                Thread.Sleep(20); // everything stands still until the window is back
            else
            {
                Clock.Skipped = Math.Max(passed - LongestFrame, 0);
                Loop.Frame(passed - Clock.Skipped);
            }
        }
        Preferences.Save();
        Sound.Close();
        Raylib.CloseWindow();
    }

    /// <summary>What the window tells since the last frame.</summary>
    private static void Listen()
    {
        if (App.IsPaused)
            Raylib.PollInputEvents();
        App.Pause(Raylib.IsWindowMinimized() || Raylib.IsWindowHidden());
        App.Focus(Raylib.IsWindowFocused());
        Keys.Collect();
        if (Raylib.WindowShouldClose())
            App.Quit();
    }

    /// <summary>The frame rate limit, in frames per second.</summary>
    public static int FrameRate
    {
        get;
        set
        {
            field = value;
            if (!App.IsHeadless)
                Raylib.SetTargetFPS(value);
        }
    } = 60;

    /// <summary>
    /// The minimum seconds between two rendered frames; the game keeps updating in between. Raise it to leave the
    /// processor to other work.
    /// </summary>
    public static float PictureInterval;
    private static long _lastPicture;

    /// <summary>
    /// The shadow quality from 0 to 3: how far from the camera moving objects cast shadows. 0 turns those off.
    /// </summary>
    public static int Quality = 3;

    /// <summary>
    /// The resolution at which the world is rendered, as a fraction of the window's width and height.
    /// </summary>
    public static float RenderScale
    {
        get => WorldRenderer.Scale;
        set => WorldRenderer.Scale = value;
    }

    public static void Resize(int width, int height)
    {
        if (App.IsHeadless)
        {
            Width = width;
            Height = height;
        }
        else
            Raylib.SetWindowSize(width, height);
    }

    public static void Open(string title, int width, int height)
    {
        if (WhatIsMissing() is string missing)
            throw new NoWindowException(missing);
        if (OperatingSystem.IsLinux())
            KeepFreedMemory();
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        // without AlwaysRunWindow the library waits inside a frame while minimised, and the game never hears of it
        Raylib.SetConfigFlags(ConfigFlags.ResizableWindow | ConfigFlags.AlwaysRunWindow);
        Raylib.InitWindow(width, height, title);
        Raylib.SetExitKey(KeyboardKey.Null);
        Raylib.SetTargetFPS(FrameRate);
        App.IsHeadless = false;
        GraphicsDevice.Start();
        Sound.Open();
        DrawInterface = UiSystem.Draw;
    }

    internal static void Draw()
    {
        if (PictureInterval > 0 && Stopwatch.GetElapsedTime(_lastPicture).TotalSeconds < PictureInterval)
        {
            Thread.Sleep(2);
            Raylib.PollInputEvents();
            return;
        }
        _lastPicture = Stopwatch.GetTimestamp();
        Width = Raylib.GetScreenWidth();
        Height = Raylib.GetScreenHeight();
        Raylib.BeginDrawing();
        DrawWorld();
        DrawInterface();
        Rlgl.DrawRenderBatchActive();
        if (_picture is { } path)
        {
            _picture = null;
            Raylib_cs.Image image = Raylib.LoadImageFromScreen();
            Raylib.ExportImage(image, path);
            Raylib.UnloadImage(image);
        }
        Raylib.EndDrawing();
    }

    /// <summary>
    /// Quits after this many seconds. Unless <c>picture</c> is null, saves a screenshot to that path first.
    /// </summary>
    public static async void CloseAfter(float seconds, string? picture)
    {
        double end = Clock.RealTime + seconds;
        await Tasks.Until(() => Clock.RealTime >= end);
        if (picture is not null)
        {
            TakePicture(picture);
            await Tasks.Until(() => _picture is null);
        } // not every frame is drawn
        App.Quit();
    }

    /// <summary>Writes the next frame to a PNG file.</summary>
    public static void TakePicture(string path) => _picture = path;

    /// <summary>
    /// Returns why no window can be opened, or null. Trying without the libraries would end the process.
    /// </summary>
    private static string? WhatIsMissing()
    {
        if (!OperatingSystem.IsLinux())
            return null;
        (string Library, string Package)[] needed =
        [
            ("libX11.so.6", "libx11-6"),
            ("libXrandr.so.2", "libxrandr2"),
            ("libXinerama.so.1", "libxinerama1"),
            ("libXcursor.so.1", "libxcursor1"),
            ("libXi.so.6", "libxi6"),
            ("libGL.so.1", "libgl1"),
        ];
        string[] missing = [.. needed.Where(n => !NativeLibrary.TryLoad(n.Library, out _)).Select(n => n.Package)];
        if (missing.Length > 0)
            return $"The window needs: apt-get install {string.Join(' ', missing)} libgl1-mesa-dri";
        return Clicks.Connect()
            ? null
            : $"No display answers at \"{Environment.GetEnvironmentVariable("DISPLAY")}\". Without a screen, use xvfb-run.";
    }

    /// <summary>
    /// Drawing in software frees and takes back megabytes each frame; handing them back to the system halves the frame
    /// rate.
    /// </summary>
    private static void KeepFreedMemory()
    {
        const int trimThreshold = -1,
            topPad = -2,
            mapThreshold = -3;
        try
        {
            _ = mallopt(trimThreshold, 512 << 20) + mallopt(topPad, 64 << 20) + mallopt(mapThreshold, 256 << 20);
        }
        catch (EntryPointNotFoundException) { } // another C library
    }

    [DllImport("libc")]
    private static extern int mallopt(int what, int value);
}
