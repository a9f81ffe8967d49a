using System.Text;

namespace Engine;

/// <summary>
/// Writes the whole log into the data folder. A new run, or a full file, makes the file the previous one.
/// </summary>
public sealed class LogFile : IDisposable
{
    public const int MostBytes = 2 << 20;
    private const int LongestLine = 16 << 10;

    private readonly Lock _lock = new();
    private FileStream? _file;

    public static string Path => System.IO.Path.Combine(App.DataFolder, "log.txt");
    public static string PreviousPath => System.IO.Path.Combine(App.DataFolder, "log.previous.txt");

    public LogFile()
    {
        Try(BeginFile);
        Log.Written += Write;
        AppDomain.CurrentDomain.UnhandledException += OnCrash;
    }

    public void Dispose()
    {
        Log.Written -= Write;
        AppDomain.CurrentDomain.UnhandledException -= OnCrash;
        lock (_lock)
        {
            _file?.Dispose();
            _file = null;
        }
    }

    /// <summary>The runtime tells the terminal itself.</summary>
    private void OnCrash(object sender, UnhandledExceptionEventArgs crash) =>
        Write(LogLevel.Error, $"Unhandled exception: {crash.ExceptionObject}");

    private void BeginFile()
    {
        _file?.Dispose();
        _file = null;
        if (File.Exists(Path))
            File.Move(Path, PreviousPath, overwrite: true);
        // unbuffered, because the last lines before a crash matter most
        _file = new FileStream(Path, FileMode.Create, FileAccess.Write, FileShare.Read, bufferSize: 0);
    }

    private void Write(LogLevel level, string line)
    {
        string text = line.Length > LongestLine ? line[..LongestLine] : line;
        byte[] bytes = Encoding.UTF8.GetBytes($"{DateTime.Now:yyyy-MM-dd HH:mm:ss.fff} {level}: {text}\n");
        Try(() =>
        {
            if (_file?.Position + bytes.Length > MostBytes)
                BeginFile();
            _file?.Write(bytes);
        });
    }

    /// <summary>A log that can't be written must not stop the game.</summary>
    private void Try(Action writing)
    {
        try
        {
            lock (_lock)
                writing();
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException) { }
    }
}
