namespace Grimwall;

/// <summary>The options window. Changes take effect when it closes.</summary>
public sealed class WindowOptions : WindowBaseWithParameters<ParametersOptions>
{
    [FromTemplate]
    private Label _textID;

    public override WindowType Type => WindowType.Options;

    public override void SetVisible(bool visible)
    {
        base.SetVisible(visible); // first, because each section now hands over what was chosen in it
        OptionController.Instance.Alive()?.SetPrefs();
        _textID.Text = $"ID: {UserData.UserId}";
        Events.ChangeControl();
    }

    /// <summary>Who closes the game with this window open keeps what he has chosen.</summary>
    protected override void OnQuit()
    {
        if (Canvas.Enabled)
            Close();
    }

    public void OpenControlEdit() => WindowsController.Show(WindowType.EditControl);
}
