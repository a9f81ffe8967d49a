namespace Grimwall;

/// <summary>A field for a text, confirmed by its button.</summary>
[Dormant("The developers' window has no text row.")]
public sealed class CheatStringInput : Component
{
    [FromTemplate]
    private TextInput _inputField;

    [FromTemplate]
    private Button _button;

    /// <summary>The text at the start, or the last one confirmed.</summary>
    public string curVal = "";
    public Action<string>? OnOkayAction;

    protected override void OnWake() => _button.Click = OnOkayClick;

    protected override void OnStart() => curVal = _inputField.Text;

    public void SetValue(string text) => _inputField.Text = text;

    public void OnOkayClick()
    {
        if (OnOkayAction is null)
            return;
        OnOkayAction(_inputField.Text);
        curVal = _inputField.Text;
    }
}
