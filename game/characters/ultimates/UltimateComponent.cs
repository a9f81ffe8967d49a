namespace Logic.Ulta;

/// Not built yet: a character's ultimate ability.
public sealed class UltimateComponent : NetworkComponent
{
    [FromTemplate] private NetworkView? _photonView;
    [FromTemplate] private CharacterAnimator? _characterAnimator;

    public UltimateScenario UltimateScenario { get; private set; } = new();

    /// Not built yet: sets up the character's ultimate.
    public void Init(PlayerController playerController) { }
    /// Not built yet: starts the ultimate.
    public void Activate(Action? onActivate) { }
    /// Not built yet: ends the ultimate.
    public void Deactivate(Action? onDeactivate) { }
    /// Not built yet: interrupts the ultimate.
    public void DisableUlt() { }
}

/// Not built yet: connects the HUD's button with the ultimate.
public class UltimateScenario
{
    /// Not built yet: blocks the ultimate for the given seconds.
    public void Disable(float duration) { }
}
