/*
 * Times the interface's work per frame on one page of 100 rows and prints the median time and the
 * average garbage. Run opens the window and drives Loop.Frame itself, Fill builds the page and
 * returns the label that the second case changes, and Measure wraps Screen.DrawInterface for the
 * length of one case. The cases share the page, so they run one after the other.
 */
using System.Diagnostics;
using System.Globalization;

/// <summary>
/// Measures a full screen of UI: unchanged, with one changing text, and fully redrawn. Needs a display.
/// </summary>
internal static class UiBench
{
    private const int Frames = 500;

    public static void Run()
    {
        Tasks.Enter();
        Screen.Open("Bench", (1280, 720));
        Label changing = Fill();
        // Unmeasured frames, so that first-time work such as loading and compiling doesn't fall
        // into the first case.
        for (int i = 0; i < 30; i++)
            Loop.Frame(0.016f);

        // Made beforehand, so that a change is no more than an assignment.
        string[] texts = [.. Enumerable.Range(0, Frames).Select(i => i.ToString(CultureInfo.InvariantCulture))];
        Measure("ui.still500", _ => { });
        Measure("ui.oneChanges", i => changing.Text = texts[i]);
        // Ten frames will do here, as each has to draw the atlas contents again.
        Measure("ui.allDrawn", _ => Atlas.Clear(), 10);
    }

    /// <summary>A hundred rows of five.</summary>
    private static Label Fill()
    {
        Grid page = new Node("Page").Add<Grid>(g =>
        {
            g.Anchor = Anchor.Fill;
            g.Columns = 5;
            g.Cell = new(250, 34);
        });
        // The loop runs 100 times, so the null is replaced before it is returned.
        Label last = null!;
        for (int i = 0; i < 100; i++)
        {
            Panel row = new Node("Row", page.Node).Add<Panel>(p => p.Style = "Slot");
            new Node("Icon", row.Node).Add<Image>(p =>
            {
                p.Sprite = Content.Load<Sprite>("UI/Icons/Gun");
                p.Anchor = Anchor.Left;
                p.Width = 24;
            });
            last = new Node("Name", row.Node).Add<Label>(l =>
            {
                l.Style = "Strong";
                l.Text = $"Row {i}";
                l.X = -40;
            });
            new Node("Bar", row.Node).Add<Slider>(s =>
            {
                s.Style = "Bar";
                s.Value = 0.6f;
                s.Width = 60;
                s.X = 30;
            });
            new Node("Buy", row.Node).Add<Button>(b =>
            {
                b.Style = "Small";
                b.Text = "Buy";
                b.Anchor = Anchor.Right;
            });
        }
        return last;
    }

    /// <summary>
    /// Only the interface's own part of the frame: what the display does with the picture is another matter.
    /// </summary>
    private static void Measure(string key, Action<int> change, int frames = Frames)
    {
        var ticks = new long[frames];
        long garbage = 0;
        // Shared by the loop and the handler below: the loop counts it up, and the handler uses it
        // as its index into ticks.
        int frame = 0;
        // Kept for two reasons: the wrapper calls it to do the drawing, and it is put back
        // afterwards. A wrapper left in place would be wrapped by the next case and would write
        // past the end of its ticks.
        Action draw = Screen.DrawInterface;
        Screen.DrawInterface = () =>
        {
            long bytes = GC.GetAllocatedBytesForCurrentThread(),
                start = Stopwatch.GetTimestamp();
            UiSystem.Listen();
            UiSystem.Arrange();
            draw();
            ticks[frame] = Stopwatch.GetTimestamp() - start;
            garbage += GC.GetAllocatedBytesForCurrentThread() - bytes;
        };
        for (; frame < frames; frame++)
        {
            // Runs before the frame and so outside the handler: its own time and garbage aren't
            // counted, only what it causes there.
            change(frame);
            Loop.Frame(0.016f);
        }
        Screen.DrawInterface = draw;
        Array.Sort(ticks); // the middle one: others use this machine, too
        Console.WriteLine(
            FormattableString.Invariant($"{key} {ticks[frames / 2] * 1000.0 / Stopwatch.Frequency:0.###} ms")
        );
        // An average over the frames, unlike the time, so a single frame that allocates much still
        // shows.
        Console.WriteLine(FormattableString.Invariant($"{key}.garbage {garbage / (double)frames:0.#} bytes/frame"));
    }
}
