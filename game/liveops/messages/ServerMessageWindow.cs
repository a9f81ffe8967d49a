/*
 * Fills a window with one announcement's texts, picture and buttons. The static Show opens it
 * through WindowsController, and ShowWithParameters keeps the message for the first button, which
 * passes it to ServerMessageController.DoAction and then closes the window. Init has to run before
 * the first showing, because it saves the button position that showing may change.
 */
namespace Grimwall;

public sealed record ServerMessageParameters(Halcyon.Catalogs.Notification Data);

/// <summary>Shows one announcement of the server. Each showing has a window of its own.</summary>
public sealed class ServerMessageWindow : WindowBaseWithParameters<ServerMessageParameters>
{
    private const string TEX_FOLDER_PATH = "UI/Textures/ServerMessage/";

    [FromTemplate]
    private Rect _buttonFirst;

    [FromTemplate]
    private Button _buttonSecond;

    [FromTemplate]
    private Image _texture;

    [FromTemplate]
    private Label _labelHeader;

    [FromTemplate]
    private Label _labelMessage;

    [FromTemplate]
    private Button _labelFirstButton;

    /// <summary>Where the first button stands when it is alone.</summary>
    [FromTemplate]
    private Vector2 _buttonCenterPos;
    /// <summary>
    /// The first button's place beside the second, read from the template in Init before anything
    /// moves it.
    /// </summary>
    private Vector2 _buttonPairPos;
    private Halcyon.Catalogs.Notification _data;

    public override WindowType Type => WindowType.ServerMessage;

    public static void Show(Halcyon.Catalogs.Notification message) =>
        WindowsController.Show(WindowType.ServerMessage, new ServerMessageParameters(message));

    public override void Init(SingleWindowSettings settings)
    {
        base.Init(settings);
        _buttonPairPos = _buttonFirst.AnchoredPosition;
    }

    public override void ShowWithParameters(ServerMessageParameters parameters)
    {
        base.ShowWithParameters(parameters);
        _data = parameters.Data;
        _labelHeader.Key = _data.TitleLocalizationKey ?? "";
        _labelMessage.Text = Texts.Format(_data.MessageLocalizationKey ?? "", _data.Value);
        // Without a caption of its own, the message keeps the one already on the button.
        if (!string.IsNullOrEmpty(_data.SubmitLocalizationKey))
            _labelFirstButton.Key = _data.SubmitLocalizationKey;
        // Pictures are made for each language: image "sale" with language "en" is looked for as
        // "sale_en" in the folder. If there is none, the present sprite stays.
        string picture = $"{TEX_FOLDER_PATH}{_data.ImageName}_{Texts.Language}";
        if (Content.Exists<Sprite>(picture))
            _texture.Sprite = Content.Load<Sprite>(picture);
        _buttonSecond.Node.Active = _data.HasCancellationButton;
        // With no cancel button the first one moves to the centre; with one it returns to its
        // place in the pair.
        _buttonFirst.AnchoredPosition = _data.HasCancellationButton ? _buttonPairPos : _buttonCenterPos;
    }

    public void OnButtonFirstClick()
    {
        ServerMessageController.DoAction(_data);
        WindowsController.Close(this);
    }

    public void OnButtonSecondClick() => WindowsController.Close(this);
}
