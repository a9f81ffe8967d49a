namespace Grimwall;

/// The button of the character's ability.
public sealed class UltaView : Component
{
    public enum State { Cooldown = 0, Ready = 1, Duration = 2 }

    /// The button is held.
    public static bool UltaPressed { get; set; }
    public static event Action OnPlanningStart = delegate { };
    public static event Action OnStartUltimate = delegate { };

    public float CooldownFillAmount { set { } }
    public float DurationFillAmount { set { } }
    public void SetState(State state) { }
    public void ResetButton() => SetState(State.Cooldown);
    public void Disable(bool state) { }
    public void SetActiveHoldLabel() { }
    public void OnPressDown() => OnPlanningStart();
    public void OnPressUp() => OnStartUltimate();
}

/// A mask that slides in while certain abilities run.
public sealed class UltimateUI : Component
{
    public static UltimateUI? Instance;
    public void PlayBegin(float time) { }
    public void PlayEnd(float time) { }
}
