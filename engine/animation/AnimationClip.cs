namespace Engine;

/// <summary>A keyframe animation. Channels that it has no keys for are left unchanged.</summary>
public sealed class AnimationClip : Motion
{
    /// <summary>The name of the clip's file, or the name given to a clip that is written inside another file.</summary>
    public new string Name
    {
        get => field ?? base.Name;
        set;
    } = null!;
    public float Length = 1;
    public bool Loops;
    public List<AnimationEvent> Events = [];
    public Keyframes Keys = new();

    public override float Duration => Loops ? 0 : Length;
    public override IEnumerable<AnimationClip> Clips => [this];

    protected internal override void Write(Animator animator, Pose pose, float time) => Write(pose, time);

    internal void Write(Pose pose, float time)
    {
        if (Loops)
            time %= Length;
        foreach (Track track in Tracks)
            pose[track.Channel] = track.At(time);
    }

    internal Track[] Tracks => Keys.Tracks(Loops ? Length : 0);

    protected internal override void Raise(Animator animator, float from, float to) => Raise(animator.Calls, from, to);

    internal void Raise(Calls calls, float from, float to)
    {
        if (Events.Count == 0 || to <= from)
            return;
        if (!Loops)
        {
            if (from < Length)
                // the last step also raises events that lie at the very end
                Between(from, to < Length ? to : float.MaxValue);
            return;
        }
        float begin = MathF.Floor(from / Length) * Length;
        for (; begin < to; begin += Length)
            Between(from - begin, to - begin);

        void Between(float after, float before)
        {
            foreach (AnimationEvent mark in Events)
                if (mark.Time >= after && mark.Time < before)
                    calls.Make(mark.Method);
        }
    }
}
