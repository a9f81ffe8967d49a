using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine;

/// <summary>
/// Ends the program with a message when the driver lacks OpenGL 3.3. The graphics library only warns of it and crashes
/// right after, so this listens to its warnings while the window opens.
/// </summary>
internal static unsafe class DriverCheck
{
    private const int ExitCode = 2;

    /// <summary>How the library says: no OpenGL at all, only an older version, no usable format of pixels.</summary>
    private static readonly string[] Refusals = ["GLFW: Error: 65542", "GLFW: Error: 65543", "GLFW: Error: 65545"];

    private static string _title = "";

    public static void Begin(string title)
    {
        _title = title;
        Raylib.SetTraceLogCallback(&Hear);
    }

    public static void End() => Raylib.SetTraceLogCallback(null);

    /// <summary>Exits from here, because no exception can pass through the library.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Hear(int level, sbyte* text, sbyte* values)
    {
        string warning = Logging.GetLogMessage((nint)text, (nint)values);
        Log.Warning(warning);
        if (!Refusals.Any(warning.StartsWith))
            return;
        string driver = OperatingSystem.IsLinux() ? " If none is installed: sudo apt-get install libgl1-mesa-dri" : "";
        StartFailure.Show(_title, $"The game needs a graphics driver with OpenGL 3.3.{driver}");
        Environment.Exit(ExitCode);
    }
}
