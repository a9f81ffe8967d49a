namespace Engine;

/// <summary>Pitches a figure and its weapon by a parameter in degrees; positive looks up.</summary>
public sealed class Aim : Motion
{
    private static readonly int Turn = Pose.Channel("Aim");
    private static readonly int Chest = Pose.Channel("Chest");
    public string By = "";
    private int _by;

    public override float Duration => 0;
    public override IEnumerable<AnimationClip> Clips => [];

    protected internal override void Write(Animator animator, Pose pose, float time)
    {
        float angle = -Math.Clamp(animator.Get(_by == 0 ? _by = Animator.Hash(By) : _by), -75, 75);
        pose[Turn] = new(angle, 0, 0);
        pose[Chest] = new(angle * 0.35f, 0, 0);
    }
}
