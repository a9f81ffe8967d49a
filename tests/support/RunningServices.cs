using System.Diagnostics;
using System.Net;
using System.Net.Sockets;

namespace Tests.Server;

/// The services as the game finds them: a program of their own, that can be killed.
public sealed class RunningServices : IDisposable
{
    private readonly string _data = Directory.CreateTempSubdirectory("services-").FullName;
    private Process? _process;

    public string Address { get; } = $"http://127.0.0.1:{FreePort()}/";

    public RunningServices() => Start();

    public void Start()
    {
        var start = new ProcessStartInfo(Path.Combine(AppContext.BaseDirectory, "backend"), [$"--urls={Address}", $"--data={_data}", "--idle=60"])
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        };
        _process = Process.Start(start)!;
        _process.BeginOutputReadLine();
        _process.BeginErrorReadLine();
    }

    /// At once, whatever it is doing.
    public void Kill()
    {
        _process!.Kill();
        _process.WaitForExit();
    }

    public void Dispose()
    {
        Kill();
        Directory.Delete(_data, recursive: true);
    }

    private static int FreePort()
    {
        using var listener = new TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        return ((IPEndPoint)listener.LocalEndpoint).Port;
    }
}
