/*
 * Counts the sent messages and disables the send button during a ban. The count and both timers
 * are static and shared by successive windows, while the handlers that update the button and the
 * label are attached only while the component is enabled.
 */
namespace Grimwall;

/// <summary>Locks the chat for a while after five messages in quick succession. The lock outlives the window.</summary>
public sealed class ChatSpamFilter : Component
{
    public const int MAX_MESSAGE_COUNT = 5;
    public const float CHECK_SPAM_TIME = 15;
    public const float CHAT_BAN_TIME = 20;
    private const float WARNING_TIME = 3;

    private static readonly CoroutineTimer _spamTimer = new(() => _messageCount = 0, null);
    private static readonly CoroutineTimer _banTimer = new();
    private static int _messageCount;

    [FromTemplate]
    private Button _send;

    [FromTemplate]
    private Label _timerLabel;

    public bool IsChatBanned => _banTimer.IsWorking;

    protected override void OnWake() => _timerLabel.Text = "";

    protected override void OnStart() => ShowBan(IsChatBanned);

    protected override void OnEnable()
    {
        WindowChat.OnNewMessageSended += CountMessage;
        _banTimer.OnUpdate += ShowSecondsLeft;
        _banTimer.OnComplete += EndBan;
    }

    protected override void OnDisable()
    {
        WindowChat.OnNewMessageSended -= CountMessage;
        _banTimer.OnUpdate -= ShowSecondsLeft;
        _banTimer.OnComplete -= EndBan;
    }

    private void CountMessage()
    {
        // The 15 seconds run from the first message and later ones don't extend them. Sent at 0,
        // 3, 6, 9 and 12 seconds, the fifth message brings the ban; at 16 it would be the first of
        // a new count.
        _spamTimer.StartIfInactive(CHECK_SPAM_TIME);
        if (++_messageCount < MAX_MESSAGE_COUNT)
            return;
        PropManager.SendGlobalMessage(Texts.Get("chat_warning_spam"), WARNING_TIME);
        _spamTimer.ForceComplete();
        ShowBan(true);
        _banTimer.Start(CHAT_BAN_TIME);
    }

    /// <summary>
    /// The cast drops the fraction: 19.7 is shown as 19, and the last second as 0.
    /// </summary>
    private void ShowSecondsLeft(float seconds) => _timerLabel.Text = ((int)seconds).ToString();

    private void EndBan() => ShowBan(false);

    private void ShowBan(bool isBanned)
    {
        _send.Interactable = !isBanned;
        _timerLabel.Node.Active = isBanned;
    }
}
