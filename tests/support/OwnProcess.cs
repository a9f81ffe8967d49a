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

    /// <summary>In the summary that a child prints. Without it the name of the method fits no test.</summary>
    private const string OneTest = "Total: 1";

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
            if (FailureOf(child, output) is { } failure)
                Assert.Fail(failure);
        }
    }

    /// <summary>
    /// Runs a test of two players, each in a child process. The second begins when the first says "The room is open",
    /// and both must succeed.
    /// </summary>
    public static async Task BothSucceed(string method, string services)
    {
        using Process first = Start(method, $"first {services}");
        string said = "";
        while (!said.Contains("The room is open"))
        {
            string? line = await first.StandardOutput.ReadLineAsync();
            Assert.True(line is not null, ReasonFirst(said));
            said += line + "\n";
        }
        Task<string> rest = OutputOf(first);
        using Process second = Start(method, $"second {services}");
        string output = await OutputOf(second);
        string? failure = FailureOf(second, output);
        if (failure is not null)
            first.Kill(); // it may be waiting for him
        string? failureOfFirst = FailureOf(first, said + await rest);
        if (failure is not null || failureOfFirst is not null)
            Assert.Fail($"The first player: {failureOfFirst}\nThe second player: {failure}");
    }

    private static string? FailureOf(Process child, string output) =>
        child.ExitCode != 0 ? $"{ReasonFirst(output)}\nThe child process ended with code {child.ExitCode}"
        : output.Contains(OneTest) ? null
        : $"The child process ran no test:\n{output}";

    /// <summary>Moves a child's failure in front of its log.</summary>
    public static string ReasonFirst(string output) =>
        output.Split(FailureMark, 2) is [var log, var reason]
            ? $"{reason.Trim()}\nBefore that:\n{log}"
            : $"It reported no failure; its last words: {output.Trim().Split('\n')[^1]}\n{output}";
}
