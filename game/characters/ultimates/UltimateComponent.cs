namespace Logic.Ulta;

/// A character's special ability. None has one yet.
public sealed class UltimateComponent : NetworkComponent
{
    private NetworkView? _photonView;
    private CharacterAnimator? _characterAnimator;

    public UltimateScenario UltimateScenario { get; private set; } = new();

    public void Init(PlayerController playerController) { }
    public void Activate(Action? onActivate) { }
    public void Deactivate(Action? onDeactivate) { }
    public void DisableUlt() { }
}

/// Connects the button of the display with the ability.
public class UltimateScenario
{
    /// For so many seconds.
    public void Disable(float duration) { }
}
