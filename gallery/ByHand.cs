using System.Diagnostics;
using System.Numerics;
using Engine;

/// Uses every control of a page with the display's own mouse and keyboard, as a player does. Needs xdotool.
internal sealed class ByHand(Node page)
{
    private const string Words = "Щит и Ёж";

    public static async void Try(Node page)
    {
        try
        {
            await new ByHand(page).UseEverything();
            Console.WriteLine("PASSED: every control answered");
        }
        catch (Exception failure) { Console.WriteLine($"FAILED: {failure.Message}"); Environment.ExitCode = 1; }
        App.Quit();
    }

    private async Task UseEverything()
    {
        await Tasks.Frames(5);
        foreach ((string name, string answer) in new[] { ("Main", "Main clicked"), ("Switch", "Switch True"), ("Check", "Check True"), ("Check", "Check False") })
        {
            await Click(Of<Rect>(name));
            await Expect(() => Heard == answer, $"{name} says \"{answer}\"");
        }

        Slider slider = Of<Slider>("Slider");
        await Drag(At(slider, slider.Ratio), At(slider, 0.9f));
        await Expect(() => slider.Value is > 0.85f and < 0.95f, "the slider follows the mouse");

        TextInput input = Of<TextInput>("Input");
        await Click(input);
        await Do("type", "--delay", "400", Words);     // each letter gets the keyboard to itself for a while
        await Expect(() => input.Text == Words, $"the field reads \"{Words}\"");
        foreach (string key in new[] { "a", "x", "v", "v" }) await Do("keydown", "ctrl", "keydown", key, "sleep", "0.15", "keyup", key, "keyup", "ctrl");
        await Do("key", "BackSpace");
        await Expect(() => input.Text == (Words + Words)[..^1], "cutting, pasting and deleting work");

        DropDown choice = Of<DropDown>("DropDown");
        await Click(choice);
        await Expect(() => Row("North gate") is not null, "the choices open");
        await Click(Row("North gate")!);
        await Expect(() => choice.OptionText == "North gate" && Heard == "Chose North gate", "a choice is taken");

        Scroll list = Of<Scroll>("Scroll");
        await Drag(At(list, 0.3f) - new Vector2(0, 200), At(list, 0.3f) + new Vector2(0, 200));
        await Expect(() => list.Position.Y > 200, "the list can be pulled");
        await Do("click", "--repeat", "60", "--delay", "20", "5");
        await Expect(() => list.VerticalPosition < 0.001f, "the wheel leads to the end of the list");
        await Click(page.FindLast("Buy").Get<Button>()!);
        await Expect(() => Heard == "Bought row 100", "the hundredth row can be pressed");
    }

    private string Heard => Of<Label>("Heard").Text;
    private T Of<T>(string name) where T : class => page.Find(name)!.Get<T>()!;
    private Button? Row(string text) => page.Root.GetAllBelow<Button>().Find(button => button.Text == text);

    /// A point of it in pixels, from the left end to the right one.
    private static Vector2 At(Rect rect, float across)
    {
        Box box = rect.Bounds;
        return new Vector2(box.Min.X + box.Size.X * across, box.Min.Y + box.Size.Y / 2) * Interface.Scale;
    }
    private static Task Click(Rect rect) => Do([.. MoveTo(At(rect, 0.5f)), "sleep", "0.1", "mousedown", "1", "sleep", "0.1", "mouseup", "1"]);
    private static Task Drag(Vector2 from, Vector2 to) =>
        Do([.. MoveTo(from), "mousedown", "1", .. MoveTo(Vector2.Lerp(from, to, 0.5f)), "sleep", "0.1", .. MoveTo(to), "sleep", "0.3", "mouseup", "1"]);
    private static string[] MoveTo(Vector2 point) => ["mousemove", $"{(int)point.X}", $"{(int)(Screen.Height - point.Y)}"];

    private static async Task Do(params string[] what)
    {
        using Process hand = Process.Start("xdotool", what);
        await hand.WaitForExitAsync();
        await Tasks.Frames(3);
    }
    private static async Task Expect(Func<bool> condition, string what)
    {
        double end = Clock.RealTime + 5;
        await Tasks.Until(() => condition() || Clock.RealTime > end);
        if (!condition()) throw new InvalidOperationException(what);
        Console.WriteLine($"ok: {what}");
    }
}

internal static class Nodes
{
    public static Node FindLast(this Node node, string name)
    {
        for (int i = node.Children.Count - 1; i >= 0; i--) if (node.Children[i].FindLast(name) is { } found && found.Name == name) return found;
        return node;
    }
}
