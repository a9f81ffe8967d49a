/*
 * Writes the motion just below the parameter's value into the pose and the next one into a spare
 * pose, then blends the two. Events come from the nearer motion alone.
 */
namespace Engine;

/// <summary>Blends motions by one parameter: 0 is the first, 1 the second, 0.5 half of each.</summary>
public sealed class Mix : Motion
{
    public string By = "";
    public List<Motion> Of = [];
    private int _by;
    /// <summary>
    /// Shared by all animators that play this asset, so its Write calls must not overlap.
    /// </summary>
    private readonly Pose _other = new();

    public override float Duration
    {
        get
        {
            float longest = 0;
            foreach (Motion motion in Of)
                longest = Math.Max(longest, motion.Duration);
            return longest;
        }
    }
    public override IEnumerable<AnimationClip> Clips => Of.SelectMany(m => m.Clips);

    /// <summary>
    /// Of must not be empty, or Clamp throws because its upper bound is -1.
    /// </summary>
    private float Value(Animator animator) =>
        Math.Clamp(animator.Get(_by == 0 ? _by = Animator.Hash(By) : _by), 0, Of.Count - 1);

    protected internal override void Write(Animator animator, Pose pose, float time)
    {
        float value = Value(animator);
        int first = (int)value;
        Of[first].Write(animator, pose, time);
        // A whole value needs no blend, and at the last motion there is no next one.
        if (value == first)
            return;
        _other.Clear();
        Of[first + 1].Write(animator, _other, time);
        // At 1.25 the second motion keeps a share of 0.75 and the third gets 0.25.
        pose.Mix(_other, first + 1 - value);
    }

    protected internal override void Raise(Animator animator, float from, float to) =>
        Of[(int)MathF.Round(Value(animator))].Raise(animator, from, to);
}
