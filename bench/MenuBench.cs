/*
 * Times 300 frames of the lobby once it has settled, then prints the figures and ends the program.
 * Run opens the screen with Begin as its start; Begin signs in, loads the menu and waits for it to
 * come to rest. Only then does it add Meter, whose field initialisers take the starting values, so
 * nothing before that is counted. Meter prints on its last frame and calls App.Quit.
 */
using System.Diagnostics;

/// <summary>Measures the menu's rendering time and allocations at 1280 x 720. Needs a display.</summary>
internal static class MenuBench
{
    public static void Run()
    {
        BattleBench.Prepare(BattleBench.FreeAddress());
        Screen.FrameRate = 0;
        Screen.Run("Bench", Begin);
        LocalServices.Leave();
    }

    private static async void Begin()
    {
        await StraightToBattle.SignIn();
        Scenes.Load("MainMenu");
        await Tasks.Until(() => WindowsController.IsActiveLobbyWindow);
        await Tasks.Frames(500); // until the shop's models are baked in the background, which only a first start does
        new Node("Meter").Add<Meter>();
    }

    private sealed class Meter : Component
    {
        private const int Frames = 300;
        private readonly long[] _garbage = new long[Frames];
        private readonly Stopwatch _watch = Stopwatch.StartNew();
        private readonly TimeSpan _before = Process.GetCurrentProcess().TotalProcessorTime;
        private long _bytes = GC.GetAllocatedBytesForCurrentThread();
        private int _frame;

        protected override void OnFrame()
        {
            long bytes = GC.GetAllocatedBytesForCurrentThread();
            // Each entry is what this thread has allocated since the frame before; the first
            // counts from the meter's creation.
            _garbage[_frame++] = bytes - _bytes;
            _bytes = bytes;
            if (_frame < Frames)
                return;
            BattleBench.Print(
                "menu.picture",
                (Process.GetCurrentProcess().TotalProcessorTime - _before).TotalMilliseconds / Frames,
                "ms"
            );
            BattleBench.Print("menu.fps", Frames / _watch.Elapsed.TotalSeconds, "frames/s");
            // The median, entry 150 of 300 in rising order, so a few frames with large allocations
            // don't shift the figure.
            BattleBench.Print("menu.garbage", _garbage.Order().ElementAt(Frames / 2), "bytes/frame");
            BattleBench.Print("menu.triangles", GraphicsDevice.Triangles, "triangles/frame");
            App.Quit();
        }
    }
}
