using GameItems;

namespace Grimwall;

/// <summary>
/// The one way to show adverts and the offerwall. Every showing ends in exactly one of the caller's two callbacks.
/// </summary>
public sealed class AdvertisingViewer : Component
{
    public const short WATCH_REWARD_VIDEO_ID = 3;
    private const float LONGEST_LOADING = 4;

    private static AdvertisingViewer? _instance;

    private readonly List<AdAdapter> _adapters = [];
    private AdsEvent _adEvent;
    private AdsRule? _rule;

    /// <summary>Runs while the loading overlay is up for an advert, and takes it down in the end.</summary>
    private Routine? _loadingTimer;

    /// <summary>
    /// Raised when a rewarded advert starts and ends, so that 3D views can hide while it covers the screen.
    /// </summary>
    public static event Action OnRewardedAdStart = delegate { };
    public static event Action OnRewardedAdEnd = delegate { };

    /// <summary>Raised when the server has paid for an advert, with the time from which it allows the next.</summary>
    public static event Action<AdsEvent, DateTime> onServerAcceptReward = delegate { };

    /// <summary>A scene that was opened without start-up gets a viewer that has no adverts.</summary>
    public static AdvertisingViewer Instance => _instance.Alive() ?? new Node("Adverts").Add<AdvertisingViewer>();

    /// <summary>Whether adverts may be chosen to the player's taste.</summary>
    public static bool AdsConsent { get; private set; }

    protected override void OnWake() => _instance = this;

    protected override void OnPause(bool paused) => _adapters.ForEach(adapter => adapter.OnApplicationPause(paused));

    public void Init()
    {
        AdsConsent = UserData.PlayerProfile.AdsConsent;
        if (_adapters.Count > 0)
            return;
        _adapters.Add(DeviceLanguage.Current == EngineLanguages.Russian ? new EngineAdAdapter() : new AdMobAdapter());
        _adapters.Add(new TapjoyAdapter());
        _adapters.ForEach(adapter => adapter.Init());
    }

    public bool AdTypeAvailable(AdType adType) => TryGetAdapter(adType) is not null;

    private AdAdapter? TryGetAdapter(AdType adType) => _adapters.Find(adapter => adapter.IsSupportAndReady(adType));

    /// <summary>The choice is kept until the server has it.</summary>
    public void SetConsent(bool state)
    {
        ApplyConsent(state);
        CacheChanges.AdsConsent.Save(state);
        CacheChanges.AdsConsent.Load();
    }

    internal void ApplyConsent(bool state)
    {
        UserData.PlayerProfile.AdsConsent = state;
        AdsConsent = state;
        _adapters.ForEach(adapter => adapter.SetConsent(state));
    }

    // ---- under the server's rules

    public void Show(AdType adType, AdsEvent adEvent, AdsCallPlace adsCallPlace) =>
        Show(adType, adEvent, null, null, adsCallPlace);

    /// <summary>Shows an advert if the server allows one for this event now. The server pays for a rewarded one.</summary>
    public void Show(AdType adType, AdsEvent adEvent, Action? onSuccess, Action? onClose, AdsCallPlace adsCallPlace)
    {
        _adEvent = adEvent;
        if (Offline.Settings.IsOffline || !DB.AdsRules.TryGetRule(adEvent, out _rule))
        {
            onClose?.Invoke();
            return;
        }
        if (adType == AdType.Rewarded)
            onSuccess += RewardVideoValidated;
        ShowIfAllowed(_rule).Forget();

        async Task ShowIfAllowed(AdsRule rule)
        {
            IResponseHandler<DateTime> nextTime = AdsApi
                .GetNextTime(rule.Id)
                .Catch(failure => ZQDebug.LogError($"AdvertisingViewer Catch erorr: {failure}", LogContext.Ads));
            if (await LoadingMenu.WaitFor(nextTime) && nextTime.Result <= ServerDateTime.UTCTime)
                ShowWithoutRules(adType, onSuccess, onClose, adsCallPlace);
            else
                onClose?.Invoke();
        }
    }

    /// <summary>Claims the reward of the advert that was just watched under the server's rules.</summary>
    public void RewardVideoValidated()
    {
        ZQDebug.Log("Ad Rewarded Show Success...", LogContext.Ads);
        AdsEvent adEvent = _adEvent;
        AdsApi.WatchAd(_rule!.Id).TellIfLate().Subscribe(reply => OnRewardPaid(adEvent, reply));
    }

    private static void OnRewardPaid(AdsEvent adEvent, WatchAdResponse reply)
    {
        ServerActions.UpdateProfile(reply.ChangesProfile);
        List<GameItem> rewards = reply.ChangesProfile.GetGameItems();
        // a late reply may find the player in a battle
        if (rewards.Count > 0 && LoadingMenu.IsMenuScene)
            WindowsController.Show(WindowType.Reward, new WindowRewardParameters(rewards));
        ZQDebug.Log("Getting reward for ad", LogContext.Ads);
        AchievementsManager.AdWasWatched();
        AnalyticsManager.LogEvent("PlayerAdvOpen");
        QuestsApi.CompleteSimpleQuest(WATCH_REWARD_VIDEO_ID).Subscribe(ServerActions.UpdateProfile);
        onServerAcceptReward(adEvent, reply.NextWatchTime);
    }

    // ---- at once

    /// <summary>Shows an advert without asking the server. A player who has bought something sees no interstitials.</summary>
    public void ShowWithoutRules(AdType adType, Action? onSuccess, Action? onClose, AdsCallPlace adsCallPlace)
    {
        if (adType == AdType.Skippable && UserData.Purchases.Count > 0)
        {
            onSuccess?.Invoke();
            return;
        }
        if (TryGetAdapter(adType) is not { } adapter)
        {
            ZQDebug.Log("РЕКЛАМА: Не найден адаптер для рекламы " + adType, LogContext.Ads);
            onClose?.Invoke();
            return;
        }
        ShowLoading();
        ZQDebug.Log($"ShowingAds start... Event {_adEvent} type {adType}", LogContext.Ads);
        // the overlay goes first, as a callback may put up one of its own
        onSuccess = HideLoading + onSuccess;
        onClose = HideLoading + onClose;
        if (adType == AdType.Skippable)
        {
            AnalyticsManager.LogEvent("AdvOpen");
            AnalyticsManager.EventOpenInterstialAD(adsCallPlace);
            adapter.ShowSkipped(onSuccess, onClose, adsCallPlace);
        }
        else if (adType == AdType.Rewarded)
        {
            OnRewardedAdStart();
            adapter.ShowRewarded(onSuccess + RaiseRewardedAdEnd, onClose + RaiseRewardedAdEnd, adsCallPlace);
        }
    }

    private static void RaiseRewardedAdEnd() => OnRewardedAdEnd();

    private void ShowLoading()
    {
        LoadingMenu.Show();
        CoroutineContainer.Stop(_loadingTimer);
        _loadingTimer = CoroutineContainer.DelayRealtimeAction(LONGEST_LOADING, HideLoading);
    }

    private void HideLoading()
    {
        if (_loadingTimer is null)
            return;
        CoroutineContainer.Stop(_loadingTimer);
        _loadingTimer = null;
        LoadingMenu.Hide();
    }

    public void ShowOfferwall()
    {
        if (TryGetAdapter(AdType.Offerwall) is not { } adapter)
            return;
        AnalyticsManager.OfferwallClick();
        adapter.ShowOfferwall();
    }
}
