using System.Collections;
using System.Numerics;

namespace Grimwall;

/// A toggle drawn as a sliding knob between an "off" and an "on".
[Dormant("No window has a switch of this kind.")]
public sealed class ToggleWithSwitcher : Component
{
    private Color _disabledColor;
    private Color _enabledColor;
    private Color _disabledTextColor;
    private Color _enabledTextOnColor;
    private Color _enabledTextOffColor;
    private Label _offText;
    private Label _onText;
    private Node _switcher;
    private Graphic _switcherImage;
    private Vector3 _disabledPosition;
    private Vector3 _enabledPosition;
    private float _effectsDuration = 0.5f;
    private Toggle _toggle;

    protected override void OnWake()
    {
        _toggle = Get<Toggle>()!;
        _toggle.Changed += Apply;
        Apply(_toggle.On);
    }
    protected override void OnDestroy() => _toggle.Changed -= Apply;

    private void Apply(bool on)
    {
        _switcher.MoveLocalTo(on ? _enabledPosition : _disabledPosition, _effectsDuration);
        _switcherImage.ColorTo(on ? _enabledColor : _disabledColor, _effectsDuration);
        _onText.ColorTo(on ? _enabledTextOnColor : _disabledTextColor, _effectsDuration);
        _offText.ColorTo(on ? _disabledTextColor : _enabledTextOffColor, _effectsDuration);
    }
}
