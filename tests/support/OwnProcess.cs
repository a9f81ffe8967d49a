using System.Diagnostics;
using Xunit;

/// <summary>
/// Runs a test method in a child process, for tests that change process-wide state or must be killed. The method checks
/// <see cref="Task"/> and returns at once when it is not the one that was asked for.
/// </summary>
public static class OwnProcess
{
    private const string Variable = "OWN_PROCESS";
    private const string FailureMark = "[FAIL]";

    /// <summary>Only a child that hangs takes so long.</summary>
    private static readonly TimeSpan _patience = TimeSpan.FromMinutes(15);

    /// <summary>The argument that the parent test passed, or null in an ordinary test run.</summary>
    public static string? Task => Environment.GetEnvironmentVariable(Variable);

    public static Process Start(string method, string task)
    {
        var start = new ProcessStartInfo(Environment.ProcessPath!)
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        };
        if (Path.GetFileNameWithoutExtension(Environment.ProcessPath) == "dotnet")
            start.ArgumentList.Add(typeof(OwnProcess).Assembly.Location);
        foreach (string argument in (string[])["-method", method, "-explicit", "on", "-noColor", "-noLogo"])
            start.ArgumentList.Add(argument);
        start.Environment[Variable] = task;
        // two players of one test must not throw the same dice
        start.Environment[Seed.Variable] = $"{Dice.Shared.Next()}";
        return Process.Start(start)!;
    }

    /// <summary>Waits for the child's end and returns all that it printed.</summary>
    public static async Task<string> OutputOf(Process child)
    {
        using var patience = new CancellationTokenSource(_patience);
        using CancellationTokenRegistration killing = patience.Token.Register(() =>
            child.Kill(entireProcessTree: true)
        );
        string[] output = await System.Threading.Tasks.Task.WhenAll(
            child.StandardOutput.ReadToEndAsync(),
            child.StandardError.ReadToEndAsync()
        );
        await child.WaitForExitAsync();
        return string.Concat(output);
    }

    /// <summary>Waits for the child's end, and fails with its reason if it has failed.</summary>
    public static async Task Succeeds(Process child)
    {
        using (child)
        {
            string output = await OutputOf(child);
            if (child.ExitCode != 0)
                Assert.Fail($"{ReasonFirst(output)}\nThe child process ended with code {child.ExitCode}");
        }
    }

    /// <summary>Moves a child's failure in front of its log.</summary>
    public static string ReasonFirst(string output) =>
        output.Split(FailureMark, 2) is [var log, var reason]
            ? $"{reason.Trim()}\nBefore that:\n{log}"
            : $"It reported no failure; its last words: {output.Trim().Split('\n')[^1]}\n{output}";
}
