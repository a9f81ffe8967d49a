using System.Diagnostics;
using System.Text.RegularExpressions;

/// <summary>
/// Starts this program again as a child process, for cold measurements and those that need their own game.
/// </summary>
internal static partial class Own
{
    public static void Run(params string[] arguments)
    {
        using Process run = Process.Start(Order(arguments))!;
        run.WaitForExit();
    }

    /// <summary>All that doesn't take many minutes, figures only.</summary>
    public static void RunAll(IEnumerable<string> names)
    {
        foreach (string name in names)
        {
            ProcessStartInfo order = Order([name]);
            order.RedirectStandardOutput = true;
            using Process run = Process.Start(order)!;
            while (run.StandardOutput.ReadLine() is { } line)
                if (Figure().IsMatch(line))
                    Console.WriteLine(line);
            run.WaitForExit();
            if (run.ExitCode != 0)
                Console.Error.WriteLine($"\"{name}\" has failed");
        }
    }

    [GeneratedRegex(@"^[a-z]\w*(\.\w+)+ -?[\d.]+ \S")]
    public static partial Regex Figure();

    public static ProcessStartInfo Order(params string[] arguments) =>
        Path.GetFileNameWithoutExtension(Environment.ProcessPath) == "dotnet"
            ? new(Environment.ProcessPath!, [typeof(Own).Assembly.Location, .. arguments])
            : new(Environment.ProcessPath!, arguments);
}
