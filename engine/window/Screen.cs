using System.Diagnostics;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine;

public sealed class NoWindowException(string message) : Exception(message);

/// <summary>The game's window and main loop. A headless game never calls the graphics library.</summary>
public static class Screen
{
    /// <summary>Draws the interface over the world. The bench wraps it to time it.</summary>
    internal static Action DrawInterface = UiSystem.Draw;
    private const float LongestFrame = 0.1f;
    private static string? _picture;

    /// <summary>Whether the last picture is drawn but not shown yet.</summary>
    private static bool _swapWaits;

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

    /// <summary>
    /// Opens the window, calls <c>begin</c> and runs frames until the game quits. Without a size, the window is as the
    /// player left it.
    /// </summary>
    public static void Run(string title, Action begin, (int Width, int Height)? size = null)
    {
        Open(title, size);
        Content.Watch();
        Clicks.Watch();
        begin();
        var watch = Stopwatch.StartNew();
        while (!App.IsQuitting)
        {
            FramePacer.Wait(FrameRate);
            Listen();
            if (App.IsQuitting)
                break; // whoever heard of it has already let go of what a frame needs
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
        Raylib.PollInputEvents();
        App.Pause(Raylib.IsWindowMinimized() || Raylib.IsWindowHidden());
        App.Focus(Raylib.IsWindowFocused());
        WindowPlacement.FollowFocus();
        FollowWindowSize();
        Keys.Collect();
        if (Raylib.WindowShouldClose())
            App.Quit();
    }

    /// <summary>The frame rate limit. 0 is none: then frames don't wait for the monitor either.</summary>
    public static int FrameRate
    {
        get;
        set
        {
            field = value;
            if (!App.IsHeadless)
                ApplyVsync();
        }
    } = 60;

    private static void ApplyVsync()
    {
        if (FrameRate > 0)
            Raylib.SetWindowState(ConfigFlags.VSyncHint);
        else
            Raylib.ClearWindowState(ConfigFlags.VSyncHint);
    }

    /// <summary>
    /// The minimum seconds between two rendered frames; the game keeps updating in between. Raise it to leave the
    /// processor to other work.
    /// </summary>
    public static float PictureInterval;
    private static long _lastPicture;

    /// <summary>Set while the interface covers the whole window: the world behind it is not drawn.</summary>
    public static bool IsWorldCovered;

    /// <summary>
    /// The quality from 0 to 3. It sets how far from the camera moving objects cast shadows; 0 draws none of those, no
    /// brush strokes and no smoothed edges.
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

    /// <summary>Sets the window's icon, from a texture that has not been drawn.</summary>
    public static unsafe void SetIcon(Texture icon)
    {
        fixed (byte* pixels = icon.Pixels)
            Raylib.SetWindowIcon(
                new Raylib_cs.Image
                {
                    Data = pixels,
                    Width = icon.Width,
                    Height = icon.Height,
                    Mipmaps = 1,
                    Format = PixelFormat.UncompressedR8G8B8A8,
                }
            );
    }

    /// <summary>
    /// Does now what would stall a later frame: collects the garbage of loading, and has the next picture upload the
    /// scene's meshes and compile every shader. Call it behind a loading picture.
    /// </summary>
    public static void WarmUp()
    {
        if (App.IsHeadless)
            return;
        Atlas.Clear(); // it is full of the last scene's pictures
        UiSystem.Changed = true;
        Memory.Trim();
        WorldRenderer.WantsWarmUp = true;
    }

    public static void Open(string title, (int Width, int Height)? size)
    {
        if (WhatIsMissing() is string missing)
            throw new NoWindowException(missing);
        Memory.KeepFreed();
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        // without AlwaysRunWindow the library waits inside a frame while minimised, and the game never hears of it
        Raylib.SetConfigFlags(ConfigFlags.ResizableWindow | ConfigFlags.AlwaysRunWindow);
        // the other systems give a window the screen's own pixels anyway
        if (OperatingSystem.IsMacOS())
            Raylib.SetConfigFlags(ConfigFlags.HighDpiWindow);
        DriverCheck.Begin(title);
        WindowPlacement.Open(title, size);
        DriverCheck.End();
        Raylib.SetExitKey(KeyboardKey.Null);
        ApplyVsync();
        App.IsHeadless = false;
        GraphicsDevice.Start();
        FollowWindowSize();
        Sound.Open();
    }

    /// <summary>The pixels to one unit of the window's size and of the cursor's position.</summary>
    internal static float Density => OperatingSystem.IsMacOS() ? Raylib.GetWindowScaleDPI().X : 1;

    internal static void Draw()
    {
        if (_swapWaits)
            Swap();
        if (PictureInterval > 0 && Stopwatch.GetElapsedTime(_lastPicture).TotalSeconds < PictureInterval)
            return;
        _lastPicture = Stopwatch.GetTimestamp();
        bool wantedWarmUp = WorldRenderer.WantsWarmUp;
        WorldRenderer.Frame(IsWorldCovered);
        DrawInterface();
        Rlgl.DrawRenderBatchActive();
        if (_picture is { } path)
        {
            _picture = null;
            Raylib_cs.Image image = Raylib.LoadImageFromScreen();
            Raylib.ExportImage(image, path);
            Raylib.UnloadImage(image);
        }
        // a software renderer that is behind finishes this picture while the next frame's rules run
        _swapWaits = GraphicsDevice.IsSoftware && FramePacer.IsLate;
        if (_swapWaits)
            Gl.Flush();
        else
            Swap();
        if (wantedWarmUp && !WorldRenderer.WantsWarmUp)
            Memory.Trim(); // the driver's compiler leaves much unused memory
    }

    private static void Swap()
    {
        _swapWaits = false;
        Raylib.SwapScreenBuffer();
    }

    private static void FollowWindowSize()
    {
        int width = (int)(Raylib.GetScreenWidth() * Density);
        int height = (int)(Raylib.GetScreenHeight() * Density);
        bool isSame = width == Width && height == Height;
        if (isSame || width == 0 || height == 0)
            return;
        Width = width;
        Height = height;
        WindowPlacement.RememberSize();
        WorldRenderer.ReleaseSurfaces();
        Atlas.Clear();
        UiSystem.Changed = true;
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
        } // a frame that isn't drawn takes no picture
        App.Quit();
    }

    /// <summary>Writes the next frame to a PNG file.</summary>
    public static void TakePicture(string path) => _picture = path;

    /// <summary>
    /// Returns why no window can be opened, or null. Trying without the libraries would end the process.
    /// </summary>
    private static string? WhatIsMissing()
    {
        if (!NativeLibrary.TryLoad(Raylib.NativeLibName, typeof(Raylib).Assembly, null, out _))
            return $"The graphics library for {RuntimeInformation.RuntimeIdentifier} is missing.";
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
            return $"The window needs: sudo apt-get install {string.Join(' ', missing)} libgl1-mesa-dri";
        return Clicks.Connect()
            ? null
            : $"No display answers at \"{Environment.GetEnvironmentVariable("DISPLAY")}\". Without a screen, use xvfb-run.";
    }
}
