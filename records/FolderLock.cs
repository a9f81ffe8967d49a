namespace Records;

/// <summary>
/// Keeps a second program of its kind out of a data folder. The system lifts the lock however the program ends.
/// </summary>
public sealed class FolderLock(FileStream? file) : IDisposable
{
    /// <summary>"Another process holds it", as Linux, macOS and Windows say it.</summary>
    private static readonly int[] HeldElsewhere = [11, 35, unchecked((int)0x80070020)];

    /// <summary>Null when another program has the lock. A folder that can't be written needs none.</summary>
    public static FolderLock? Take(string folder, string name)
    {
        try
        {
            Directory.CreateDirectory(folder);
            return new(File.Open(Path.Combine(folder, name), FileMode.OpenOrCreate, FileAccess.Write, FileShare.None));
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            return HeldElsewhere.Contains(failure.HResult) ? null : new(null);
        }
    }

    public void Dispose() => file?.Dispose();
}
