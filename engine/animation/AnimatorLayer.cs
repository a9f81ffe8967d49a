namespace Engine;

/// <summary>
/// One layer of a controller. It overrides earlier layers only in the channels that its clips animate.
/// </summary>
public sealed class AnimatorLayer
{
    public string Name = "";
    public float Weight = 1;

    /// <summary>Whether the layer is additive: its pose is added to those of the earlier layers.</summary>
    public bool Adds;

    /// <summary>The layer's states; it starts in the first.</summary>
    public List<AnimatorState> States = [];

    /// <summary>Transitions that apply in every state. They are checked before the state's own.</summary>
    public List<Transition> Any = [];

    internal AnimatorLayer With(List<MotionOverride> instead)
    {
        var copy = (AnimatorLayer)MemberwiseClone();
        copy.States =
        [
            .. States.Select(s => instead.Find(i => i.State == s.Name) is { } other ? s.With(other.Motion) : s),
        ];
        return copy;
    }
}
