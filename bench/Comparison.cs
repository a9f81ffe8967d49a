/*
 * Compares the speed of two versions of the program by running their benches alternately. Run
 * clones the repository into a temporary folder, checks out the given commit there and builds both
 * versions before anything is measured. Figures then reads the key and value pairs from what each
 * run prints, and the table shows the median per key and the ratio of now to before. Git, the
 * builds and the benches all run as child processes through Call, whose folder decides which
 * version is meant.
 */
using System.Diagnostics;
using System.Globalization;

/// <summary>
/// Measures this checkout and an earlier commit in turns, because machines differ and only ratios can be compared:
/// <c>bench compare COMMIT [ROUNDS]</c>, in the checkout's root. Needs a display and a quiet machine.
/// </summary>
internal static class Comparison
{
    /// <summary>
    /// Passed as the last argument to the bench program; Call also looks for "picture" there.
    /// </summary>
    private static readonly string[] Benches = ["picture", "menu", "start"];

    public static void Run(string[] more)
    {
        if (more.Length == 0)
        {
            Console.WriteLine("bench compare COMMIT [ROUNDS]");
            return;
        }
        int rounds = more.Length > 1 ? int.Parse(more[1]) : 3;
        string earlier = Directory.CreateTempSubdirectory("grimwall-bench-").FullName;
        Call(".", "git", "clone", "--quiet", "--no-checkout", ".", earlier);
        // The commit is resolved in this checkout and not in the clone, so names such as HEAD~1 or
        // a local branch mean what they mean here. Trim removes the line break that git prints.
        Call(earlier, "git", "checkout", "--quiet", Call(".", "git", "rev-parse", more[0]).Trim());
        // Both builds return the same relative path; the working folder given to Call tells them
        // apart.
        string before = Build(earlier);
        string now = Build(".");

        var figuresBefore = new List<(string Key, double Value)>();
        var figuresNow = new List<(string Key, double Value)>();
        for (int round = 0; round < rounds; round++)
            foreach (string bench in Benches)
            {
                // The two versions take turns within a round, so a machine that grows slower or
                // warmer affects both alike.
                figuresBefore.AddRange(Figures(Call(earlier, "dotnet", before, bench)));
                figuresNow.AddRange(Figures(Call(".", "dotnet", now, bench)));
            }
        Directory.Delete(earlier, recursive: true);

        Console.WriteLine($"{"median of " + rounds, -24} {more[0], 9} {"now", 9} {"ratio", 6}");
        // The keys come from the present version. One that the earlier version doesn't print has
        // no median there, so its old value and its ratio stay blank.
        foreach (string key in figuresNow.Select(figure => figure.Key).Distinct())
        {
            double? was = Median(figuresBefore, key);
            double? present = Median(figuresNow, key);
            Console.WriteLine(
                FormattableString.Invariant($"{key, -24} {was, 9:0.##} {present, 9:0.##} {present / was, 6:0.00}")
            );
        }
    }

    /// <summary>Builds a checkout's bench as its ./play builds the game, and returns the program.</summary>
    private static string Build(string checkout)
    {
        // The two versions may differ in this, so each one's own script is asked.
        bool compilesAhead = File.ReadAllText(Path.Combine(checkout, "play")).Contains("ReadyToRun");
        Call(
            checkout,
            "dotnet",
            "publish",
            "bench",
            "-o",
            "bench/bin/compare",
            $"-p:PublishReadyToRun={compilesAhead}"
        );
        return "bench/bin/compare/bench.dll";
    }

    /// <summary>
    /// Keeps the lines that match the pattern and ignores what follows the value: "key 12.5 ms"
    /// gives key and 12.5.
    /// </summary>
    private static IEnumerable<(string Key, double Value)> Figures(string printed) =>
        from line in printed.Split('\n')
        where Own.Figure().IsMatch(line)
        let words = line.Split(' ')
        select (words[0], double.Parse(words[1], CultureInfo.InvariantCulture));

    private static double? Median(List<(string Key, double Value)> figures, string key)
    {
        double[] values = [.. figures.Where(figure => figure.Key == key).Select(figure => figure.Value).Order()];
        // The middle of the sorted values: the second of three, and for an even number the upper
        // of the two in the middle, so the third of four.
        return values.Length == 0 ? null : values[values.Length / 2];
    }

    /// <summary>
    /// Runs a program to its end and returns what it printed; any exit code but 0 throws, which
    /// ends the comparison.
    /// </summary>
    private static string Call(string folder, string program, params string[] arguments)
    {
        var order = new ProcessStartInfo(program, arguments)
        {
            WorkingDirectory = folder,
            RedirectStandardOutput = true,
        };
        // as after an installation: nothing that the driver compiled earlier is at hand
        if (arguments[^1] == "picture")
            order.Environment["MESA_SHADER_CACHE_DISABLE"] = "true";
        using Process run = Process.Start(order)!;
        // Reading comes before waiting: a child that fills the pipe would otherwise block, and
        // neither side would go on.
        string printed = run.StandardOutput.ReadToEnd();
        run.WaitForExit();
        return run.ExitCode == 0
            ? printed
            : throw new InvalidOperationException($"{program} {arguments[0]} failed:\n{printed}");
    }
}
