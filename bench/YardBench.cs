/*
 * Loads one map in two child runs and prints the load time of both and the frame cost of the
 * second. Run without arguments creates a data folder and starts the runs; with arguments it goes
 * to Measure, which opens the window, and Show, which reports the load. The warm run then calls
 * Frames twice, with the bare map and with ten armed figures, and Frames averages over the fixed
 * Views.
 */
using System.Diagnostics;

/// <summary>
/// Measures rendering a map at 1280 x 720 in two child processes: with a cold cache, then with a warm one.
/// </summary>
internal static class YardBench
{
    private static readonly (Vector3 Eye, Vector3 At)[] Views =
    [
        (new(-27, 1.64f, -20), new(0, 2.6f, 0)),
        (new(-9, 1.64f, -9), new(6, 2.2f, 8)),
        (new(-10, 5.85f, 15.5f), new(4, 1.5f, -4)),
        (new(-2, 1.64f, -25), new(-30, 3.4f, -14)),
    ];

    private static readonly string[] Figures = ["Recruit", "Assault", "Emma", "Healer", "Claymore", "Viper", "Zombie"];

    public static void Run(string[] more)
    {
        if (more.Length > 0)
        {
            App.DataFolder = more[0];
            Measure(more[1]);
            return;
        }
        string folder = Directory.CreateTempSubdirectory("grimwall-bench-").FullName;
        // Both runs get the same folder: the first finds it empty, the second finds what the first
        // has stored.
        foreach (string state in (string[])["cold", "warm"])
            Own.Run("yard", folder, state);
        Directory.Delete(folder, true);
    }

    private static void Measure(string state)
    {
        Tasks.Enter();
        GameSetup.Register();
        Screen.FrameRate = 0;
        Screen.Run(
            "Bench",
            () =>
            {
                // Started inside the callback, so opening the window isn't part of the load time.
                // The processor time printed beside it does cover the process from its start.
                var watch = Stopwatch.StartNew();
                Content.Load<Template>("Maps/Yard")!.Instantiate();
                Show(state, watch);
            }
        );
    }

    private static async void Show(string state, Stopwatch watch)
    {
        Camera camera = new Node("Eye") { Tag = "MainCamera" }.Add<Camera>();
        await Tasks.Frames(2);
        Print("load." + state, watch.Elapsed.TotalSeconds, "s");
        Print("load.processor." + state, Process.GetCurrentProcess().TotalProcessorTime.TotalSeconds, "s");
        if (state == "warm")
        {
            await Frames(camera.Node, "", []);
            // The figures are created when this line is reached, after the bare map has been
            // measured.
            await Frames(camera.Node, "ten.", [.. Enumerable.Range(0, 10).Select(Armed)]);
        }
        App.Quit();
    }

    /// <summary>One of the figures, with a rifle, running on the spot.</summary>
    private static Node Armed(int number)
    {
        // There are fewer figures than numbers, so the names repeat: 7 is "Recruit" again.
        Node figure = Content.Load<Template>("Character/" + Figures[number % Figures.Length])!.Instantiate();
        Content
            .Load<Template>("Equipment/Firearm/Weapon/Prefab/Weapon_1")!
            .Instantiate(figure.Find("WeaponPointRight"));
        // Gives the animator a ground speed from 1 to 5 while the node stays where it is; numbers
        // 0 and 5 both get 1.
        figure.Get<Animator>()!.Treadmill = new(0, 0, 1 + number % 5);
        return figure;
    }

    /// <summary>Whoever is there stands in view, from near to far.</summary>
    private static async Task Frames(Node eye, string name, Node[] figures)
    {
        int frames = 0;
        int calls = 0;
        long triangles = 0;
        TimeSpan spent = default;
        var watch = new Stopwatch();
        foreach ((Vector3 from, Vector3 at) in Views)
        {
            eye.Position = from;
            eye.Forward = at - from;
            // Each figure stands 1.6 further out than the last, starting at 3. The sideways factor
            // runs through -2, 0, 2, -1, 1 and the spread grows with the distance, so that they
            // don't hide each other: figure 0 is 1.2 to one side, figure 2 is 1.92 to the other.
            for (int i = 0; i < figures.Length; i++)
                figures[i].Position =
                    from
                    + (eye.Forward with { Y = 0 }) * (3 + 1.6f * i)
                    + eye.Right * ((i * 7 % 5 - 2) * (0.6f + 0.18f * i))
                    - new Vector3(0, 1.64f, 0);
            // Frames outside the measurement, so that the jump to a new view isn't counted.
            await Tasks.Frames(20);
            TimeSpan before = Process.GetCurrentProcess().TotalProcessorTime;
            // The watch adds up over the views and stands still between them; four views of 60
            // frames give 240 frames.
            watch.Start();
            for (int i = 0; i < 60; i++)
            {
                await Tasks.NextFrame();
                frames++;
                calls += GraphicsDevice.DrawCalls;
                triangles += GraphicsDevice.Triangles;
            }
            watch.Stop();
            spent += Process.GetCurrentProcess().TotalProcessorTime - before;
        }
        // Processor time is summed over the threads, so this can be more than the time a frame
        // lasts.
        Print(name + "processor", spent.TotalMilliseconds / frames, "ms/frame");
        Print(name + "fps", frames / watch.Elapsed.TotalSeconds, "frames/s");
        Print(name + "calls", calls / (double)frames, "calls/frame");
        Print(name + "triangles", triangles / (double)frames, "triangles/frame");
    }

    private static void Print(string key, double value, string unit) =>
        Console.WriteLine(FormattableString.Invariant($"yard.{key} {value:0.##} {unit}"));
}
