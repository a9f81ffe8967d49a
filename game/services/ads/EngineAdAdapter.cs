/*
 * Holds no adverts itself: after Init it hands each showing to the shared placement of that kind,
 * which loads and plays the advert.
 */
namespace Grimwall;

/// <summary>Loads an advert when it is asked for and shows it as soon as it is there.</summary>
public sealed class EngineAdAdapter : AdAdapter
{
    public const string GameId = "1000001";
    public const bool IS_TEST_MODE = false;

    private bool _isInited;

    public override string Name => "Adverts on demand";

    /// <summary>
    /// Promises only that a showing may be tried, as nothing is loaded yet; a failed load reaches
    /// the caller through the close callback.
    /// </summary>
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
