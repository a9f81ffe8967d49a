namespace Grimwall;

/// <summary>One of the three buttons of a quest's row.</summary>
public sealed class TemplateButton : Component
{
    [FromTemplate]
    private Button _label;

    [FromTemplate]
    private TemplateUserQuest _template;

    public void SetActive(bool active) => Node.Active = active;

    public void SetLabelText(string text) => _label.Text = text;

    public void OnButtonClick() => _template.OnButtonClick();
}
