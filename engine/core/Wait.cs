namespace Engine;

/// <summary>What a routine can yield besides null (next frame), another routine or a nested iterator.</summary>
public abstract class Wait
{
    /// <summary>Called when a routine starts to wait on it.</summary>
    internal virtual void Begin() { }

    internal abstract bool Over { get; }
}

/// <summary>Waits for game seconds. Stateless, so any number of routines can share one instance.</summary>
public sealed class WaitSeconds(float seconds) : Wait
{
    public readonly float Seconds = seconds;
    internal override bool Over => true;
}

/// <summary>Waits for unscaled seconds. Keeps a deadline, so each routine needs its own instance.</summary>
public sealed class WaitRealSeconds(float seconds) : Wait
{
    private double _end;

    internal override void Begin() => _end = Clock.RealTime + seconds;

    internal override bool Over => Clock.RealTime >= _end - Clock.Slack;
}

public sealed class WaitUntil(Func<bool> condition) : Wait
{
    internal override bool Over => condition();
}

/// <summary>Waits until the frame has been drawn.</summary>
public sealed class WaitEndOfFrame : Wait
{
    internal override bool Over => true;
}

public sealed class WaitFixedStep : Wait
{
    internal override bool Over => true;
}
