namespace Grimwall;

/// <summary>The one banner for short messages. Slides in from above, stays, slides back; outlives scenes.</summary>
public sealed class GlobalMessage : Component
{
    /// <summary>Seconds in which a short message is read.</summary>
    public const float DEFAULT_TIME = 4;

    [FromTemplate]
    private Rect _frame;

    [FromTemplate]
    private Label _message;

    [FromTemplate]
    private float _moveTime = 0.3f;

    [FromTemplate]
    private float _hideYPos = 200;

    [FromTemplate]
    private float _showYPos = 0;

    /// <summary>Offline, the notice with the way back to the server stays free above the banner.</summary>
    [FromTemplate]
    private float _offlineYPos = -50;

    /// <summary>The banner; null until it has been created, so early callers must check.</summary>
    public static GlobalMessage? instance;

    public Vector2 HidePosition => new(_frame.X, _hideYPos);
    public Vector2 ShowPosition => new(_frame.X, Offline.Settings.IsOffline ? _offlineYPos : _showYPos);

    protected override void OnWake()
    {
        Node.Root.Persistent = true;
        instance = this;
    }

    protected override void OnStart()
    {
        if (_message.Text == "")
            _frame.AnchoredPosition = HidePosition;
    }

    public void ShowMessage(string text, float time = DEFAULT_TIME) => Show(text, time, "Notice");

    /// <summary>Shows a message with the error sound, for an action that was refused.</summary>
    public void ShowRefusal(string text, float time = DEFAULT_TIME) => Show(text, time, "Error");

    private void Show(string text, float time, string sound)
    {
        UiSystem.PlaySound(sound);
        StopAllRoutines();
        _message.Text = text;
        _frame.MoveTo(ShowPosition, _moveTime, realTime: true).Then(() => StartRoutine(HideAfter(time)));
    }

    private IEnumerator HideAfter(float time)
    {
        yield return Yielders.WaitForSecondsRealtime(time);
        _frame.MoveTo(HidePosition, _moveTime, Ease.In, realTime: true);
    }

    public void Test() => ShowMessage("test", 3);
}
