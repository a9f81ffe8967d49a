/// <summary>Operates every control of a page with real mouse and keyboard events. Needs xdotool.</summary>
internal sealed class ByHand(Node page)
{
    private const string Words = "Щит и Ёж";

    /// <summary>
    /// Nobody can await this method, so every failure is caught here and becomes a line of output
    /// and exit code 1. Logged errors are checked last: they fail the run even if all controls
    /// answered.
    /// </summary>
    public static async void Try(Node page)
    {
        try
        {
            await new ByHand(page).UseEverything();
            if (Log.Errors > 0)
                throw new InvalidOperationException("an error was logged");
            Console.WriteLine("PASSED: every control answered");
        }
        catch (Exception failure)
        {
            Console.WriteLine($"FAILED: {failure.Message}");
            Environment.ExitCode = 1;
        }
        App.Quit();
    }

    private async Task UseEverything()
    {
        await Tasks.Frames(5);
        // The order matters, as the label keeps only the last message and the second click on
        // Check undoes the first.
        foreach (
            (string name, string answer) in new[]
            {
                ("Main", "Main clicked"),
                ("Switch", "Switch True"),
                ("Check", "Check True"),
                ("Check", "Check False"),
            }
        )
        {
            await Hand.Click(Of<Rect>(name));
            await Expect(() => Heard == answer, $"{name} says \"{answer}\"");
        }

        Slider slider = Of<Slider>("Slider");
        await Hand.Drag(Hand.At(slider, slider.Ratio), Hand.At(slider, 0.9f));
        // A drag lands on whole pixels, so 0.05 to either side of 0.9 is accepted.
        await Expect(() => slider.Value is > 0.85f and < 0.95f, "the slider follows the mouse");

        TextInput input = Of<TextInput>("Input");
        await Hand.Click(input);
        await Types(input);
        await Expect(() => input.Text == Words, $"the field reads \"{Words}\"");
        // With Ctrl held: select all, cut, paste, paste. The 8 characters become 16, and BackSpace
        // then leaves the 15 expected below.
        foreach (string key in new[] { "a", "x", "v", "v" })
            await Hand.Do("keydown", "ctrl", "keydown", key, "sleep", "0.15", "keyup", key, "keyup", "ctrl");
        await Hand.Do("key", "BackSpace");
        await Expect(() => input.Text == (Words + Words)[..^1], "cutting, pasting and deleting work");

        DropDown choice = Of<DropDown>("DropDown");
        await Hand.Click(choice);
        await Expect(() => Row("North gate") is not null, "the choices open");
        await Hand.Click(Row("North gate")!);
        await Expect(() => choice.OptionText == "North gate" && Heard == "Chose North gate", "a choice is taken");

        Scroll list = Of<Scroll>("Scroll");
        // Pulls over 400 units around the grip; a little more than half of that is enough to pass.
        await Hand.Drag(Hand.At(list, 0.3f) - new Vector2(0, 200), Hand.At(list, 0.3f) + new Vector2(0, 200));
        await Expect(() => list.Position.Y > 200, "the list can be pulled");
        // Button 5 is the wheel turned down. The loop stops at the end of the list, or after 200
        // turns so that a list that doesn't move fails instead of hanging.
        for (int turn = 0; turn < 200 && list.VerticalPosition >= 0.001f; turn++)
            await Hand.Do("click", "--repeat", "10", "--delay", "20", "5"); // a slow frame hears only the last notch
        await Expect(() => list.VerticalPosition < 0.001f, "the wheel leads to the end of the list");
        // The rows' buttons share a name, so the last one in the tree is taken.
        await Hand.Click(page.FindLast("Buy").Get<Button>()!);
        await Expect(() => Heard == "Bought row 100", "the hundredth row can be pressed");
    }

    /// <summary>
    /// A foreign letter borrows a key for a while, and a window that looks too late loses it. Then he types more slowly.
    /// </summary>
    private static async Task Types(TextInput input)
    {
        foreach (char letter in Words)
        {
            int length = input.Text.Length;
            // Tries a letter until the text's length changes, doubling the delay from 400 to
            // 25600, which makes at most seven tries. A letter that never arrives is skipped here
            // and fails the comparison in UseEverything.
            for (int delay = 400; delay < 30_000 && input.Text.Length == length; delay *= 2)
                await Hand.Do("type", "--delay", $"{delay}", $"{letter}");
        }
    }

    private string Heard => Of<Label>("Heard").Text;

    /// <summary>
    /// A missing node raises an exception, which Try reports as a failure.
    /// </summary>
    private T Of<T>(string name)
        where T : class => page.Find(name)!.Get<T>()!;

    /// <summary>
    /// Searches from the root, so a list opened outside the page is found too. Null while no such
    /// button exists.
    /// </summary>
    private Button? Row(string text) => page.Root.GetAllBelow<Button>().Find(button => button.Text == text);

    private static async Task Expect(Func<bool> condition, string what)
    {
        double end = Clock.RealTime + 30;
        await Tasks.Until(() => condition() || Clock.RealTime > end);
        // The wait also ends after 30 seconds of real time, so the condition is asked again to
        // tell success from timeout.
        if (!condition())
            throw new InvalidOperationException(what);
        Console.WriteLine($"ok: {what}");
    }
}

internal static class Nodes
{
    /// <summary>
    /// Searches depth first from the last child backwards. Without a match below, it returns the
    /// node it started from, which is why the loop compares the name again: that tells a real match
    /// from this fallback. A match deeper down wins over a parent of the same name.
    /// </summary>
    public static Node FindLast(this Node node, string name)
    {
        for (int i = node.Children.Count - 1; i >= 0; i--)
            if (node.Children[i].FindLast(name) is { } found && found.Name == name)
                return found;
        return node;
    }
}
