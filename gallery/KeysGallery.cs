/// <summary>Prints the input that the window receives.</summary>
internal sealed class KeysGallery : Component
{
    /// <summary>
    /// Running numbers, raised before printing, so the first press is key 1 and a lost or doubled
    /// one shows in the count.
    /// </summary>
    private int _presses;
    private int _clicks;

    protected override void OnFrame()
    {
        if (Keys.Pressed(Key.K))
            Console.WriteLine($"key {++_presses}");
        if (Keys.MousePressed())
            Console.WriteLine($"click {++_clicks} at {Keys.Pointer}");
        if (Keys.MouseReleased())
            Console.WriteLine($"released at {Keys.Pointer}");
        if (Keys.Typed != "")
            Console.WriteLine($"typed \"{Keys.Typed}\"");
        if (Keys.Wheel != 0)
            Console.WriteLine($"wheel {Keys.Wheel}");
        // Pointer and axes are printed together, so that their scale and sign can be compared.
        if (Keys.PointerMove.LengthSquared() > 0)
            Console.WriteLine($"moved {Keys.PointerMove} axis {Keys.Axis("Mouse X")} {Keys.Axis("Mouse Y")}");
        if (Keys.Pressed(Key.L))
        {
            Keys.CursorLocked = !Keys.CursorLocked;
            Console.WriteLine($"locked {Keys.CursorLocked}");
        }
        // Stretches each frame by 150 milliseconds, to under seven a second, so that presses
        // shorter than a frame can be tried.
        if (Slow)
            Thread.Sleep(150);
        // Hands this frame's lines on at once to a program that reads them through a pipe.
        Console.Out.Flush();
    }

    public bool Slow;

    protected override void OnFocus(bool focused) => Console.WriteLine($"focus {focused}");

    protected override void OnPause(bool paused) => Console.WriteLine($"pause {paused}");

    protected override void OnQuit() => Console.WriteLine("quit");
}
