/*
 * Loads ten animated figures and steps the loop 2000 times to warm up, then 2000 times more while
 * processor time and allocations are counted, and prints both for one frame.
 */
using System.Diagnostics;

/// <summary>Measures animating ten running figures with rifles, without rendering.</summary>
internal static class AnimationBench
{
    public static void Run()
    {
        Tasks.Enter();
        GameSetup.Register();
        for (int i = 0; i < 10; i++)
        {
            Animator animator = Content.Load<Template>("Character/Recruit")!.Instantiate().Get<Animator>()!;
            animator.Treadmill = new(0, 0, 4);
            animator.Culling = AnimatorCulling.Always;
        }
        const int frames = 2000;
        for (int i = 0; i < frames; i++)
            Loop.Frame(Clock.FixedStep); // until the compiler is done with it
        long garbage = GC.GetAllocatedBytesForCurrentThread();
        // Processor time covers all threads of the process, while the allocations are those of
        // this thread alone. 400 ms over the 2000 frames are printed as 0.2 ms.
        TimeSpan before = Process.GetCurrentProcess().TotalProcessorTime;
        for (int i = 0; i < frames; i++)
            Loop.Frame(Clock.FixedStep);
        Console.WriteLine(
            FormattableString.Invariant(
                $"animation.ten {(Process.GetCurrentProcess().TotalProcessorTime - before).TotalMilliseconds / frames:0.###} ms"
            )
        );
        Console.WriteLine(
            FormattableString.Invariant(
                $"animation.garbage {(GC.GetAllocatedBytesForCurrentThread() - garbage) / (double)frames:0.#} bytes/frame"
            )
        );
    }
}
