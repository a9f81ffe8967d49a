/*
 * Asks a question and runs one of two callbacks, or shows a message with a single button if
 * IsMessage is set. Init saves the default captions, ShowWithParameters fills in the question, and
 * the clicks or Close deliver the answer. The flag _buttonPressed, shared by all of these, keeps a
 * close from adding a "no" to an answer already given.
 */
namespace Grimwall;

/// <summary>A yes/no dialog. Closing it without an answer counts as "no".</summary>
public sealed class WindowQuestion : WindowBaseWithParameters<ParametersQuestion>
{
    [FromTemplate]
    private Label _message;

    [FromTemplate]
    private Label _title;

    [FromTemplate]
    private Button _yesText;

    [FromTemplate]
    private Button _noText;

    [FromTemplate]
    private Button _okButton;

    [FromTemplate]
    private Node _questionButtons;
    private Action? _onYes;
    private Action? _onNo;
    private bool _buttonPressed;
    private string _usualYes;
    private string _usualNo;

    public override WindowType Type => WindowType.Question;

    public static void ShowQuestion(
        string message,
        string title,
        Action? onYes = null,
        Action? onNo = null,
        string yesText = "",
        string noText = ""
    ) =>
        WindowsController.Show(
            WindowType.Question,
            new ParametersQuestion(title, message, yesText, noText, onYes, onNo, false)
        );

    public override void Init(SingleWindowSettings settings)
    {
        base.Init(settings);
        // Read here, before any question can replace the captions, so that Name can bring them
        // back.
        _usualYes = _yesText.Key;
        _usualNo = _noText.Key;
    }

    public override void ShowWithParameters(ParametersQuestion question)
    {
        // A reused window still has the flag from its last answer; without the reset, closing it
        // unanswered would not run _onNo.
        _buttonPressed = false;
        base.ShowWithParameters(question);
        _message.Text = question.Message;
        _title.Text = question.Title;
        _message.Node.Active = question.Message != "";
        _onYes = question.OnYes;
        _onNo = question.OnNo;
        _okButton.Node.Active = question.IsMessage;
        _questionButtons.Active = !question.IsMessage;
        Name(_yesText, question.YesText, _usualYes);
        // The single button takes its caption from YesText too.
        Name(_okButton, question.YesText, "label_understood");
        Name(_noText, question.NoText, _usualNo);
    }

    private static void Name(Button button, string text, string usual)
    {
        if (text == "")
            button.Key = usual;
        else
            button.Text = text;
    }

    public void OnYesClick()
    {
        // Set before closing, or else Close would run _onNo after a "yes".
        _buttonPressed = true;
        _onYes?.Invoke();
        WindowsController.Close(this);
    }

    public void OnNoClick()
    {
        _buttonPressed = true;
        // Unlike in OnYesClick, the callback comes after the closing.
        WindowsController.Close(this);
        _onNo?.Invoke();
    }

    public override void Close()
    {
        SetVisible(false);
        if (_buttonPressed)
            return;
        // Counts as answered from now on, so a second Close doesn't run _onNo again.
        _buttonPressed = true;
        _onNo?.Invoke();
    }
}
