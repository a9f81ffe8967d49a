/*
 * Play opens the overlay, fills it from the subject and draws the first countdown. From then on
 * each frame adds real time to the played seconds, which drive the progress bar, the countdown and
 * the lock on the close button. The advert ends by itself after its full length or earlier through
 * BackBehaviour, and both ways meet in End, which reports the result to the caller.
 */
namespace Grimwall;

/// <summary>Plays an advert over the whole screen: a moving card of a weapon or a character.</summary>
public sealed class AdvertPlayer : Overlay
{
    public const float LENGTH = 8;

    /// <summary>The seconds for which an interstitial can't be closed.</summary>
    public const float LOCKED = 2;

    private const float ENTRANCE = 0.6f;
    private const float EXIT = 0.25f;
    private const float SLIDE = 260;
    private const float BETWEEN_LINES = 0.35f;

    [FromTemplate]
    private Image _picture;

    /// <summary>A character's portrait ends at the chest, so it stands on a plinth like a bust.</summary>
    [FromTemplate]
    private Node _plinth;

    [FromTemplate]
    private List<Graphic> _accented = [];

    [FromTemplate]
    private Label _kind;

    [FromTemplate]
    private Label _title;

    [FromTemplate]
    private Label _description;

    [FromTemplate]
    private Label _unlock;

    [FromTemplate]
    private Label _countdown;

    [FromTemplate]
    private Slider _progress;

    [FromTemplate]
    private Button _close;
    private AdType _type;
    private Action<bool> _onEnd;
    private float _played;
    /// <summary>
    /// No countdown can be -1, so the first ShowTime always writes the text.
    /// </summary>
    private int _secondsShown = -1;

    /// <summary>Calls back when the advert is gone, with whether it ran to its end.</summary>
    public static void Play(AdType type, AdvertSubject subject, Action<bool> onEnd)
    {
        AdvertPlayer player = Open<AdvertPlayer>("Advert");
        player._type = type;
        player._onEnd = onEnd;
        player.Present(subject);
        player.ShowTime();
    }

    private void Present(AdvertSubject subject)
    {
        _picture.Sprite = subject.Item.GetTexture();
        _plinth.Active = subject.Item is GameItems.Character;
        _kind.Text = subject.Kind;
        _title.Text = subject.Item.GetLocalizedTitle();
        _description.Text = subject.Description;
        _unlock.Text =
            subject.UnlockLevel > GameParams.Level.Value
                ? Texts.Format("lvl_required_label", subject.UnlockLevel)
                : Texts.Get("advert_available");
        // Takes over the subject's colour but keeps the transparency that each graphic has in the
        // template.
        foreach (Graphic graphic in _accented)
            graphic.Color = subject.Accent with { A = graphic.Alpha };

        // The resting place must be read before the shift, as the picture then slides back to it
        // from 260 units to the left.
        Vector2 place = _picture.AnchoredPosition;
        _picture.X -= SLIDE;
        _picture.MoveTo(place, ENTRANCE, realTime: true);
        _picture.Node.ScaleTo(1.12f, LENGTH, Ease.Linear, realTime: true);
        float delay = 0;
        // The delay grows before each use, so the lines start to appear after 0.35, 0.7, 1.05 and
        // 1.4 seconds.
        foreach (Label line in (Label[])[_kind, _title, _description, _unlock])
        {
            line.Alpha = 0;
            line.FadeTo(1, ENTRANCE, delay: delay += BETWEEN_LINES);
        }
    }

    protected override void OnFrame()
    {
        _played += Clock.RealDelta;
        ShowTime();
        if (_played >= LENGTH)
            End(toItsEnd: true);
    }

    private void ShowTime()
    {
        bool isRewarded = _type == AdType.Rewarded;
        _progress.Value = _played / LENGTH;
        // A rewarded advert can be closed from the start, at the price of the reward; an
        // interstitial only after 2 seconds.
        _close.Interactable = isRewarded || _played >= LOCKED;
        // Rounds up, so an interstitial at 1.2 seconds has 0.8 left and shows 1. From 2 seconds on
        // the result is 0 and the text is empty.
        int seconds = Math.Max(0, (int)MathF.Ceiling((isRewarded ? LENGTH : LOCKED) - _played));
        if (seconds == _secondsShown)
            return;
        _secondsShown = seconds;
        _countdown.Text =
            seconds == 0 ? "" : Texts.Format(isRewarded ? "advert_reward_in" : "advert_close_in", seconds);
    }

    public override void BackBehaviour()
    {
        // Going back obeys the same lock as the close button.
        if (_close.Interactable)
            End(toItsEnd: false);
    }

    private void End(bool toItsEnd)
    {
        // An overlay that isn't open any more reports nothing, which keeps a later call from
        // reaching the caller.
        if (!IsOpen)
            return;
        ReleaseInput();
        Group group = Get<Group>()!;
        group.Blocks = false;
        group.FadeTo(0, EXIT, Ease.In).Then(Node.Destroy); // the lobby mustn't flash up before its reward
        // Runs as the fade begins, not after it, so the caller's next screen can already be there
        // underneath.
        _onEnd(toItsEnd);
    }
}
