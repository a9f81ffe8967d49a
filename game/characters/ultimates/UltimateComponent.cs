namespace Logic.Ulta;

/// <summary>Not built yet: a character's ultimate ability.</summary>
public sealed class UltimateComponent : NetworkComponent
{
    [FromTemplate]
    private NetworkView? _photonView;

    [FromTemplate]
    private CharacterAnimator? _characterAnimator;

    public UltimateScenario UltimateScenario { get; private set; } = new();

    /// <summary>Not built yet: sets up the character's ultimate.</summary>
    public void Init(PlayerController playerController) { }

    /// <summary>Not built yet: starts the ultimate.</summary>
    public void Activate(Action? onActivate) { }

    /// <summary>Not built yet: ends the ultimate.</summary>
    public void Deactivate(Action? onDeactivate) { }

    /// <summary>Not built yet: interrupts the ultimate.</summary>
    public void DisableUlt() { }
}

/// <summary>Not built yet: connects the HUD's button with the ultimate.</summary>
public class UltimateScenario
{
    /// <summary>Not built yet: blocks the ultimate for the given seconds.</summary>
    public void Disable(float duration) { }
}
