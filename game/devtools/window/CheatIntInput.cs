/*
 * Passes a typed number on only if it parses and lies within the bounds. The button and Enter both
 * lead to OnOkayClick, which either refuses with the allowed range or calls OnOkayAction.
 */
namespace Grimwall;

/// <summary>A field for a whole number, confirmed by its button or by Enter.</summary>
public sealed class CheatIntInput : Component
{
    [FromTemplate]
    private TextInput _inputField;

    [FromTemplate]
    private Button _button;

    [FromTemplate]
    private int _minValue = 1;
    private int _maxValue = int.MaxValue;

    /// <summary>The last value that was set or confirmed.</summary>
    public int defaultVal;
    public Action<int>? OnOkayAction;

    protected override void OnWake()
    {
        _button.Click = OnOkayClick;
        _inputField.Submit = _ => OnOkayClick();
    }

    public void SetValue(int value)
    {
        defaultVal = value;
        _inputField.Text = $"{value}";
    }

    /// <summary>
    /// The bounds apply to what is confirmed, not to the value set here: 0 with bounds 1 and 10 is
    /// shown, but confirming it is refused.
    /// </summary>
    public void SetValue(int value, int min, int max)
    {
        _minValue = min;
        _maxValue = max;
        SetValue(value);
    }

    public void OnOkayClick()
    {
        if (!int.TryParse(_inputField.Text, out int value) || value < _minValue || value > _maxValue)
        {
            CheatWindow.Refuse(Texts.Format("cheat_range", _minValue, _maxValue));
            return;
        }
        OnOkayAction?.Invoke(value);
        defaultVal = value;
    }
}
