using System.Globalization;
using System.Numerics;

namespace Engine;

/// What an animator state plays: a clip, a blend of clips, or a procedural movement.
public abstract class Motion : Asset
{
    /// Length in seconds; 0 for an endless motion.
    public abstract float Duration { get; }
    /// All clips that this motion plays.
    public abstract IEnumerable<AnimationClip> Clips { get; }
    /// Writes the motion's pose at `time` seconds over the values already in `pose`.
    protected internal abstract void Write(Animator animator, Pose pose, float time);
    /// Raises the animation events between `from` (inclusive) and `to` (exclusive).
    protected internal virtual void Raise(Animator animator, float from, float to) { }
}

/// Calls the named method on the components of the animator's node when the clip reaches `Time`.
public sealed class AnimationEvent
{
    public float Time;
    public string Method = "";
}

/// A keyframe animation. Channels that it has no keys for are left unchanged.
public sealed class AnimationClip : Motion
{
    /// The name of the clip's file, or the name given to a clip that is written inside another file.
    public new string Name { get => field ?? base.Name; set; } = null!;
    public float Length = 1;
    public bool Loops;
    public List<AnimationEvent> Events = [];
    public Keyframes Keys = new();

    public override float Duration => Loops ? 0 : Length;
    public override IEnumerable<AnimationClip> Clips => [this];

    protected internal override void Write(Animator animator, Pose pose, float time) => Write(pose, time);
    internal void Write(Pose pose, float time)
    {
        if (Loops) time %= Length;
        foreach (Track track in Tracks) pose[track.Channel] = track.At(time);
    }
    internal Track[] Tracks => Keys.Tracks(Loops ? Length : 0);

    protected internal override void Raise(Animator animator, float from, float to) => Raise(animator.Calls, from, to);
    internal void Raise(Calls calls, float from, float to)
    {
        if (Events.Count == 0 || to <= from) return;
        if (!Loops)
        {
            if (from < Length) Between(from, to < Length ? to : float.MaxValue);        // its end counts too
            return;
        }
        float begin = MathF.Floor(from / Length) * Length;
        for (; begin < to; begin += Length) Between(from - begin, to - begin);

        void Between(float after, float before)
        {
            foreach (AnimationEvent mark in Events) if (mark.Time >= after && mark.Time < before) calls.Make(mark.Method);
        }
    }
}

/// A clip's keys, parsed from "0: Gun 0 0 0  0.2: Gun 0 0.1 0 GunTurn 10 0 0":
/// times, channel names and up to three numbers for each.
public sealed class Keyframes : IParsable<Keyframes>
{
    private readonly Dictionary<string, List<(float Time, Vector3 Value)>> _keys = [];
    private Track[]? _tracks;

    internal Track[] Tracks(float round) => _tracks ?? MakeTracks(round);
    private Track[] MakeTracks(float round) => _tracks = [.. _keys.Select(k => new Track(Pose.Channel(k.Key), [.. k.Value], round))];

    public static Keyframes Parse(string text, IFormatProvider? format = null)
    {
        var keys = new Keyframes();
        float time = -1;
        List<(float, Vector3)>? channel = null;
        int numbers = 0;
        foreach (string word in text.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries))
        {
            if (word[^1] == ':') { (time, channel) = (TextValue.Float(word[..^1]), null); continue; }
            if (char.IsAsciiLetter(word[0]))
            {
                if (time < 0) throw new FormatException($"\"{word}\" stands before the first moment");
                if (!keys._keys.TryGetValue(word, out channel)) keys._keys[word] = channel = [];
                if (channel.Count > 0 && channel[^1].Item1 >= time) throw new FormatException($"{word} at {time.ToString(CultureInfo.InvariantCulture)} must come after its last key");
                channel.Add((time, default));
                numbers = 0;
                continue;
            }
            if (channel is null || numbers == 3) throw new FormatException($"\"{word}\" belongs to nothing");
            (float at, Vector3 value) = channel[^1];
            value[numbers++] = TextValue.Float(word);
            channel[^1] = (at, value);
        }
        return keys;
    }
    public static bool TryParse(string? text, IFormatProvider? format, out Keyframes result)
    {
        result = null!;
        try { result = Parse(text ?? ""); return true; }
        catch (FormatException) { return false; }
    }
}

/// Interpolates the keys of one channel smoothly, without overshooting them.
internal sealed class Track
{
    public readonly int Channel;
    private readonly (float Time, Vector3 Value)[] _keys;
    private readonly Vector3[] _slopes;

    /// `round` is the length of a looping clip, or 0 for a clip that plays once.
    public Track(int channel, (float Time, Vector3 Value)[] keys, float round)
    {
        if (round > 0 && keys[^1].Time < round) keys = [.. keys, (round, keys[0].Value)];
        (Channel, _keys, _slopes) = (channel, keys, new Vector3[keys.Length]);
        for (int i = 0; i < keys.Length; i++)
        {
            bool first = i == 0, last = i == keys.Length - 1;
            Vector3 before = !first ? Slope(i - 1) : round > 0 ? Slope(keys.Length - 2) : default;
            Vector3 after = !last ? Slope(i) : round > 0 ? Slope(0) : default;
            for (int n = 0; n < 3; n++) _slopes[i][n] = before[n] * after[n] <= 0 ? 0 : 2 * before[n] * after[n] / (before[n] + after[n]);
        }
    }
    private Vector3 Slope(int i) => i >= 0 && i + 1 < _keys.Length ? (_keys[i + 1].Value - _keys[i].Value) / (_keys[i + 1].Time - _keys[i].Time) : default;

    public Vector3 At(float time)
    {
        if (!(time > _keys[0].Time)) return _keys[0].Value;
        if (time >= _keys[^1].Time) return _keys[^1].Value;
        int i = 0;
        while (_keys[i + 1].Time <= time) i++;
        float length = _keys[i + 1].Time - _keys[i].Time, t = (time - _keys[i].Time) / length, rest = 1 - t;
        return rest * rest * ((1 + 2 * t) * _keys[i].Value + t * length * _slopes[i]) + t * t * ((1 + 2 * rest) * _keys[i + 1].Value - rest * length * _slopes[i + 1]);
    }
}

/// Calls methods by name on a node's components, and caches the lookups.
internal sealed class Calls(Node node)
{
    private readonly Dictionary<string, Action[]> _found = [];
    private int _components;

    public void Make(string method)
    {
        if (node.Components.Count != _components) { _found.Clear(); _components = node.Components.Count; }
        if (!_found.TryGetValue(method, out Action[]? actions)) _found[method] = actions = [.. node.Components.Select(c => Find(c, method)).OfType<Action>()];
        foreach (Action action in actions)
        {
            try { action(); }
            catch (Exception failure) { Log.Failure(failure, node); }
        }
    }
    private static Action? Find(Component component, string method)
    {
        const System.Reflection.BindingFlags own = System.Reflection.BindingFlags.Instance | System.Reflection.BindingFlags.Public | System.Reflection.BindingFlags.NonPublic | System.Reflection.BindingFlags.DeclaredOnly;
        for (Type? type = component.GetType(); type is not null && type != typeof(Component); type = type.BaseType)
            if (type.GetMethod(method, own, []) is { } found && found.ReturnType == typeof(void)) return found.CreateDelegate<Action>(component);
        return null;
    }
}
