using System.Diagnostics;

/// Runs a test method of this program in a process of its own: for what lasts a whole run, or what has to be killed.
/// The method asks <see cref="Task"/> whether it is meant and returns at once when not.
public static class OwnProcess
{
    private const string Variable = "OWN_PROCESS";
    /// What the starting test gave along; none in an ordinary run of all tests.
    public static string? Task => Environment.GetEnvironmentVariable(Variable);

    public static Process Start(string method, string task)
    {
        var start = new ProcessStartInfo(Environment.ProcessPath!) { RedirectStandardOutput = true, RedirectStandardError = true };
        if (Path.GetFileNameWithoutExtension(Environment.ProcessPath) == "dotnet") start.ArgumentList.Add(typeof(OwnProcess).Assembly.Location);
        start.ArgumentList.Add("-method");
        start.ArgumentList.Add(method);
        start.ArgumentList.Add("-explicit");
        start.ArgumentList.Add("on");
        start.Environment[Variable] = task;
        return Process.Start(start)!;
    }
}
