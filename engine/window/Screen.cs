using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine;

public sealed class NoWindowException(string message) : Exception(message);

/// The window. Nothing of the graphics library is touched when the game runs without one.
public static class Screen
{
    /// What draws: the world first, the interface over it. Set by those parts of the engine.
    internal static Action DrawWorld = delegate { }, DrawInterface = delegate { };
    private static string? _picture;

    public static int Width { get; internal set; } = 1280;
    public static int Height { get; internal set; } = 720;

    /// Opens the window and runs the game in it until it ends.
    public static void Run(string title, int width = 1280, int height = 720)
    {
        Open(title, width, height);
        while (!App.IsQuitting)
        {
            Loop.Frame(Math.Min(Raylib.GetFrameTime(), 0.1f));
            if (Raylib.WindowShouldClose()) App.Quit();
        }
        Raylib.CloseWindow();
    }

    public static void Open(string title, int width, int height)
    {
        if (WhatIsMissing() is string missing) throw new NoWindowException(missing);
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        Raylib.SetConfigFlags(ConfigFlags.ResizableWindow);
        Raylib.InitWindow(width, height, title);
        Raylib.SetExitKey(KeyboardKey.Null);
        Raylib.SetTargetFPS(60);
        App.IsHeadless = false;
        Loop.Draw = Draw;
    }

    private static void Draw()
    {
        (Width, Height) = (Raylib.GetScreenWidth(), Raylib.GetScreenHeight());
        Raylib.BeginDrawing();
        Raylib.ClearBackground(Color.Black);
        DrawWorld();
        DrawInterface();
        Rlgl.DrawRenderBatchActive();
        if (_picture is { } path)
        {
            _picture = null;
            Image image = Raylib.LoadImageFromScreen();
            Raylib.ExportImage(image, path);
            Raylib.UnloadImage(image);
        }
        Raylib.EndDrawing();
    }

    /// Writes the next frame to a PNG file.
    public static void TakePicture(string path) => _picture = path;

    /// Opening a window without these ends the process, so ask first.
    private static string? WhatIsMissing()
    {
        if (!OperatingSystem.IsLinux()) return null;
        (string Library, string Package)[] needed =
        [
            ("libX11.so.6", "libx11-6"), ("libXrandr.so.2", "libxrandr2"), ("libXinerama.so.1", "libxinerama1"),
            ("libXcursor.so.1", "libxcursor1"), ("libXi.so.6", "libxi6"), ("libGL.so.1", "libgl1"),
        ];
        string[] missing = [.. needed.Where(n => !NativeLibrary.TryLoad(n.Library, out _)).Select(n => n.Package)];
        if (missing.Length > 0) return $"The window needs: apt-get install {string.Join(' ', missing)} libgl1-mesa-dri";
        nint display = XOpenDisplay(null);
        if (display == 0) return $"No display answers at \"{Environment.GetEnvironmentVariable("DISPLAY")}\". Without a screen, use xvfb-run.";
        _ = XCloseDisplay(display);
        return null;
    }
    [DllImport("libX11.so.6")] private static extern nint XOpenDisplay(string? name);
    [DllImport("libX11.so.6")] private static extern int XCloseDisplay(nint display);
}
