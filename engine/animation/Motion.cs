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
