using System.Diagnostics;
using System.Numerics;
using Engine;
using Grimwall;

/// What the picture of a map costs, in a window of 1280 x 720: twice in programs of their own, first without anything kept, then again.
internal static class YardBench
{
    private static readonly (Vector3 Eye, Vector3 At)[] Views =
    [
        (new(-27, 1.64f, -20), new(0, 2.6f, 0)), (new(-9, 1.64f, -9), new(6, 2.2f, 8)), (new(-10, 5.85f, 15.5f), new(4, 1.5f, -4)), (new(-2, 1.64f, -25), new(-30, 3.4f, -14)),
    ];

    public static void Run(string[] more)
    {
        if (more.Length > 0) { App.DataFolder = more[0]; Measure(more[1]); return; }
        string folder = Directory.CreateTempSubdirectory("grimwall-bench-").FullName;
        foreach (string state in new[] { "cold", "warm" })
            using (Process run = Process.Start(Environment.ProcessPath!, [.. Environment.ProcessPath!.EndsWith("dotnet") ? new[] { typeof(YardBench).Assembly.Location } : [], "yard", folder, state])) run.WaitForExit();
        Directory.Delete(folder, true);
    }

    private static void Measure(string state)
    {
        Tasks.Enter();
        Known.Add(typeof(CommandLine).Assembly);
        Screen.FrameRate = 0;
        Screen.Run("Bench", () =>
        {
            var watch = Stopwatch.StartNew();
            Content.Load<Template>("Maps/Yard")!.Instantiate();
            Show(state, watch);
        });
    }

    private static async void Show(string state, Stopwatch watch)
    {
        Camera camera = new Node("Eye") { Tag = "MainCamera" }.Add<Camera>();
        await Tasks.Frames(2);
        Print("load." + state, watch.Elapsed.TotalSeconds, "s");
        if (state == "warm") await Frames(camera.Node);
        App.Quit();
    }

    private static async Task Frames(Node eye)
    {
        (int frames, int calls, long triangles) = (0, 0, 0);
        TimeSpan spent = default;
        var watch = new Stopwatch();
        foreach ((Vector3 from, Vector3 at) in Views)
        {
            (eye.Position, eye.Forward) = (from, at - from);
            await Tasks.Frames(20);
            TimeSpan before = Process.GetCurrentProcess().TotalProcessorTime;
            watch.Start();
            for (int i = 0; i < 60; i++) { await Tasks.NextFrame(); frames++; calls += Device.DrawCalls; triangles += Device.Triangles; }
            watch.Stop();
            spent += Process.GetCurrentProcess().TotalProcessorTime - before;
        }
        Print("processor", spent.TotalMilliseconds / frames, "ms/frame");
        Print("fps", frames / watch.Elapsed.TotalSeconds, "frames/s");
        Print("calls", calls / (double)frames, "calls/frame");
        Print("triangles", triangles / (double)frames, "triangles/frame");
    }
    private static void Print(string key, double value, string unit) => Console.WriteLine(FormattableString.Invariant($"yard.{key} {value:0.##} {unit}"));
}
