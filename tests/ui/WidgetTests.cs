/*
 * Tests the message banner, the countdown and the text label without a scene or server. Labels are
 * added below one screen node, which Dispose destroys with all it holds; time passes only as
 * Loop.Run lets it.
 */
using Xunit;

public sealed class WidgetTests : IDisposable
{
    private readonly Node _screen;

    public WidgetTests()
    {
        Tasks.Enter();
        _screen = new("screen");
        _screen.Add<Rect>();
    }

    public void Dispose() => _screen.Destroy();

    private T Add<T>()
        where T : Rect, new() => new Node(typeof(T).Name, _screen).Add<T>();

    [Fact]
    public void ANewMessageTakesTheBannerAndItsFullTime()
    {
        GlobalMessage toast = Content.Load<Template>("UI/Widgets/Toast")!.Instantiate().GetBelow<GlobalMessage>()!;
        Loop.Run(0.1f);
        Rect banner = toast.Node.Find("Banner")!.Rect!;
        toast.ShowMessage("one", 2);
        Loop.Run(1.8f);
        toast.ShowMessage("two", 2);
        // Now 3.6 s have passed, more than the first message's 2 s, but only 1.8 s of the
        // second's. The old end must not hide the new text.
        Loop.Run(1.8f);
        Assert.Equal(
            (toast.ShowPosition, "two"),
            (banner.AnchoredPosition, toast.Node.Find("Message")!.Get<Label>()!.Text)
        );
        Loop.Run(1);
        Assert.Equal(toast.HidePosition, banner.AnchoredPosition);
        // The toast has a root of its own, which Dispose does not reach.
        toast.Node.Root.Destroy();
    }

    [Fact]
    public void ACountdownIsRewrittenOnceASecondAndItsEndMayBeginAnother()
    {
        Label label = Add<Label>();
        int written = 0;
        string ends = "";
        TimerData Until(float seconds, string name, Action? then = null) =>
            new(
                label,
                Clock.Now.AddSeconds(seconds),
                left =>
                {
                    written++;
                    return $"{name} {Math.Ceiling(left.TotalSeconds)}";
                },
                () =>
                {
                    ends += name;
                    then?.Invoke();
                }
            );
        // Replaced at once by the next timer on the same label, so its name must never appear.
        TimerTicker.Start(Until(60, "lost"));
        TimerTicker.Start(Until(2.5f, "a", () => TimerTicker.Start(Until(1.9f, "b"))));
        written = 0;
        Loop.Run(2.6f);
        // Rewrites after one and two seconds find 1.5 s and 0.5 s left, rounded up to 2 and 1.
        Assert.Equal((2, "a 1"), (written, label.Text));
        Loop.Run(2);
        Assert.Equal(("a", "b 1"), (ends, label.Text));
        Loop.Run(2);
        Assert.Equal("ab", ends);
    }

    [Fact]
    public void WhatPlayersTypeIsShownAsItStandsAndAMissingTextAsItsKey()
    {
        Label label = Add<Label>();
        float Wide(string text)
        {
            label.Text = text;
            label.RebuildLayout();
            return label.Width;
        }
        float plain = Wide("<size=40>x");
        label.Rich = false;
        Assert.True(Wide("<size=40>x") > plain, "the tag itself is to be read");
        label.Rich = true;
        Assert.True(Wide(Texts.Plain("<size=40>x")) > plain);

        int warnings = 0;
        void Count(LogLevel level, string line)
        {
            if (line.Contains("no_such_key"))
                warnings++;
        }
        Log.Written += Count;
        label.Key = "no_such_key";
        // The key is now missed a second time, yet only one warning may be logged.
        _ = Texts.Get("no_such_key");
        Log.Written -= Count;
        Assert.Equal(("no_such_key", 1), (label.Text, warnings));
    }
}
