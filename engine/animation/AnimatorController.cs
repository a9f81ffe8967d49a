namespace Engine;

/// <summary>
/// An animation state machine: layers of states and their transitions. Shared by all animators that play it.
/// </summary>
public sealed class AnimatorController : Asset
{
    /// <summary>The base controller: this one takes over its layers and applies the motion overrides below.</summary>
    public AnimatorController? Like;
    public List<MotionOverride> Overrides = [];
    public List<AnimatorLayer> Layers = [];

    private AnimatorLayer[]? _layers;
    internal AnimatorLayer[] All =>
        _layers ??= Like is null ? [.. Layers] : [.. Like.All.Select(l => l.With(Overrides)), .. Layers];

    /// <summary>All clips of the controller, without duplicates.</summary>
    public IReadOnlyList<AnimationClip> Clips =>
        field ??= [
            .. All.SelectMany(l => l.States).Select(s => s.Motion).OfType<Motion>().SelectMany(m => m.Clips).Distinct(),
        ];
}
