namespace Engine;

/// Files that are whole at any moment, also when the process is killed or the disk is full.
public static class SafeFile
{
    public static void Write(string path, string text) => Write(path, System.Text.Encoding.UTF8.GetBytes(text));

    /// The new file is whole before it takes the old one's place. The old one stays beside it as ".old".
    public static void Write(string path, byte[] bytes)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        string fresh = path + ".new";
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write, BufferSize = 0 };
        if (!OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        using (var file = new FileStream(fresh, options))
        {
            file.Write(bytes);
            file.Flush(flushToDisk: true);
        }
        if (File.Exists(path)) File.Move(path, path + ".old", overwrite: true);
        File.Move(fresh, path, overwrite: true);
    }

    /// What `read` makes of the file or else of the one before it. One that can't be read is set aside, never written over.
    /// None when there is no readable one.
    public static T? Read<T>(string path, Func<byte[], T> read) where T : class
    {
        foreach (string file in new[] { path, path + ".old" })
        {
            if (!File.Exists(file)) continue;
            try { return read(File.ReadAllBytes(file)); }
            catch (Exception failure) when (failure is not OutOfMemoryException)
            {
                string aside = $"{file}.unreadable-{DateTime.Now:yyyyMMdd-HHmmss-fff}";
                Log.Error($"{file} can't be read ({failure.Message}); it is kept as {Path.GetFileName(aside)}");
                try { File.Move(file, aside); }
                catch (IOException) { }
            }
        }
        return null;
    }
}
