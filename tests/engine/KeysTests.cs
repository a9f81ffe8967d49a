/*
 * Feeds made-up keyboard and mouse input into Keys and reads back what the game would see. Input
 * is given between frames and shows only once Loop.Frame has run, so the tests alternate the two.
 * Keys keeps its state from test to test, which is why frames are also run before and after each
 * one.
 */
using Xunit;

public sealed class KeysTests : IDisposable
{
    public KeysTests() => Loop.Frame(0);

    public void Dispose()
    {
        // Several frames are needed because waiting presses and releases come out one after
        // another, including those a test makes after its last frame.
        for (int i = 0; i < 3; i++)
            Loop.Frame(0);
    }

    [Fact]
    public void AKeyThatGoesDownAndUpAtOnceIsHeldForOneFrame()
    {
        var seen = new List<string>();
        // Two full presses fall between two frames, yet none may be lost: they are spread over
        // four frames and the fifth is empty.
        for (int press = 0; press < 2; press++)
        {
            Keys.Press(Key.Back);
            Keys.Release(Key.Back);
        }
        for (int frame = 0; frame < 5; frame++)
        {
            Loop.Frame(0);
            // The press was made with Key.Back but is asked for as Key.Escape, so both must answer
            // to it.
            seen.Add(
                (Keys.Pressed(Key.Escape) ? "down " : "")
                    + (Keys.Held(Key.Back) ? "held " : "")
                    + (Keys.Released(Key.Back) ? "up " : "")
                    + (Keys.Any ? "any" : "")
            );
        }
        Assert.Equal(["down held any", "up any", "down held any", "up any", ""], seen);
    }

    [Fact]
    public void AHeldMouseButtonIsATouch()
    {
        var phases = new List<string>();
        void Frame()
        {
            Loop.Frame(0);
            phases.AddRange(Keys.Touches.Select(t => $"{t.Phase} {t.Position.X}"));
        }
        Keys.MoveTo(new(5, 5));
        Keys.PressMouse();
        Frame();
        Frame();
        Keys.MoveTo(new(9, 5));
        Frame();
        // The release shows as Ended for one frame; the frame after adds nothing, so five frames
        // give four phases.
        Keys.ReleaseMouse();
        Frame();
        Frame();
        Assert.Equal(["Began 5", "Stationary 5", "Moved 9", "Ended 9"], phases);
    }

    [Fact]
    public void AxesFollowKeysAndMouse()
    {
        Keys.Press(Key.W);
        Keys.Press(Key.Left);
        Keys.Press(Key.Space);
        Keys.Turn(new Vector2(20, -10));
        // Turns within a frame add up to (40, -10), hence the ratio of -4 below; the next frame
        // starts again from zero.
        Keys.Turn(new Vector2(20, 0));
        Keys.Type("né");
        Loop.Frame(0);
        Assert.Equal(
            (1f, -1f, true, "né"),
            (Keys.Axis("Vertical"), Keys.Axis("Horizontal"), Keys.Pressed("Jump"), Keys.Typed)
        );
        Assert.True(Keys.Axis("Mouse X") > 0 && Keys.Axis("Mouse X") / Keys.Axis("Mouse Y") == -4);
        Keys.Release(Key.W);
        Keys.Press(Key.S);
        Keys.Release(Key.Left);
        Keys.Release(Key.Space);
        Loop.Frame(0);
        Assert.Equal(
            (-1f, 0f, 0f, ""),
            (Keys.Axis("Vertical"), Keys.Axis("Horizontal"), Keys.Axis("Mouse X"), Keys.Typed)
        );
        Keys.Release(Key.S);
    }

    [
        Theory,
        InlineData("https://example.org/a?b=c", true),
        InlineData("file:///etc/passwd", false),
        InlineData("sh -c x", false),
        InlineData("ftp://a", false)
    ]
    public void OnlyPagesAreOpened(string address, bool opens) => Assert.Equal(opens, Machine.OpenLink(address));
}
