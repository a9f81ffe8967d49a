using Xunit;
using Xunit.Internal;
using Xunit.v3;

[assembly: AssemblyFixture(typeof(QuietTerminal))]

/// <summary>Keeps what the game prints with the running test, which shows it only when it fails.</summary>
public sealed class QuietTerminal : IDisposable
{
    /// <summary>Null in a child process, whose parent reads what it prints.</summary>
    private readonly ConsoleCaptureTestOutputWriter? _capture = OwnProcess.Task is null
        ? new(TestContextAccessor.Instance, captureOut: true, captureError: true)
        : null;

    public void Dispose() => _capture?.Dispose();
}
