/*
 * Times the bare engine without a game: first frames with 5000 moving nodes and the memory they
 * allocate, then copies of a template with 200 nodes. Run does the two parts in order and destroys
 * the nodes of the first before the second, so that they don't weigh on it. Both use Measure for
 * the average time, after unmeasured rounds that let the code warm up.
 */
using System.Diagnostics;

/// <summary>Measures the frame loop, its allocations and the instantiation of templates.</summary>
internal static class EngineBench
{
    /// <summary>
    /// Moves its node each frame, so a frame has real work to do. The other fields are filled from
    /// the attributes of the template below: a number, a text and a reference to a node.
    /// </summary>
    private sealed class Walker : Component
    {
        private float _way;
        internal float _speed = 1;
        internal string _word = "";
        internal Node? _other = null;

        protected override void OnFrame() => Node.LocalPosition = new(_way += Clock.Delta, 0, 0);
    }

    public static void Run()
    {
        Tasks.Enter();
        for (int i = 0; i < 5000; i++)
            new Node("walker").Add<Walker>();
        for (int i = 0; i < 200; i++)
            Loop.Frame(Clock.FixedStep); // until the compiler is done with it
        Action one = () => Loop.Frame(Clock.FixedStep);
        // Counts this thread's allocations only. The division by 1000 below must match the number
        // of measured frames.
        long garbage = GC.GetAllocatedBytesForCurrentThread();
        double frame = Measure(1000, one);
        garbage = GC.GetAllocatedBytesForCurrentThread() - garbage;
        Print("engine.frame5000", frame * 1e3, "ms");
        Print("engine.garbage", garbage / 1000.0, "bytes/frame");
        // Goes through a copy, as destroying roots while enumerating them could disturb the list.
        foreach (Node root in Node.Roots.ToArray())
            root.Destroy();
        Loop.Frame(0);

        string folder = Directory.CreateTempSubdirectory().FullName;
        Content.Folder = folder;
        TypeRegistry.Add(typeof(EngineBench).Assembly);
        // 199 children and their parent make 200 nodes. Each child refers to the next and the last
        // one, N198, to N0, so references point forwards as well as back.
        File.WriteAllText(
            Path.Combine(folder, "Crowd.xml"),
            $"""
            <Object>{string.Concat(
                Enumerable.Range(0, 199).Select(i =>
                    $"""<Object Name="N{i}" Position="{i} 0 0"><Walker _other="@N{(i + 1) % 199}" _speed="{i}" _word="walks"/></Object>"""
                )
            )}</Object>
            """
        );
        Template template = Content.Load<Template>("Crowd")!;
        var made = new Stack<Node>();
        // Timed on its own, before any other copy is made, to show what the first one costs.
        Print("engine.template200.first", Measure(1, () => made.Push(template.Instantiate())) * 1e3, "ms");
        for (int round = 0; round < 10; round++)
            Clone(100);
        Print("engine.template200.copy", Clone(100) * 1e3, "ms");
        Directory.Delete(folder, true);

        // The copies are kept on the stack and destroyed after the clock has stopped, so the
        // figure covers instantiation alone.
        double Clone(int count)
        {
            double seconds = Measure(count, () => made.Push(template.Instantiate()));
            while (made.TryPop(out Node? node))
                node.Destroy();
            Loop.Frame(0);
            return seconds;
        }
    }

    /// <summary>Seconds that one run takes.</summary>
    private static double Measure(int runs, Action run)
    {
        long start = Stopwatch.GetTimestamp();
        for (int i = 0; i < runs; i++)
            run();
        return Stopwatch.GetElapsedTime(start).TotalSeconds / runs;
    }

    private static void Print(string key, double value, string unit) =>
        Console.WriteLine(FormattableString.Invariant($"{key} {value:0.###} {unit}"));
}
