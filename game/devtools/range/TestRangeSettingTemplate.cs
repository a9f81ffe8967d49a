using System.Globalization;

namespace Grimwall;

/// <summary>One row of a tuning window: a title, with a value or a switch once one is set.</summary>
public sealed class TestRangeSettingTemplate : Component
{
    private const float TEXT_WIDTH = 190;
    private const float NUMBER_WIDTH = 92;

    [FromTemplate]
    private Label _title;

    [FromTemplate]
    private TextInput _value;

    [FromTemplate]
    private Slider _slider;

    [FromTemplate]
    private Node _sliderObj;

    [FromTemplate]
    private Toggle _boolToggle;

    public void Init(string title)
    {
        _title.Text = title;
        _title.Color = Styles.All.Accent;
        _value.Changed = null;
        _value.Node.Active = false;
        _slider.Changed = null;
        _sliderObj.Active = false;
        _boolToggle.Changed = null;
        _boolToggle.Node.Active = false;
        SetActive(true);
    }

    public void SetActive(bool active) => Node.Active = active;

    /// <summary>Shows a value, which can't be edited until somebody listens.</summary>
    public void SetValue(object? value)
    {
        _title.Color = Styles.All.Paper;
        _value.Node.Active = true;
        _value.Enabled = false;
        _value.Width = TEXT_WIDTH;
        _value.Text = value?.ToString() ?? "";
    }

    /// <summary>Calls the action at each keystroke that leaves a number in the field.</summary>
    public void SetValueOnChange(Action<float> action)
    {
        _value.Enabled = true;
        _value.Width = NUMBER_WIDTH;
        _value.Changed += text =>
        {
            if (float.TryParse(text, NumberStyles.Float, null, out float number) && float.IsFinite(number))
                action(number);
        };
    }

    public void SetBool(bool value)
    {
        _boolToggle.Node.Active = true;
        _boolToggle.On = value;
    }

    public void SetBoolOnChange(Action<bool> action) => _boolToggle.Changed += action;
}
