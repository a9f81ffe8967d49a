/*
 * Moves a knob and recolours its image and two labels whenever a Toggle changes. OnWake hooks
 * Apply to the toggle and OnDestroy unhooks it. Apply starts four animations of equal length, so
 * that they finish together.
 */
namespace Grimwall;

/// <summary>A toggle drawn as a sliding knob between an "off" and an "on".</summary>
[Dormant("No window has a switch of this kind.")]
public sealed class ToggleWithSwitcher : Component
{
    [FromTemplate]
    private Color _disabledColor;

    [FromTemplate]
    private Color _enabledColor;

    [FromTemplate]
    private Color _disabledTextColor;

    [FromTemplate]
    private Color _enabledTextOnColor;

    [FromTemplate]
    private Color _enabledTextOffColor;

    [FromTemplate]
    private Label _offText;

    [FromTemplate]
    private Label _onText;

    [FromTemplate]
    private Node _switcher;

    [FromTemplate]
    private Graphic _switcherImage;

    [FromTemplate]
    private Vector3 _disabledPosition;

    [FromTemplate]
    private Vector3 _enabledPosition;

    [FromTemplate]
    private float _effectsDuration = 0.5f;
    private Toggle _toggle;

    protected override void OnWake()
    {
        _toggle = Get<Toggle>()!;
        _toggle.Changed += Apply;
        // Hooking the event draws nothing by itself, so the state that the toggle already has is
        // applied once here.
        Apply(_toggle.On);
    }

    protected override void OnDestroy() => _toggle.Changed -= Apply;

    private void Apply(bool on)
    {
        _switcher.MoveLocalTo(on ? _enabledPosition : _disabledPosition, _effectsDuration);
        _switcherImage.ColorTo(on ? _enabledColor : _disabledColor, _effectsDuration);
        // The label of the side not chosen gets the disabled colour: when on, that is _offText,
        // and when off, _onText.
        _onText.ColorTo(on ? _enabledTextOnColor : _disabledTextColor, _effectsDuration);
        _offText.ColorTo(on ? _disabledTextColor : _enabledTextOffColor, _effectsDuration);
    }
}
