namespace Engine;

/// An animation state machine: layers of states and their transitions. Shared by all animators that play it.
public sealed class AnimatorController : Asset
{
    /// The base controller: this one takes over its layers and applies the motion overrides below.
    public AnimatorController? Like;
    public List<MotionOverride> Overrides = [];
    public List<AnimatorLayer> Layers = [];

    private AnimatorLayer[]? _layers;
    internal AnimatorLayer[] All => _layers ??= Like is null ? [.. Layers] : [.. Like.All.Select(l => l.With(Overrides)), .. Layers];

    /// All clips of the controller, without duplicates.
    public IReadOnlyList<AnimationClip> Clips => field ??= [.. All.SelectMany(l => l.States).Select(s => s.Motion).OfType<Motion>().SelectMany(m => m.Clips).Distinct()];
}

/// Replaces the motion of the base controller's states of the given name.
public sealed class MotionOverride
{
    public string State = "";
    public Motion Motion = null!;
}

/// One layer of a controller. It overrides earlier layers only in the channels that its clips animate.
public sealed class AnimatorLayer
{
    public string Name = "";
    public float Weight = 1;
    /// Whether the layer is additive: its pose is added to those of the earlier layers.
    public bool Adds;
    /// The layer's states; it starts in the first.
    public List<AnimatorState> States = [];
    /// Transitions that apply in every state. They are checked before the state's own.
    public List<Transition> Any = [];

    internal AnimatorLayer With(List<MotionOverride> instead)
    {
        var copy = (AnimatorLayer)MemberwiseClone();
        copy.States = [.. States.Select(s => instead.Find(i => i.State == s.Name) is { } other ? s.With(other.Motion) : s)];
        return copy;
    }
}

public sealed class AnimatorState
{
    public string Name = "";
    public Motion? Motion;
    public float Speed = 1;
    /// Name of a parameter that holds the state's duration in seconds. While that is 0, the motion's own holds.
    public string Lasts = "";
    private int _lasts;
    /// Cross-fade time in seconds when the state is started by name.
    public float Over = 0.06f;
    public List<Transition> Transitions = [];
    public List<StateBehaviour> Behaviours = [];

    /// The playback speed of the state's motion.
    internal float Pace(Animator animator, float duration)
    {
        float seconds = Lasts == "" ? 0 : animator.Get(_lasts == 0 ? _lasts = Animator.Hash(Lasts) : _lasts);
        return seconds > 0 && duration > 0 ? Speed * duration / seconds : Speed;
    }

    internal AnimatorState With(Motion motion)
    {
        var copy = (AnimatorState)MemberwiseClone();
        copy.Motion = motion;
        return copy;
    }
}

/// Cross-fades to the state `To` in `Over` seconds once all conditions hold.
public sealed class Transition
{
    public string To = "";
    public Conditions When = new();
    public float Over = 0.15f;
}

/// A transition's conditions, parsed from "IsReload, !IsDead, speed > 0.9, done". "done" is the clip's end.
public sealed class Conditions : IParsable<Conditions>
{
    private readonly record struct Condition(int Parameter, char Kind, float Value);
    private Condition[] _all = [];

    internal bool Hold(Animator animator, bool done)
    {
        foreach (Condition c in _all)
        {
            float value = c.Kind == '.' ? 0 : animator.Get(c.Parameter);
            if (!(c.Kind switch { '.' => done, '>' => value > c.Value, '<' => value < c.Value, '=' => value == c.Value, '!' => value == 0, _ => value != 0 })) return false;
        }
        return true;
    }
    /// Whether any condition is a trigger. With `spend`, those triggers are consumed.
    internal bool Use(Animator animator, bool spend)
    {
        bool any = false;
        foreach (Condition c in _all) any |= c.Kind == ' ' && animator.IsTrigger(c.Parameter, spend);
        return any;
    }

    public static Conditions Parse(string text, IFormatProvider? format = null) => new()
    {
        _all = [.. text.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries).Select(part =>
        {
            if (part == "done") return new Condition(0, '.', 0);
            if (part[0] == '!') return new(Animator.Hash(part[1..].Trim()), '!', 0);
            int at = part.IndexOfAny(['>', '<', '=']);
            return at < 0 ? new(Animator.Hash(part), ' ', 0) : new(Animator.Hash(part[..at].Trim()), part[at], TextValue.Float(part[(at + 1)..].Trim()));
        })],
    };
    public static bool TryParse(string? text, IFormatProvider? format, out Conditions result)
    {
        result = null!;
        try { result = Parse(text ?? ""); return true; }
        catch (FormatException) { return false; }
    }
}

/// Callbacks for entering and leaving a state. One instance serves all animators that share the controller.
public abstract class StateBehaviour
{
    protected internal virtual void OnEnter(Animator animator, int layer) { }
    protected internal virtual void OnExit(Animator animator, int layer) { }
    /// Called when the state machine stops: the animator is disabled, destroyed or given another controller.
    protected internal virtual void OnMachineExit(Animator animator, int layer) { }
}

/// Blends motions by one parameter: 0 is the first, 1 the second, 0.5 half of each.
public sealed class Mix : Motion
{
    public string By = "";
    public List<Motion> Of = [];
    private int _by;
    private readonly Pose _other = new();

    public override float Duration
    {
        get
        {
            float longest = 0;
            foreach (Motion motion in Of) longest = Math.Max(longest, motion.Duration);
            return longest;
        }
    }
    public override IEnumerable<AnimationClip> Clips => Of.SelectMany(m => m.Clips);

    private float Value(Animator animator) => Math.Clamp(animator.Get(_by == 0 ? _by = Animator.Hash(By) : _by), 0, Of.Count - 1);
    protected internal override void Write(Animator animator, Pose pose, float time)
    {
        float value = Value(animator);
        int first = (int)value;
        Of[first].Write(animator, pose, time);
        if (value == first) return;
        _other.Clear();
        Of[first + 1].Write(animator, _other, time);
        pose.Mix(_other, first + 1 - value);
    }
    protected internal override void Raise(Animator animator, float from, float to) => Of[(int)MathF.Round(Value(animator))].Raise(animator, from, to);
}
