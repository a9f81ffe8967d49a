/*
 * Splits one health value over two bars: the normal one up to its maximum, and an overflow bar for
 * what lies above. SetupValues sets the ranges and must come before SetBar, which needs the normal
 * bar's maximum. HealthBarMine drives both from health and character-change events.
 */
namespace Grimwall;

/// <summary>A health bar, with a second bar for overheal.</summary>
public class HealthBar : Component
{
    [FromTemplate]
    private ProgressBarWithChangeVisualization _normalHealth;

    [FromTemplate]
    private ProgressBarWithChangeVisualization _overflowHealth;

    [FromTemplate]
    private Label? _debugLabel;

    public float Value
    {
        get => _normalHealth.Value + _overflowHealth.Value;
        set => SetBar(value);
    }

    protected override void OnWake() => DebugValue.Prepare(_debugLabel);

    public void SetupValues(float value, float min, float max)
    {
        _normalHealth.SetValues(value, min, max);
        _overflowHealth.SetValues(value - max, min, max);
        DebugValue.Show(_debugLabel, value);
    }

    public void SetBar(float value)
    {
        _normalHealth.SetBar(value);
        // With a maximum of 100, a value of 120 gives the second bar 20.
        _overflowHealth.SetBar(value - _normalHealth.MaxValue);
        DebugValue.Show(_debugLabel, value);
    }
}

/// <summary>The local player's health bar.</summary>
public sealed class HealthBarMine : HealthBar
{
    protected override void OnWake()
    {
        base.OnWake();
        Events.OnHealthChanged += SetBar;
        Events.OnChangeCharacterMine += SetupAfterCharacterChange;
    }

    protected override void OnDestroy()
    {
        Events.OnHealthChanged -= SetBar;
        Events.OnChangeCharacterMine -= SetupAfterCharacterChange;
    }

    private void SetupAfterCharacterChange(short character, short head, short body)
    {
        // The normal bar's top is the health maximum divided by 1.4: a maximum of 140 fills it at
        // 100 and leaves up to 40 for the overflow bar.
        float normal = GlobalVariables.MyPlayerController!.Health.Max.Value / 1.4f;
        SetupValues(normal, 0, normal);
    }
}
