namespace Grimwall;

/// <summary>Loads an advert when it is asked for and shows it as soon as it is there.</summary>
public sealed class EngineAdAdapter : AdAdapter
{
    public const string GameId = "1000001";
    public const bool IS_TEST_MODE = false;

    private bool _isInited;

    public override string Name => "Adverts on demand";

    public override bool IsSupportAndReady(AdType adType) => _isInited && adType != AdType.Offerwall;

    public override void Init()
    {
        _isInited = true;
        ZQDebug.Log($"{Name} initialization complete. Game {GameId}, test mode {IS_TEST_MODE}", LogContext.Ads);
    }

    public override void ShowRewarded(Action onSuccess, Action onClose, AdsCallPlace adsCallPlace) =>
        RewardedAds.Instance.Show(onSuccess, onClose);

    public override void ShowSkipped(Action onSuccess, Action onFail, AdsCallPlace adsCallPlace) =>
        InterstitialAd.Instance.Show(onSuccess, onFail);
}

/// <summary>Base of a placement whose advert is loaded for each showing.</summary>
public abstract class OnDemandPlacement(AdType type, string _adUnitId)
{
    private bool _isShowing;

    public void Show(Action onSuccess, Action onClose)
    {
        if (_isShowing)
        {
            onClose();
            return;
        }
        _isShowing = true;
        bool isSuccess = type == AdType.Skippable;
        var advert = new Advert(type);
        advert.Loaded += () =>
        {
            ZQDebug.Log("Showing Ad: " + _adUnitId, LogContext.Ads);
            advert.Show();
        };
        advert.RewardEarned += () => isSuccess = true;
        advert.Closed += () => End(isSuccess ? onSuccess : onClose);
        advert.FailedToLoad += Fail;
        advert.FailedToShow += Fail;
        ZQDebug.Log("Loading Ad: " + _adUnitId, LogContext.Ads);
        advert.Load();

        void Fail(string message)
        {
            End(onClose);
            ZQDebug.LogError($"{_adUnitId}: {message}", LogContext.Ads);
        }
    }

    private void End(Action outcome)
    {
        _isShowing = false;
        outcome();
    }
}

public sealed class RewardedAds() : OnDemandPlacement(AdType.Rewarded, "GWL_Engine_Reward")
{
    public static RewardedAds Instance => field ??= new();
}

public sealed class InterstitialAd() : OnDemandPlacement(AdType.Skippable, "GWL_Engine_Inter")
{
    public static InterstitialAd Instance => field ??= new();
}
