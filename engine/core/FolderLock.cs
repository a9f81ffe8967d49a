namespace Engine;

/// <summary>Keeps a second game out of a data folder. The system lifts the lock however the program ends.</summary>
public sealed class FolderLock(FileStream? file) : IDisposable
{
    /// <summary>"Another process holds it", as Linux, macOS and Windows say it.</summary>
    private static readonly int[] HeldElsewhere = [11, 35, unchecked((int)0x80070020)];

    /// <summary>Null when another game has the folder. One that can't be written needs no lock.</summary>
    public static FolderLock? Take(string folder)
    {
        try
        {
            Directory.CreateDirectory(folder);
            return new(
                File.Open(Path.Combine(folder, "lock"), FileMode.OpenOrCreate, FileAccess.Write, FileShare.None)
            );
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            return HeldElsewhere.Contains(failure.HResult) ? null : new(null);
        }
    }

    public void Dispose() => file?.Dispose();
}
