namespace Grimwall;

/// <summary>The handle of a running tween, to stop it or make it loop.</summary>
public sealed class Tweening
{
    public bool IsRestartOnFinish { get; set; }

    /// <summary>Seconds before each repetition.</summary>
    public float DelayBetween { get; set; }
    public Routine? TweeningCoroutine { get; private set; }
    public Action? OnFinish { get; set; }

    public Tweening SetRestartOnFinish(float delay)
    {
        IsRestartOnFinish = true;
        DelayBetween = delay;
        return this;
    }

    public void SetCoroutine(Routine? routine) => TweeningCoroutine = routine;

    public void StopTweening()
    {
        TweeningCoroutine?.Stop();
        TweeningCoroutine = null;
    }
}
