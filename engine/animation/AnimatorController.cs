namespace Engine;

/// An animation state machine: layers of states and their transitions. Shared by all animators that play it.
public sealed class AnimatorController : Asset
{
    /// The base controller: this one takes over its layers and applies the motion overrides below.
    public AnimatorController? Like;
    public List<MotionOverride> Overrides = [];
    public List<AnimatorLayer> Layers = [];

    private AnimatorLayer[]? _layers;
    internal AnimatorLayer[] All => _layers ??= Like is null ? [.. Layers] : [.. Like.All.Select(l => l.With(Overrides)), .. Layers];

    /// All clips of the controller, without duplicates.
    public IReadOnlyList<AnimationClip> Clips => field ??= [.. All.SelectMany(l => l.States).Select(s => s.Motion).OfType<Motion>().SelectMany(m => m.Clips).Distinct()];
}
