/*
 * Show creates an advert, wires its events and loads it; loading leads straight to showing, and
 * each ending goes through End to one of the two callbacks. The two subclasses only fix the kind
 * and the unit, each as one shared instance.
 */
namespace Grimwall;

/// <summary>Base of a placement whose advert is loaded for each showing.</summary>
public abstract class OnDemandPlacement(AdType type, string _adUnitId)
{
    /// <summary>
    /// Covers loading as well as playing; a request in that time is closed at once.
    /// </summary>
    private bool _isShowing;

    public void Show(Action onSuccess, Action onClose)
    {
        if (_isShowing)
        {
            onClose();
            return;
        }
        _isShowing = true;
        // An interstitial succeeds just by closing, a rewarded advert only once RewardEarned has
        // come.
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
        // Cleared before the callback, so that the callback can start another showing.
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
