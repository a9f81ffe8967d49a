using System.Diagnostics;

/// <summary>Sends real mouse and keyboard events to the display. Needs xdotool.</summary>
internal static class Hand
{
    public static Task Click(Vector2 pixels) =>
        Do([.. To(pixels), "sleep", "0.1", "mousedown", "1", "sleep", "0.1", "mouseup", "1"]);

    public static Task Click(Rect rect) => Click(At(rect));

    /// <summary>In steps, so that the window sees each of them however slow its frames are.</summary>
    public static async Task Drag(Vector2 from, Vector2 to)
    {
        await Do([.. To(from), "mousedown", "1"]);
        await Do(To(Vector2.Lerp(from, to, 0.5f)));
        await Do(To(to));
        await Tasks.Seconds(0.3f); // it comes to rest, and flings nothing
        await Do("mouseup", "1");
    }

    /// <summary>Key by key, each held as long as a hand does.</summary>
    public static Task Press(params string[] keys) =>
        Do([.. keys.SelectMany(key => new[] { "keydown", key, "sleep", "0.12", "keyup", key, "sleep", "0.05" })]);

    public static Task Turn(Vector2 pixels) => Do("mousemove_relative", "--", $"{(int)pixels.X}", $"{(int)-pixels.Y}");

    /// <summary>A point of it in pixels, from the left end to the right one.</summary>
    public static Vector2 At(Rect rect, float across = 0.5f)
    {
        Box box = rect.Bounds;
        return new Vector2(box.Min.X + box.Size.X * across, box.Min.Y + box.Size.Y / 2) * UiSystem.Scale;
    }

    private static string[] To(Vector2 pixels) =>
        ["mousemove", $"{(int)pixels.X}", $"{(int)(Screen.Height - pixels.Y)}"];

    public static async Task Do(params string[] what)
    {
        using Process hand = Process.Start("xdotool", what);
        await hand.WaitForExitAsync();
        await Tasks.Frames(3);
    }
}
