/*
 * Draws one chat message and handles the clicks on it. WindowChat calls Setup whenever it gives
 * the row another message, so Setup has to reset what the previous one left behind. The rows know
 * each other through a static list, which lets a click on one deselect the rest; the choice is
 * published through Selected and OnSelected.
 */
namespace Grimwall;

/// <summary>One row of the chat. Another player's message can be selected, copied and complained about.</summary>
public sealed class ChatMessageFrame : Component, IPointerClick
{
    /// <summary>
    /// Rows enter on waking and leave on destruction, since a click calls SetSelected on each row
    /// in here.
    /// </summary>
    private static readonly List<ChatMessageFrame> _allMessages = [];

    [FromTemplate]
    private Label _labelNickName;

    [FromTemplate]
    private Label _labelText;

    /// <summary>Shown while the row is selected.</summary>
    [FromTemplate]
    private Node _buttons;

    [FromTemplate]
    private Node _dotsIcon;

    /// <summary>Shown and hidden by the dots.</summary>
    [FromTemplate]
    private Node _playerButtons;

    [FromTemplate]
    private ColorChanger _colorChanger;

    [FromTemplate]
    private Graphic _back;

    [FromTemplate]
    private Color _myMessageColor;

    [FromTemplate]
    private Color _otherMessageColor;
    private bool _isMyMessage;
    private bool _isSelected;

    public static event Action OnSelected = delegate { };

    /// <summary>The row that was selected last.</summary>
    public static ChatMessageFrame? Selected { get; private set; }
    public string UserID { get; private set; } = "";
    public MessageData currentMessageData { get; private set; } = new();

    protected override void OnWake()
    {
        _buttons.Active = false;
        _allMessages.Add(this);
    }

    protected override void OnEnable() => _playerButtons.Active = false;

    protected override void OnDestroy() => _allMessages.Remove(this);

    public void Setup(string userId, MessageData newData)
    {
        UserID = userId;
        currentMessageData = newData;
        // Without a controller the id is compared with null, so the row counts as another
        // player's.
        _isMyMessage = userId == ChatController.Instance?.MyChatId;
        string prefix = GameSettings.Settings.isDebug ? userId + " " : "";
        _labelText.Text = Texts.Plain(prefix + newData.message.CleanBBCode());
        _labelNickName.Text = Texts.Plain(newData.userNickName);
        _labelText.Align = _isMyMessage ? Anchor.Right : Anchor.Left;
        _labelNickName.Align = _labelText.Align;
        _back.Color = _isMyMessage ? _myMessageColor : _otherMessageColor;
        _dotsIcon.Active = !_isMyMessage;
        _playerButtons.Active = false;
        SetSelected(false);
    }

    public void OnPointerClick(Pointer pointer)
    {
        if (_isMyMessage)
            return;
        // With B selected, a click on A selects A and deselects B; a second click on A leaves no
        // row selected.
        foreach (ChatMessageFrame frame in _allMessages)
            frame.SetSelected(frame == this && !_isSelected);
    }

    /// <summary>
    /// Selected and OnSelected change on selection only. Deselecting alters the row's look and
    /// leaves Selected pointing to the last choice.
    /// </summary>
    private void SetSelected(bool state)
    {
        _isSelected = state;
        _colorChanger.Change(state);
        _buttons.Active = state;
        if (!state)
            return;
        Selected = this;
        OnSelected();
    }

    public void OnPlayerButtonsClick() => _playerButtons.Active = !_playerButtons.Active;

    public void OnComplainClick()
    {
        PlayerInteractions.Complain();
        _playerButtons.Active = false;
    }

    public void CopyText()
    {
        // Takes the message as received, without the debug id and the BBCode cleaning that Setup
        // applies to the label.
        Machine.Clipboard = currentMessageData.message;
        GlobalMessage.instance.Alive()?.ShowMessage(Texts.Get("chat_copied"), 2);
    }
}
