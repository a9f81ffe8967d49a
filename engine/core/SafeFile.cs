namespace Engine;

/// <summary>
/// Crash-safe file access: a file is never left half written, even by a killed process or a full disk.
/// </summary>
public static class SafeFile
{
    public static void Write(string path, string text) => Write(path, System.Text.Encoding.UTF8.GetBytes(text));

    /// <summary>Writes a complete new file, then swaps it in. The previous version is kept as ".old".</summary>
    public static void Write(string path, byte[] bytes)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        string fresh = path + ".new";
        var options = new FileStreamOptions
        {
            Mode = FileMode.Create,
            Access = FileAccess.Write,
            BufferSize = 0,
        };
        if (!OperatingSystem.IsWindows())
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        using (var file = new FileStream(fresh, options))
        {
            file.Write(bytes);
            file.Flush(flushToDisk: true);
        }
        if (File.Exists(path))
            File.Move(path, path + ".old", overwrite: true);
        File.Move(fresh, path, overwrite: true);
    }

    /// <summary>
    /// Parses the file with <c>read</c>, falling back to its ".old" version. An unreadable file is renamed and kept.
    /// Null if neither is readable.
    /// </summary>
    public static T? Read<T>(string path, Func<byte[], T> read)
        where T : class
    {
        foreach (string file in new[] { path, path + ".old" })
        {
            if (!File.Exists(file))
                continue;
            try
            {
                return read(File.ReadAllBytes(file));
            }
            catch (Exception failure) when (failure is not OutOfMemoryException)
            {
                string aside = $"{file}.unreadable-{DateTime.Now:yyyyMMdd-HHmmss-fff}";
                Log.Error($"{file} can't be read ({failure.Message}); it is kept as {Path.GetFileName(aside)}");
                try
                {
                    File.Move(file, aside);
                }
                catch (IOException) { }
            }
        }
        return null;
    }
}
