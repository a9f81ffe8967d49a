using System.Runtime.InteropServices;

namespace Engine;

/// <summary>When the process keeps memory, and when it hands it back to the system.</summary>
internal static class Memory
{
    private static readonly bool HasGnuAllocator =
        OperatingSystem.IsLinux()
        && NativeLibrary.TryLoad("libc.so.6", out nint library)
        && NativeLibrary.TryGetExport(library, "malloc_trim", out _);

    /// <summary>
    /// Drawing in software frees and takes back megabytes each frame; handing them back to the system halves the frame
    /// rate.
    /// </summary>
    public static void KeepFreed()
    {
        const int trimThreshold = -1;
        const int topPad = -2;
        const int mapThreshold = -3;
        if (!HasGnuAllocator)
            return;
        _ = mallopt(trimThreshold, 64 << 20);
        _ = mallopt(topPad, 1 << 20);
        _ = mallopt(mapThreshold, 2 << 20);
    }

    /// <summary>Hands back what loading has left over. Takes some tens of milliseconds.</summary>
    public static void Trim()
    {
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        if (HasGnuAllocator)
            _ = malloc_trim(0);
    }

    [DllImport("libc.so.6")]
    private static extern int mallopt(int what, int value);

    [DllImport("libc.so.6")]
    private static extern int malloc_trim(nuint pad);
}
