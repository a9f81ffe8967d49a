namespace Grimwall;

/// Shows adverts. There are none yet; the player's consent is kept.
public sealed class AdvertisingViewer : Singleton<AdvertisingViewer>
{
    /// A rewarded one covers the screen; what is shown in three dimensions hides meanwhile.
    public static event Action OnRewardedAdStart = delegate { }, OnRewardedAdEnd = delegate { };
    public bool Consent { get; private set; }

    public void Init() => Consent = UserData.PlayerProfile.AdsConsent;
    public void SetConsent(bool consent)
    {
        Consent = consent;
        if (Offline.Settings.IsOffline) return;
        AdsApi.ChangeAdsConsent(consent).Subscribe(error => { if (error == ErrorCode.NotError) UserData.PlayerProfile.AdsConsent = consent; });
    }
}
