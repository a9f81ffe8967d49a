/*
 * Runs two tweens of half a second when the effect starts, one on a material's mask value and one
 * on the caption's opacity. Stopping hides the node at once, without a fade.
 */
namespace Grimwall;

/// <summary>The death effect: darkens the screen and fades in a caption.</summary>
[Dormant("The battle display has no overlay for death.")]
public sealed class DeadScreenEffect : ScreenEffectBase
{
    private const string MaskInvisible = "_MaskInvisible";
    private const float MASK = 0.125f;
    private const float TIME = 0.5f;

    [FromTemplate]
    private Renderer _renderer;

    [FromTemplate]
    private Label _text;

    public override void Init(ScreenEffectsManager manager)
    {
        base.Init(manager);
        // Cancels the parent's horizontal scale so the caption isn't stretched: a parent at 2
        // gives 0.5, no parent gives 1.
        _text.Node.LocalScale = new(1 / (Node.Parent?.LocalScale.X ?? 1), 1, 1);
    }

    public override void StartEffect(Effect effect)
    {
        base.StartEffect(effect);
        Tween.Run(this, "mask", TIME, t => _renderer.Material.SetFloat(MaskInvisible, MASK * t));
        Tween.Run(_text, "alpha", TIME, t => _text.Alpha = t);
    }

    public override void StopEffect()
    {
        base.StopEffect();
        Node.Active = false;
    }
}
