/*
 * Takes one advert's button through waiting, unavailable and available. UpdateStatus is the hub to
 * which waking, enabling, focus, a preloaded advert and an accepted reward lead. It locks the
 * button and asks the server for the next allowed time; OnNextTime then starts a countdown, whose
 * end unlocks the button. SetState cancels the running countdown and the open question, so it must
 * come before a new one is begun. A static set tells other code which adverts are ready.
 */
using GameItems;

namespace Grimwall;

/// <summary>The lobby's button for one rewarded advert. It counts down to the time from which the server allows it.</summary>
public sealed class AdsButton : Component
{
    private enum State
    {
        WaitStatus = 0,
        Available = 1,
        Unavailable = 2,
    }

    private const float RETRY_TIME = 5;
    private const float DIMMED = 0.5f;
    /// <summary>
    /// Shared by the buttons: SetState adds or removes this button's event, and OnDestroy takes it
    /// out.
    /// </summary>
    private static readonly HashSet<AdsEvent> _availableEvents = [];

    [FromTemplate]
    private Label _timeout;

    [FromTemplate]
    private Image _icon;

    [FromTemplate]
    private Label _reward;

    [FromTemplate]
    private AdsEvent _adsEvent;

    [FromTemplate]
    private Button _button;
    /// <summary>
    /// Set by the first answer. Until then OnEnable asks nothing, as OnWake has already sent the
    /// first request.
    /// </summary>
    private bool _initialized;

    /// <summary>Only the answer to the newest question counts.</summary>
    private IResponseHandler<DateTime>? _question;

    public static bool SoftAvailable => _availableEvents.Contains(AdsEvent.SimpleSoft);
    public static bool HardAvailable => _availableEvents.Contains(AdsEvent.SimpleHard);

    protected override void OnWake()
    {
        Events.OnAdPreloaded += OnAdPreloaded;
        AdvertisingViewer.onServerAcceptReward += OnRewardAccepted;
        UpdateStatus();
    }

    protected override void OnEnable()
    {
        if (_initialized)
            UpdateStatus();
    }

    protected override void OnDestroy()
    {
        Events.OnAdPreloaded = (Events.OnAdPreloaded - OnAdPreloaded)!;
        AdvertisingViewer.onServerAcceptReward -= OnRewardAccepted;
        _availableEvents.Remove(_adsEvent);
    }

    protected override void OnFocus(bool focused)
    {
        // An available button is left alone, so returning to the game doesn't lock it again.
        if (focused && !_button.Interactable)
            UpdateStatus();
    }

    private void OnAdPreloaded(AdType type)
    {
        if (type == AdType.Rewarded)
            UpdateStatus();
    }

    private void OnRewardAccepted(AdsEvent adsEvent, DateTime nextTime)
    {
        if (adsEvent == _adsEvent)
            UpdateStatus();
    }

    public void OnItemClick()
    {
        SetState(State.WaitStatus);
        AdvertisingViewer.Instance.Show(AdType.Rewarded, _adsEvent, null, UpdateStatus, AdsCallPlace.MAIN_MENU);
    }

    private void UpdateStatus()
    {
        if (!this.IsAlive())
            return;
        // Locks the button first, so each early return below leaves it waiting and dimmed.
        SetState(State.WaitStatus);
        if (!DB.AdsRules.TryGetRule(_adsEvent, out AdsRule? rule))
            return;
        // Only the first item counts: a reward of 50 and then others reads "+50". An empty list
        // leaves the label as it was.
        if (DB.RewardItems[rule.RewardId].ToGameItems() is [var reward, ..])
            _reward.Text = $"+{reward.Count}";
        if (!QuestsApiHandler.IsOnline || !AdvertisingViewer.Instance.AdTypeAvailable(AdType.Rewarded))
            return;
        ZQDebug.Log($"Getting next time {_adsEvent}...", LogContext.Ads);
        IResponseHandler<DateTime> question = AdsApi.GetNextTime(rule.Id);
        _question = question;
        question.Subscribe(nextTime =>
        {
            if (this.IsAlive() && _question == question)
                OnNextTime(nextTime);
        });
    }

    public void OnNextTime(DateTime nextTime)
    {
        ZQDebug.Log($"Next time {_adsEvent} received {nextTime}", LogContext.Ads);
        _initialized = true;
        // A hidden button starts no countdown; as _initialized is now set, the next OnEnable asks
        // again.
        if (!Node.ActiveInScene)
            return;
        // MinValue counts as a failed answer: the button stays locked and asks again after 5
        // seconds.
        if (nextTime == DateTime.MinValue)
        {
            ZQDebug.Log("Got wrong time! Retry...", LogContext.Ads);
            CoroutineContainer.DelayRealtimeAction(RETRY_TIME, UpdateStatus, this);
            return;
        }
        // Must precede StartRoutine, because SetState stops all routines and would end the new
        // countdown.
        SetState(State.Unavailable);
        StartRoutine(CountDown(nextTime));
    }

    private IEnumerator CountDown(DateTime nextTime)
    {
        yield return ServerDateTime.CountDown(nextTime, _timeout);
        // This also stops the routine that is running, which has nothing left to do.
        SetState(State.Available);
    }

    private void SetState(State state)
    {
        StopAllRoutines();
        _question = null;
        bool isAvailable = state == State.Available;
        _button.Interactable = isAvailable;
        _icon.Color = _icon.Color.WithAlpha(isAvailable ? 1 : DIMMED);
        if (isAvailable)
        {
            _timeout.Key = "advert_free";
            _availableEvents.Add(_adsEvent);
        }
        else
            _availableEvents.Remove(_adsEvent);
    }
}
