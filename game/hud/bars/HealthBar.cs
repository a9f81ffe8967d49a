using System.Collections;
using System.Globalization;

namespace Grimwall;

/// A health bar, with a second bar for overheal.
public class HealthBar : Component
{
    private ProgressBarWithChangeVisualization _normalHealth, _overflowHealth;
    private Label? _debugLabel;

    public float Value { get => _normalHealth.Value + _overflowHealth.Value; set => SetBar(value); }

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
        _overflowHealth.SetBar(value - _normalHealth.MaxValue);
        DebugValue.Show(_debugLabel, value);
    }
}

/// The local player's health bar.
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
        float normal = GlobalVariables.MyPlayerController!.Health.Max.Value / 1.4f;
        SetupValues(normal, 0, normal);
    }
}

public class ArmorBar : Component
{
    private ProgressBarWithChangeVisualization _normalArmor;
    protected Label? _debugLabel;

    public float Value
    {
        get => _normalArmor.Value;
        set
        {
            _normalArmor.SetBar(value);
            DebugValue.Show(_debugLabel, value);
        }
    }

    protected override void OnWake() => DebugValue.Prepare(_debugLabel);
    public void SetupValues(float value, float min, float max)
    {
        _normalArmor.SetValues(value, min, max);
        DebugValue.Show(_debugLabel, value);
    }
}

/// The local player's armour bar.
public sealed class ArmorBarMine : ArmorBar
{
    private Slider? _overloadBar;
    private PlayerController? _myPlayer;

    protected override void OnStart() => StartRoutine(WaitForPlayer());
    private IEnumerator WaitForPlayer()
    {
        yield return Yielders.WaitMainPlayer;
        _myPlayer = GlobalVariables.MyPlayerController!;
        float armour = _myPlayer.DamageResister.Armor.Value;
        SetupValues(armour, 0, armour);
        _myPlayer.CharacterEvents.onArmorChange += ChangeBar;
    }
    protected override void OnDestroy() { if (_myPlayer is not null) _myPlayer.CharacterEvents.onArmorChange -= ChangeBar; }
    public void ChangeBar(float armour) => Value = armour;
}

/// Shows a bar's exact value beside it, in debug builds.
internal static class DebugValue
{
    private static bool IsOn => GameSettings.Settings.isDebug;
    public static void Prepare(Label? label) { if (label.IsAlive()) label.Node.Active = IsOn; }
    public static void Show(Label? label, float value) { if (IsOn && label.IsAlive()) label.Text = value.ToString("F", CultureInfo.InvariantCulture); }
}

/// Shows a bar's value as a number, in red when it is low.
public sealed class BarFigure : Component
{
    private const float LOW = 0.25f;

    private BaseProgressBar _bar;
    private Label _figure;
    private Color _color = "#F6EFE0", _lowColor = "#FF5454";
    private int _shown = -1;

    protected override void OnWake()
    {
        _bar.OnProgressBarUpdated += Show;
        Show();
    }
    protected override void OnDestroy() => _bar.OnProgressBarUpdated = _bar.OnProgressBarUpdated - Show ?? delegate { };
    private void Show()
    {
        int value = (int)MathF.Ceiling(_bar.Value);
        _figure.Color = value < _bar.MaxValue * LOW ? _lowColor : _color;
        if (_shown == value) return;
        _shown = value;
        _figure.Text = value.ToString(CultureInfo.InvariantCulture);
    }
}
