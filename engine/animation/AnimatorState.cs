namespace Engine;

public sealed class AnimatorState
{
    public string Name = "";
    public Motion? Motion;
    public float Speed = 1;

    /// <summary>
    /// Name of a parameter that holds the state's duration in seconds. While that is 0, the motion's own holds.
    /// </summary>
    public string Lasts = "";
    private int _lasts;

    /// <summary>Cross-fade time in seconds when the state is started by name.</summary>
    public float Over = 0.06f;
    public List<Transition> Transitions = [];
    public List<StateBehaviour> Behaviours = [];

    /// <summary>The playback speed of the state's motion.</summary>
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
