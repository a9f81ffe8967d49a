using System.Diagnostics;

/// <summary>
/// Runs a test method in a child process, for tests that change process-wide state or must be killed. The method checks
/// <see cref="Task"/> and returns at once when it is not the one that was asked for.
/// </summary>
public static class OwnProcess
{
    private const string Variable = "OWN_PROCESS";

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
        start.ArgumentList.Add("-method");
        start.ArgumentList.Add(method);
        start.ArgumentList.Add("-explicit");
        start.ArgumentList.Add("on");
        start.Environment[Variable] = task;
        return Process.Start(start)!;
    }
}
