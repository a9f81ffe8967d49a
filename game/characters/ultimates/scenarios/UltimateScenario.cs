namespace Ultimate.Scenaries;

/// <summary>
/// Connects the HUD's button with an ultimate and its timers. Used as it is, the ultimate starts at the press and runs
/// for its duration.
/// </summary>
public class UltimateScenario
{
    protected readonly CooldownerBase cooldowner;
    protected readonly UltimateComponent ultimateComponent;
    private Routine? _disableRoutine;

    protected UltimateScenario() { }

    public UltimateScenario(CooldownerBase cooldowner, UltimateComponent ultimateComponent)
    {
        this.cooldowner = cooldowner;
        this.ultimateComponent = ultimateComponent;
        UltaView = InterfaceController.Instance?.UltaView;
        Recharge();
    }

    /// <summary>Null in a scene without a HUD.</summary>
    protected UltaView? UltaView => field.Alive();

    public CooldownerBase Cooldowner => cooldowner;

    public virtual void Bind()
    {
        UltaView.OnPlanningStart += OnPlanningModeStart;
        UltaView.OnStartUltimate += OnStartUltimate;
        cooldowner.Cooldown.ValueChanged += CooldownOnValueChanged;
        cooldowner.Duration.ValueChanged += DurationOnValueChanged;
        Events.OnMyKill += OnMyKill;
    }

    public virtual void UnBind()
    {
        UltaView.OnPlanningStart -= OnPlanningModeStart;
        UltaView.OnStartUltimate -= OnStartUltimate;
        cooldowner.Cooldown.ValueChanged -= CooldownOnValueChanged;
        cooldowner.Duration.ValueChanged -= DurationOnValueChanged;
        Events.OnMyKill -= OnMyKill;
    }

    // ---- the button

    /// <summary>The button was pressed.</summary>
    public virtual void OnPlanningModeStart() => ultimateComponent.Activate(cooldowner.StartDuration);

    /// <summary>The button was released.</summary>
    public virtual void OnStartUltimate() { }

    /// <summary>Hides the button for so many seconds. The ultimate and its timers go on.</summary>
    public void Disable(float duration)
    {
        CoroutineContainer.Stop(_disableRoutine);
        UltaView?.Disable(true);
        _disableRoutine = CoroutineContainer.DelayAction(duration, () => UltaView?.Disable(false));
    }

    // ---- the timers

    /// <summary>The state is set last, because a timer that jumps to its maximum makes the button ready.</summary>
    protected void Recharge()
    {
        cooldowner.StartCooldown();
        UltaView?.SetState(UltaView.State.Cooldown);
    }

    private void OnMyKill(VirtualPlayer victim, DamageInfo damageInfo) => cooldowner.OnMyKill();

    private void CooldownOnValueChanged(object? sender, Parameter.ValueChange change)
    {
        BoundedParameter timer = cooldowner.Cooldown;
        UltaView?.CooldownFillAmount = timer.Normalize;
        if (Space.Near(change.oldValue, timer.Min))
            OnCooldownEnd();
        else if (Space.Near(change.oldValue, timer.Max))
            OnCooldownStart();
    }

    private void DurationOnValueChanged(object? sender, Parameter.ValueChange change)
    {
        BoundedParameter timer = cooldowner.Duration;
        UltaView?.DurationFillAmount = timer.Normalize;
        if (Space.Near(change.oldValue, timer.Min))
            OnDurationEnd();
        else if (Space.Near(change.oldValue, timer.Max))
            OnDurationStart();
    }

    public virtual void OnCooldownStart() { }

    public virtual void OnCooldownEnd() => UltaView?.SetState(UltaView.State.Ready);

    public virtual void OnDurationStart()
    {
        UltaView?.CooldownFillAmount = 1;
        UltaView?.SetState(UltaView.State.Duration);
    }

    public virtual void OnDurationEnd()
    {
        ultimateComponent.Deactivate(null);
        Recharge();
    }
}

/// <summary>The scenario of a character whose ultimate doesn't work on this client.</summary>
public sealed class EmptyScenario : UltimateScenario
{
    public override void Bind() { }

    public override void UnBind() { }

    public override void OnPlanningModeStart() { }

    public override void OnCooldownEnd() { }

    public override void OnDurationStart() { }

    public override void OnDurationEnd() { }
}
