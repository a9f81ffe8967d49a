namespace Engine;

/// <summary>What an animator state plays: a clip, a blend of clips, or a procedural movement.</summary>
public abstract class Motion : Asset
{
    /// <summary>Length in seconds; 0 for an endless motion.</summary>
    public abstract float Duration { get; }

    /// <summary>All clips that this motion plays.</summary>
    public abstract IEnumerable<AnimationClip> Clips { get; }

    /// <summary>Writes the motion's pose at <c>time</c> seconds over the values already in <c>pose</c>.</summary>
    protected internal abstract void Write(Animator animator, Pose pose, float time);

    /// <summary>Raises the animation events between <c>from</c> (inclusive) and <c>to</c> (exclusive).</summary>
    protected internal virtual void Raise(Animator animator, float from, float to) { }
}
