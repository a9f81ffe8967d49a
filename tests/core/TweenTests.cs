/*
 * Checks movement over time: single tweens, repeating ones, effects that switch themselves off,
 * sliding rects and scroll views. Loop.Run advances the clock in small steps, and the expected
 * numbers follow from how much of a delay or duration has passed. Owners matter throughout, since
 * disabling a component ends the tweens and delays tied to it. Interface turns a page written as
 * text into nodes for the layout tests.
 */
using Xunit;

public sealed class TweenTests : IDisposable
{
    private readonly OwnContent _content = new();

    public void Dispose() => _content.Dispose();

    [Fact]
    public void AValueGoesThereSmoothlyAndArrivesTwice()
    {
        var seen = new List<float>();
        float end = 0;
        ExtensionTweener.TweenFloat(0.1f, 0.08f, 0, 10, true, seen.Add, finish => end = finish);
        Loop.Run(0.08f);
        Assert.Empty(seen);
        Loop.Run(0.1f);
        // Nothing is reported during the delay of 0.1. Four steps then cover the 0.08 seconds, and
        // smoothing gives 3t² - 2t³: a quarter of the way is 0.15625, times 10 is 1.5625. The end
        // value comes twice, so a listener must bear a repeat.
        Assert.Equal([1.5625f, 5, 8.4375f, 10, 10], seen);
        Assert.Equal(10, end);
    }

    [Fact]
    public void ItRepeatsUntilItIsStopped()
    {
        int ends = 0;
        Component owner = new Node().Add<DisableLater>();
        // One round lasts 0.1 and the pause 0.9, so rounds end near 0.1, 1.1 and 2.1, which makes
        // three within 2.5 seconds.
        Tweening tween = owner
            .TweenVector3(0, 0.1f, Vector3.Zero, Vector3.One, false, _ => { }, _ => ends++)
            .SetRestartOnFinish(0.9f);
        Loop.Run(2.5f);
        Assert.Equal(3, ends);
        tween.StopTweening();
        Loop.Run(2);
        Assert.Equal(3, ends);
    }

    [Fact]
    public void TweensAndDelaysEndWhenTheirComponentIsDisabled()
    {
        int calls = 0;
        Component owner = new Node().Add<DisableLater>();
        owner.TweenVector3(0.1f, 1, Vector3.Zero, Vector3.One, false, _ => calls++, null);
        CoroutineContainer.DelayAction(1, () => calls++, owner);
        owner.Enabled = false;
        Loop.Run(0.5f);
        // Enabling the component again does not revive what was ended, though the run is long
        // enough for both.
        owner.Enabled = true;
        Loop.Run(2);
        Assert.Equal(0, calls);
    }

    private sealed class DisableLater : Component;

    [Fact]
    public void AReusedEffectIsNotEndedByItsLastUse()
    {
        var effect = new Node("effect");
        effect.Add<WizTween>(tween =>
        {
            tween.moveMe = new(0, 0, 2);
            tween.disableAfter = 1;
        });
        Loop.Run(0.5f);
        Assert.Equal(1, effect.Position.Z, 0.05f);
        // Switching off and on begins a new use. The old second would have run out 0.5 into the
        // next run, yet the effect lasts its full second and is gone by 1.1.
        effect.Active = false;
        effect.Active = true;
        Loop.Run(0.9f);
        Assert.True(effect.Active);
        Loop.Run(0.2f);
        Assert.False(effect.Active);
    }

    private Node Interface(string text)
    {
        _content.Write("Page", text);
        return Content.Load<Template>("Page")!.Instantiate();
    }

    [Fact]
    public void AListSlidesThroughItsPointsAndTellsOnce()
    {
        Rect list = Interface(
                """
                <Rect><Rect Name="List" Anchor="Left" Width="100" Height="50">
                  <RectPositionTweener _forwardTime="1" _backwardTime="0.5"><_positions><Item>0 0 0</Item> <Item>10 0 0</Item> <Item>10 40 0</Item></_positions></RectPositionTweener>
                </Rect></Rect>
                """
            )
            .Find("List")!
            .Rect!;
        var slide = list.Node.Get<RectPositionTweener>()!;
        int ends = 0;
        slide.StartForward(() => ends++);
        Loop.Run(0.5f);
        // The time is shared equally among the stretches and not by their length. Halfway the rect
        // stands at the second point; by length, 25 of 50, it would be at (10, 15).
        Assert.Equal((10, 0, 0), (MathF.Round(list.X), MathF.Round(list.Y), ends));
        Loop.Run(0.6f);
        Assert.Equal((new Vector2(10, 40), 1), (list.AnchoredPosition, ends));
        list.Node.Active = false;
        // On an inactive node the slide jumps straight to its start, and the callback is not
        // called, so ends stays at 1.
        slide.StartBackward(() => ends++);
        Assert.Equal((Vector2.Zero, 1), (list.AnchoredPosition, ends));
    }

    [Theory]
    [InlineData("Second", -50)]
    [InlineData("First", 0)]
    [InlineData("Last", -200)]
    public void AListShowsAnElementInItsMiddle(string name, float expected)
    {
        Node page = Interface(
            """
            <Rect><Scroll Name="View" Anchor="Center" Width="200" Height="50" Horizontal="true" Vertical="false">
              <Row><Rect Name="First" Width="100" Height="50"/> <Rect Name="Second" Width="100" Height="50"/> <Rect Width="100" Height="50"/> <Rect Name="Last" Width="100" Height="50"/></Row>
            </Scroll></Rect>
            """
        );
        Scroll view = page.Find("View")!.Get<Scroll>()!;
        view.SnapTo(page.Find(name)!.Rect!, 100, 0);
        Assert.Equal(expected, view.Position.X);
    }
}
