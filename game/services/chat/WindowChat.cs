/*
 * Shows the chat and sends what the player types. Init prepares the rows and replays the
 * controller's stored messages; once the window has been shown, the controller hands new ones to
 * SpawnMessage through instance. Sending goes the other way, through the controller to the
 * service, and the player's own message gets its row only when the service delivers it.
 */
namespace Grimwall;

public sealed record ParametersChat(bool PrivateChat, string PrivateID, string PrivateNickname);

/// <summary>The chat of the player's language. A fixed number of rows is reused in a ring.</summary>
public sealed class WindowChat : WindowBaseWithParameters<ParametersChat>
{
    public const string INITIAL_INPUT_VALUE = ">>";
    private const float NOTICE_TIME = 3;

    /// <summary>Null until the window has been shown.</summary>
    public static WindowChat? instance;

    [FromTemplate]
    private Scroll _scrollView;

    [FromTemplate]
    private ChatMessageFrame _frameTemplate;

    [FromTemplate]
    private Node _emptyNote;

    [FromTemplate]
    private TextInput _inputField;

    [FromTemplate]
    private IChanger _autoScrollChanger;

    [FromTemplate]
    private List<Control> _bannedSelectables = [];

    [FromTemplate]
    private Node _rules;

    [FromTemplate]
    private ChatSpamFilter _spamFilter;
    private bool _autoscroll;
    private string? _privateChatFriendId;
    private string? _privateChatFriendNickname;

    public static event Action OnNewMessageSended = delegate { };

    public bool IsPrivateChat { get; private set; }

    public override WindowType Type => WindowType.Chat;

    private Node Rows => _scrollView.Content.Node;

    /// <summary>
    /// Makes at least as many rows as the controller stores messages, so the whole store fits
    /// without overwriting a row. It is replayed oldest first, the order on which the ring in
    /// SpawnMessage relies.
    /// </summary>
    public override void Init(SingleWindowSettings settings)
    {
        base.Init(settings);
        HideChatRules();
        while (Rows.Children.Count < ChatFrame.HistoryKept)
            _frameTemplate.Node.Copy(Rows);
        ClearMessages();
        if (ChatController.Instance is not { } chat)
            return;
        chat.OnHistoryCleared += ClearMessages;
        foreach (var (sender, data) in chat.SavedMessages)
            SpawnMessage(sender, data);
    }

    public override void ShowWithParameters(ParametersChat parameters)
    {
        IsPrivateChat = parameters.PrivateChat;
        _privateChatFriendId = parameters.PrivateID;
        _privateChatFriendNickname = parameters.PrivateNickname;
        base.ShowWithParameters(parameters);
    }

    /// <summary>
    /// The stored id counts only in private mode, so a matching id alone isn't enough.
    /// </summary>
    public bool IsHavePrivateChatWith(string playerId) => IsPrivateChat && _privateChatFriendId == playerId;

    public override void Show()
    {
        base.Show();
        instance = this;
        Reconnect();
        SetAutoscroll(true);
        ClearInputField();
        foreach (Control control in _bannedSelectables)
            control.Interactable = true;
        _inputField.CharacterLimit = MessageData.LongestMessage;
        _inputField.Focus();
    }

    public override void BackBehaviour()
    {
        if (_rules.Active)
            HideChatRules();
        else
            base.BackBehaviour();
    }

    public void ShowChatRules() => _rules.Active = true;

    public void HideChatRules() => _rules.Active = false;

    /// <summary>
    /// IsConnected is also true while connecting, so an attempt under way isn't started again.
    /// </summary>
    private static void Reconnect()
    {
        if (ChatController.Instance is { IsConnected: false } chat)
            chat.Initialize();
    }

    // ---- reading

    private void ClearMessages()
    {
        // The rows are hidden, not destroyed, because SpawnMessage needs one at index 0.
        foreach (Node row in Rows.Children)
            row.Active = false;
        _emptyNote.Active = true;
    }

    /// <summary>Shows the message in the row of the oldest one, which moves to the end.</summary>
    public void SpawnMessage(string userId, MessageData data)
    {
        // With rows A, B and C, the first message takes A and the order becomes B, C, A. The
        // fourth finds A in front again and overwrites the oldest message.
        Node row = Rows.Children[0];
        row.Active = true;
        row.Get<ChatMessageFrame>()!.Setup(userId, data);
        row.MoveToEnd();
        _emptyNote.Active = false;
        FollowNewest();
    }

    public void SwitchAutoscroll() => SetAutoscroll(!_autoscroll);

    private void SetAutoscroll(bool on)
    {
        _autoscroll = on;
        _autoScrollChanger.Change(on);
        FollowNewest();
    }

    private void FollowNewest()
    {
        if (!_autoscroll)
            return;
        // The layout is rebuilt before Range is read, so that a new row counts in the end
        // position. Movement is stopped as well, or it could carry the view away from there.
        _scrollView.RebuildLayout();
        _scrollView.StopMoving();
        _scrollView.Position = new(0, _scrollView.Range.Y);
    }

    // ---- writing

    public void ClearInputField() => _inputField.Text = "";

    public void OnSubmit(string text) => SendNewMessage();

    /// <summary>A message that can't be sent for want of a connection stays in the input.</summary>
    public void SendNewMessage()
    {
        _inputField.Focus();
        string text = _inputField.Text.PrepareForPublication();
        // Blank text, the bare prompt and a text sent during a ban are discarded. The ban is
        // tested here because OnSubmit arrives without the send button, which is all that the
        // filter disables.
        if (string.IsNullOrWhiteSpace(text) || text == INITIAL_INPUT_VALUE || _spamFilter.IsChatBanned)
        {
            ClearInputField();
            return;
        }
        // A missing controller gives null and takes this path too. Reconnect only starts a
        // connection and doesn't send again, so the player has to submit the kept text once more.
        if (ChatController.Instance?.SendNewMessage(text) != true)
        {
            GlobalMessage.instance.Alive()?.ShowRefusal(Texts.Get("chat_not_connected"), NOTICE_TIME);
            Reconnect();
            return;
        }
        ClearInputField();
        // Raised only after a successful send, so discarded and failed messages don't count
        // towards the spam limit.
        OnNewMessageSended();
    }

    // ---- for trying out the layout; nothing is sent

    public void SpawnShortTestMessage() => SpawnTestMessage("A short message ");

    public void SpawnLongTestMessage() =>
        SpawnTestMessage(string.Concat(Enumerable.Repeat("A long message that needs several lines. ", 5)));

    /// <summary>
    /// Goes straight into a row, past the controller, so the message isn't in SavedMessages. Its id
    /// makes it look like another player's unless the player's own id is 111.
    /// </summary>
    private void SpawnTestMessage(string text) =>
        SpawnMessage(
            "111",
            new()
            {
                userNickName = "Funny",
                message = text + Dice.Shared.Next(30),
                vipLevel = 4,
            }
        );
}
