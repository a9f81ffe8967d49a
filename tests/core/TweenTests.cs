using System.Numerics;
using Engine;
using Grimwall;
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
        Assert.Equal([1.5625f, 5, 8.4375f, 10, 10], seen);
        Assert.Equal(10, end);
    }

    [Fact]
    public void ItRepeatsUntilItIsStopped()
    {
        int ends = 0;
        Component owner = new Node().Add<DisableLater>();
        Tweening tween = owner.TweenVector3(0, 0.1f, Vector3.Zero, Vector3.One, false, _ => { }, _ => ends++).SetRestartOnFinish(0.9f);
        Loop.Run(2.5f);
        Assert.Equal(3, ends);
        tween.StopTweening();
        Loop.Run(2);
        Assert.Equal(3, ends);
    }
    private sealed class DisableLater : Component;

    [Fact]
    public void AReusedEffectIsNotEndedByItsLastUse()
    {
        var effect = new Node("effect");
        effect.Add<WizTween>(tween => (tween.moveMe, tween.disableAfter) = (new(0, 0, 2), 1));
        Loop.Run(0.5f);
        Assert.Equal(1, effect.Position.Z, 0.05f);
        effect.Active = false;
        effect.Active = true;
        Loop.Run(0.9f);
        Assert.True(effect.Active);
        Loop.Run(0.2f);
        Assert.False(effect.Active);
    }
}
