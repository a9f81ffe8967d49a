namespace Engine;

/// The states of a figure or a thing, in layers, and what leads from one to the next. Shared by all who show it.
public sealed class AnimatorController : Asset
{
    /// One that is the same but for the motions below.
    public AnimatorController? Like;
    public List<Instead> Instead = [];
    public List<AnimatorLayer> Layers = [];

    private AnimatorLayer[]? _layers;
    internal AnimatorLayer[] All => _layers ??= Like is null ? [.. Layers] : [.. Like.All.Select(l => l.With(Instead)), .. Layers];

    /// Every clip in it, each once.
    public IReadOnlyList<AnimationClip> Clips => field ??= [.. All.SelectMany(l => l.States).Select(s => s.Motion).OfType<Motion>().SelectMany(m => m.Clips).Distinct()];
}

/// Another motion for the states of that name.
public sealed class Instead
{
    public string State = "";
    public Motion Motion = null!;
}

/// Lies over the layers before it and moves only what its clips name.
public sealed class AnimatorLayer
{
    public string Name = "";
    public float Weight = 1;
    /// Its poses are added to what lies below.
    public bool Adds;
    /// The first one is where it begins.
    public List<AnimatorState> States = [];
    /// Ways that lead away from every state; they are tried first.
    public List<Way> Any = [];

    internal AnimatorLayer With(List<Instead> instead)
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
    /// A parameter with the seconds that it takes; without a value there it lasts as long as its motion.
    public string Lasts = "";
    private int _lasts;
    /// Seconds in which the last pose passes into this one when it is started by name.
    public float Over = 0.06f;
    public List<Way> Ways = [];
    public List<StateBehaviour> Behaviours = [];

    /// How fast its motion goes by.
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

/// Leads to another state when all conditions hold, within so many seconds.
public sealed class Way
{
    public string To = "";
    public Conditions When = new();
    public float Over = 0.15f;
}

/// "IsReload, !IsDead, speed > 0.9, done": parameters and the end of the clip.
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
    /// Whether one of them is a trigger; those have had their effect.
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

/// Is told when its state begins and ends. One object serves all who share the controller.
public abstract class StateBehaviour
{
    protected internal virtual void OnEnter(Animator animator, int layer) { }
    protected internal virtual void OnExit(Animator animator, int layer) { }
    /// The whole machine stops: switched off, gone, or with another controller.
    protected internal virtual void OnMachineExit(Animator animator, int layer) { }
}

/// Several motions along one parameter: 0 is the first, 1 the second, 0.5 half of each.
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
