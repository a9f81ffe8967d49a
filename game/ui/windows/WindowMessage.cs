/*
 * Shows a title and a text with an optional button. The ShowMessage overloads all end in a single
 * WindowsController.Show, and ShowWithParameters then fills the box and keeps the action for the
 * click.
 */
namespace Grimwall;

public readonly record struct ParametersMessage(
    string Title,
    string Message,
    Action? OnSkipClick = null,
    bool SkipButtonAvailable = true
);

/// <summary>A message box. Its button only runs the given action, which may close the window.</summary>
public sealed class WindowMessage : WindowBaseWithParameters<ParametersMessage>
{
    [FromTemplate]
    private Label _title;

    [FromTemplate]
    private Label _message;

    [FromTemplate]
    private Button _button;
    private Action? _onSkip;

    public override WindowType Type => WindowType.Message;

    /// <summary>
    /// Takes the message before the title, the reverse of the record's order. Both are strings, so
    /// the compiler won't notice a swap.
    /// </summary>
    public static void ShowMessage(string message, string title) => ShowMessage(new ParametersMessage(title, message));

    public static void ShowMessage(string message, string title, Action onSkip) =>
        ShowMessage(new ParametersMessage(title, message, onSkip));

    public static void ShowMessage(string message, string title, bool skipAvailable) =>
        ShowMessage(new ParametersMessage(title, message, null, skipAvailable));

    public static void ShowMessage(ParametersMessage parameters) =>
        WindowsController.Show(WindowType.Message, parameters);

    public override void ShowWithParameters(ParametersMessage parameters)
    {
        base.ShowWithParameters(parameters);
        _message.Text = parameters.Message;
        _title.Text = parameters.Title;
        _button.Node.Active = parameters.SkipButtonAvailable;
        // Overwritten even with null, so that a reused window can't run the action of an earlier
        // message.
        _onSkip = parameters.OnSkipClick;
    }

    /// <summary>
    /// Without an action the click does nothing and the box stays open.
    /// </summary>
    public void OnSkipClick() => _onSkip?.Invoke();
}
