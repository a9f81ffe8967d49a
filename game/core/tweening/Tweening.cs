namespace Grimwall;

/// The handle of a running tween, to stop it or make it loop.
public sealed class Tweening
{
    public bool IsRestartOnFinish { get; set; }
    /// Seconds before each repetition.
    public float DelayBetween { get; set; }
    public Routine? TweeningCoroutine { get; private set; }
    public Action? OnFinish { get; set; }

    public Tweening SetRestartOnFinish(float delay)
    {
        IsRestartOnFinish = true; DelayBetween = delay;
        return this;
    }
    public void SetCoroutine(Routine? routine) => TweeningCoroutine = routine;

    public void StopTweening()
    {
        TweeningCoroutine?.Stop();
        TweeningCoroutine = null;
    }
}
