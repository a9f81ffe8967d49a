namespace Grimwall;

/// <summary>Base of an adapter to one advert network. What a network doesn't offer does nothing.</summary>
public abstract class AdAdapter
{
    /// <summary>The seconds before a failed load or connection is tried again.</summary>
    protected const float RETRY_DELAY = 5;

    public abstract string Name { get; }

    public abstract bool IsSupportAndReady(AdType adType);

    public abstract void Init();

    public virtual void ShowRewarded(Action onSuccess, Action onClose, AdsCallPlace adsCallPlace) { }

    public virtual void ShowSkipped(Action onSuccess, Action onFail, AdsCallPlace adsCallPlace) { }

    public virtual void ShowOfferwall() { }

    public virtual void OnApplicationPause(bool pauseStatus) { }

    public virtual void SetConsent(bool state) { }

    protected void SetConsentOnInit() => SetConsent(AdvertisingViewer.AdsConsent);
}
