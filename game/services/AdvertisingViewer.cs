namespace Grimwall;

/// <summary>Not built yet: showing adverts. Only the player's consent is stored.</summary>
public sealed class AdvertisingViewer : Singleton<AdvertisingViewer>
{
    /// <summary>
    /// Raised when a rewarded advert starts and ends, so that 3D views can hide while it covers the screen.
    /// </summary>
    public static event Action OnRewardedAdStart = delegate { };
    public static event Action OnRewardedAdEnd = delegate { };
    public bool Consent { get; private set; }

    public void Init() => Consent = UserData.PlayerProfile.AdsConsent;

    public bool AdTypeAvailable(AdType type) => false;

    public void ShowWithoutRules(AdType type, Action? onSuccess, Action? onClose, AdsCallPlace place) =>
        onClose?.Invoke();

    public void SetConsent(bool consent)
    {
        Consent = consent;
        if (Offline.Settings.IsOffline)
            return;
        AdsApi
            .ChangeAdsConsent(consent)
            .Subscribe(error =>
            {
                if (error == ErrorCode.NotError)
                    UserData.PlayerProfile.AdsConsent = consent;
            });
    }
}
