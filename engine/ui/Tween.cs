namespace Engine;

/// <summary>
/// Animates a value over time. It ends when its owner is destroyed, and a new tween of the same owner and property
/// replaces it.
/// </summary>
public sealed class Tween
{
    private static readonly List<Tween> All = [];
    private readonly Entity _owner;
    private readonly string _property;
    private readonly float _seconds;
    private readonly float _delay;
    private readonly Ease _ease;
    private readonly bool _realTime;
    private readonly Action<float> _set;
    private Action? _then;
    private float _passed;

    public bool IsDone { get; private set; }

    private Tween(
        Entity owner,
        string property,
        float seconds,
        Action<float> set,
        Ease ease,
        bool realTime,
        float delay
    )
    {
        _owner = owner;
        _property = property;
        _seconds = seconds;
        _set = set;
        _ease = ease;
        _realTime = realTime;
        _delay = delay;
    }

    /// <summary>
    /// Starts a tween that calls <c>set</c> each frame with the eased progress from 0 to 1. It runs on game time unless
    /// <c>realTime</c> is set.
    /// </summary>
    public static Tween Run(
        Entity owner,
        string property,
        float seconds,
        Action<float> set,
        Ease ease = Ease.Out,
        bool realTime = false,
        float delay = 0
    )
    {
        Stop(owner, property);
        var tween = new Tween(owner, property, seconds, set, ease, realTime, delay);
        if (seconds + delay <= 0)
        {
            tween.IsDone = true;
            set(1);
        }
        else
            All.Add(tween);
        return tween;
    }

    public static void Stop(Entity owner, string property)
    {
        foreach (Tween tween in All)
            if (ReferenceEquals(tween._owner, owner) && tween._property == property)
                tween.IsDone = true;
    }

    /// <summary>Stops the tween and leaves the value where it is.</summary>
    public void Stop() => IsDone = true;

    /// <summary>
    /// Runs an action when the tween completes, or at once if it has. A tween stopped early never runs it.
    /// </summary>
    public Tween Then(Action action)
    {
        if (IsDone && _passed >= _seconds)
            action();
        else
            _then += action;
        return this;
    }

    internal static void StepAll()
    {
        int count = All.Count;
        for (int i = 0; i < count; i++)
            All[i].Advance();
        if (count > 0)
            All.RemoveAll(static t => t.IsDone);
    }

    private void Advance()
    {
        if (IsDone)
            return;
        if (_owner.Destroyed)
        {
            IsDone = true;
            return;
        }
        _passed += _realTime ? Clock.RealDelta : Clock.Delta;
        if (_passed < _delay)
            return;
        float part = _seconds <= 0 ? 1 : Math.Min(1, (_passed - _delay + (float)Clock.Slack) / _seconds);
        try
        {
            _set(Curve(_ease, part));
            if (part < 1 || IsDone)
                return;
            IsDone = true;
            _then?.Invoke();
        }
        catch (Exception failure)
        {
            IsDone = true;
            Log.Failure(failure, _owner);
        }
    }

    public static float Curve(Ease ease, float t) =>
        ease switch
        {
            Ease.Out => 1 - (1 - t) * (1 - t),
            Ease.In => t * t,
            Ease.InOut => t < 0.5f ? 2 * t * t : 1 - 2 * (1 - t) * (1 - t),
            Ease.Bounce => 1 + 2.7f * MathF.Pow(t - 1, 3) + 1.7f * MathF.Pow(t - 1, 2), // a little too far, then back
            _ => t,
        };
}
