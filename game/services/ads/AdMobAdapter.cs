/*
 * Runs two independent cycles, one for each kind of advert: create and load, wait, show, end, then
 * create the next. Init starts both, and the preloaded flags tell whether a showing can begin. A
 * showing stores its caller's callbacks in fields, and the advert's events later pick one of them
 * as the outcome. A failed load starts its cycle again after a delay without calling anyone back.
 */
namespace Grimwall;

/// <summary>Keeps one rewarded advert and one interstitial loaded, and replaces each after its use.</summary>
public sealed class AdMobAdapter : AdAdapter
{
    public const string REWARDED_ID = "grimwall/1";
    public const string SKIPPED_ID = "grimwall/2";

    public static readonly string analyticFlgRewardedAdId = REWARDED_ID;
    public static readonly string analyticFlgInterstitialAdId = SKIPPED_ID;
    public static string analyticFlgAdapterRewardedAdName = "";
    public static string analyticFlgAdapterInterstitialAdName = "";

    /// <summary>
    /// Stays false until Init has run, so that no advert is offered before then.
    /// </summary>
    private bool _ready;
    private Advert? _rewarded;
    private Advert? _skipped;
    /// <summary>
    /// True only from the moment the advert has loaded until its showing begins, so one advert
    /// can't be shown twice.
    /// </summary>
    private bool _rewardedPreloaded;
    private bool _skippedPreloaded;
    private AdsCallPlace _callPlaceRewarded;
    private AdsCallPlace _callPlaceSkipped;

    // the callbacks of the showing under way; null between showings
    private Action? _onRewardedSuccess;
    private Action? _onRewardedClose;
    private Action? _onSkippedSuccess;
    private Action? _onSkippedFail;

    public override string Name => "Preloaded adverts";

    public override bool IsSupportAndReady(AdType adType) =>
        _ready
        && adType switch
        {
            AdType.Rewarded => _rewardedPreloaded,
            AdType.Skippable => _skippedPreloaded,
            _ => false,
        };

    public override void Init()
    {
        ZQDebug.Log(Name + " initialization...", LogContext.Ads);
        // No advert exists yet at this point, so this call changes none; each new one reads the
        // stored consent when it is constructed.
        SetConsentOnInit();
        ZQDebug.Log(Name + " initialization complete", LogContext.Ads);
        _ready = true;
        CreateRewarded();
        CreateSkipped();
    }

    /// <summary>Adverts that are loaded already follow the new consent too.</summary>
    public override void SetConsent(bool state)
    {
        _rewarded?.IsPersonalised = state;
        _skipped?.IsPersonalised = state;
    }

    // ---- rewarded

    private void CreateRewarded()
    {
        // Belongs to this one advert through the closures below, so a reward earned earlier can't
        // count for the next advert.
        bool isEarned = false;
        _rewardedPreloaded = false;
        _rewarded = new(AdType.Rewarded);
        _rewarded.Loaded += () =>
        {
            _rewardedPreloaded = true;
            Events.AdPreloaded(AdType.Rewarded);
        };
        _rewarded.FailedToLoad += message =>
        {
            ZQDebug.LogError("REWARDED AD load failed " + message, LogContext.Ads);
            // Waits 5 seconds of real time, then builds a whole new advert with fresh handlers
            // instead of reloading this one.
            CoroutineContainer.DelayRealtimeAction(RETRY_DELAY, CreateRewarded);
        };
        _rewarded.FailedToShow += message =>
        {
            ZQDebug.LogError("REWARDED AD show failed: " + message, LogContext.Ads);
            // The field is read here, before EndRewarded clears it, so the callback survives as
            // the argument.
            EndRewarded(_onRewardedClose);
        };
        _rewarded.RewardEarned += () => isEarned = true;
        _rewarded.Closed += () =>
        {
            AnalyticsManager.EventRewardAD(_callPlaceRewarded, isEarned ? "Finish" : "Skip");
            AnalyticsManager.EventOpenRewardAD(_callPlaceRewarded);
            // RewardEarned is raised before Closed, so the flag is final here. An advert closed
            // early leads to the close callback.
            EndRewarded(isEarned ? _onRewardedSuccess : _onRewardedClose);
        };
        analyticFlgAdapterRewardedAdName = Advert.NetworkName;
        _rewarded.Paid += AnalyticsManager.HandleAdPaidEventRewardedAd;
        _rewarded.Load();
    }

    public override void ShowRewarded(Action onSuccess, Action onClose, AdsCallPlace adsCallPlace)
    {
        if (!_rewardedPreloaded)
        {
            onClose();
            return;
        }
        // Cleared before showing, so a second request during the showing is turned away above and
        // can't overwrite the callbacks of the first.
        _rewardedPreloaded = false;
        _callPlaceRewarded = adsCallPlace;
        _onRewardedSuccess = onSuccess;
        _onRewardedClose = onClose;
        _rewarded!.Show();
    }

    /// <summary>
    /// The outcome runs last, when the old callbacks are gone and the next advert is on its way. If
    /// it ran first and began another showing, the lines here would wipe out that showing's
    /// callbacks.
    /// </summary>
    private void EndRewarded(Action? outcome)
    {
        _onRewardedSuccess = null;
        _onRewardedClose = null;
        CreateRewarded();
        outcome?.Invoke();
    }

    // ---- interstitial

    private void CreateSkipped()
    {
        _skippedPreloaded = false;
        _skipped = new(AdType.Skippable);
        _skipped.Loaded += () =>
        {
            _skippedPreloaded = true;
            Events.AdPreloaded(AdType.Skippable);
        };
        _skipped.FailedToLoad += message =>
        {
            ZQDebug.LogError("SKIPPED AD load failed: " + message, LogContext.Ads);
            CoroutineContainer.DelayRealtimeAction(RETRY_DELAY, CreateSkipped);
        };
        _skipped.FailedToShow += message =>
        {
            ZQDebug.LogError($"SKIPPED AD show failed: {message} ({_callPlaceSkipped})", LogContext.Ads);
            EndSkipped(_onSkippedFail);
        };
        // There is no reward to earn here, so closing the advert counts as success whether or not
        // it ran to its end.
        _skipped.Closed += () => EndSkipped(_onSkippedSuccess);
        analyticFlgAdapterInterstitialAdName = Advert.NetworkName;
        _skipped.Paid += AnalyticsManager.HandleAdPaidEventInterstitialAd;
        _skipped.Load();
    }

    public override void ShowSkipped(Action onSuccess, Action onFail, AdsCallPlace adsCallPlace)
    {
        if (!_skippedPreloaded)
        {
            onFail();
            return;
        }
        // As with rewarded adverts, this must come before Show to keep a second request from
        // replacing the callbacks.
        _skippedPreloaded = false;
        _callPlaceSkipped = adsCallPlace;
        _onSkippedSuccess = onSuccess;
        _onSkippedFail = onFail;
        _skipped!.Show();
    }

    /// <summary>
    /// Keeps the same order as EndRewarded, for the same reason.
    /// </summary>
    private void EndSkipped(Action? outcome)
    {
        _onSkippedSuccess = null;
        _onSkippedFail = null;
        CreateSkipped();
        outcome?.Invoke();
    }
}
