/*
 * Follows the chat controller and shows its newest message as one shortened line. On start it
 * subscribes to the controller's events and shows the last stored message at once, since the event
 * for that one has already passed. When the history is dropped, an invitation takes the line's
 * place until the next message.
 */
namespace Grimwall;

/// <summary>The lobby's line with the newest chat message, which also opens the chat.</summary>
public sealed class ChatMessageNotification : Component
{
    private const float POP_IN_TIME = 0.2f;
    private const int LONGEST_LINE = 44;

    [FromTemplate]
    private Label _text;

    [FromTemplate]
    private Node _textTransform;
    private Tweening? _tweening;

    protected override void OnStart()
    {
        if (ChatController.Instance is not { } chat)
            return;
        chat.OnGotMessage += Show;
        chat.OnHistoryCleared += ShowInvitation;
        if (chat.SavedMessages is [.., var newest])
            Show(newest.Sender, newest.Data);
    }

    protected override void OnDestroy()
    {
        ChatController.Instance?.OnGotMessage -= Show;
        ChatController.Instance?.OnHistoryCleared -= ShowInvitation;
    }

    private void ShowInvitation() => _text.Key = "chat_invitation";

    private void Show(string sender, MessageData data)
    {
        // Nickname and message share 44 characters: a formatted nickname of 12 leaves 32, so a
        // message of 40 is cut to 32 plus the ellipsis. A nickname over 44 would make the range
        // end negative, which throws, hence the floor of 0.
        int room = Math.Max(0, LONGEST_LINE - data.GetFormattedNickname().Length);
        string message = data.message.Length > room ? data.message[..room] + "…" : data.message;
        _text.Text = $"<color=#aaaaaa>{Texts.Plain(data.userNickName)}: <color=#ffffff>{Texts.Plain(message)}";
        // Two pop-ins running at once would both write the X scale.
        _tweening?.StopTweening();
        _tweening = this.TweenFloat(
            0,
            POP_IN_TIME,
            0,
            1,
            smooth: true,
            width => _textTransform.LocalScale = _textTransform.LocalScale with { X = width }
        );
    }

    /// <summary>The key also reaches a lobby that lies under other windows, where it must do nothing.</summary>
    public void OpenChat()
    {
        if (WindowsController.IsActiveLobbyWindow && !WindowsController.IsChanging && !LoadingMenu.IsActive)
            WindowsController.Show(WindowType.Chat);
    }
}
