/*
 * Plays a sound and restarts its particles whenever Checkout reports a success, listening only
 * while enabled.
 */
namespace Grimwall;

/// <summary>Celebrates a purchase in the menu's room.</summary>
public sealed class PurchaseEffect : Component
{
    [FromTemplate]
    private List<Particles> _bursts = [];

    protected override void OnEnable() => Checkout.Succeeded += Play;

    protected override void OnDisable() => Checkout.Succeeded -= Play;

    private void Play()
    {
        UiSystem.PlaySound("Reward");
        foreach (Particles burst in _bursts)
            burst.Restart();
    }
}
