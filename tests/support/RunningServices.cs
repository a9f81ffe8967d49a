/*
 * Starts the backend executable as a child process on a local port. Address and data folder are
 * fixed per instance, so Kill followed by Start brings the services back at the same place with
 * the same files.
 */
using System.Diagnostics;

namespace Tests.Server;

/// <summary>Runs the services in a separate process that a test can kill.</summary>
public sealed class RunningServices : IDisposable
{
    private readonly string _data = Directory.CreateTempSubdirectory("services-").FullName;
    private Process? _process;

    public string Address { get; } = FreePort.NextAddress();

    public RunningServices() => Start();

    public void NameDevelopers(string ids) => File.WriteAllText(Path.Combine(_data, "developers.txt"), ids);

    public void Start()
    {
        var start = new ProcessStartInfo(
            Path.Combine(AppContext.BaseDirectory, "backend"),
            [$"--urls={Address}", $"--data={_data}", "--idle=60"]
        )
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        };
        _process = Process.Start(start)!;
        // Both redirected streams must be drained, or the child would block once a pipe's buffer
        // is full.
        _process.BeginOutputReadLine();
        _process.BeginErrorReadLine();
    }

    /// <summary>At once, whatever it is doing.</summary>
    public void Kill()
    {
        _process!.Kill();
        // Kill only requests the end; waiting ensures that the process is gone before a restart or
        // the deletion of its folder.
        _process.WaitForExit();
    }

    public void Dispose()
    {
        Kill();
        Directory.Delete(_data, recursive: true);
    }
}
