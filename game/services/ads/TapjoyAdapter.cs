/*
 * Serves the offerwall kind of advert: a show request fetches the tasks while the loading menu
 * waits, then opens a panel with them, and dismissing that panel sends a global message.
 */
namespace Grimwall;

/// <summary>Opens the offerwall.</summary>
public sealed class TapjoyAdapter : AdAdapter
{
    public const string PLACEMENT_OFFERWALL = "Energy_offerwall";
    private const float MESSAGE_TIME = 3;

    public override string Name => "Offerwall";

    /// <summary>The offerwall is part of the services, and is connected whenever they are.</summary>
    public override bool IsSupportAndReady(AdType adType) =>
        adType == AdType.Offerwall && Connection.IsExist && !Offline.Settings.IsOffline;

    public override void Init() => SetConsentOnInit();

    public override void ShowOfferwall() => RequestContent().Forget();

    private static async Task RequestContent()
    {
        IResponseHandler<OfferwallTask[]> request = OfferwallApi.GetTasks();
        // A failed request opens no panel here and is only logged, so the dismissal message isn't
        // sent either.
        if (await LoadingMenu.WaitFor(request))
            OfferwallPanel.Show(request.Result, OnContentDismissed);
        else
            ZQDebug.Log($"{PLACEMENT_OFFERWALL}: no content, {request.Error}", LogContext.Ads);
    }

    private static void OnContentDismissed() => PropManager.SendGlobalMessage(Texts.Get("1270"), MESSAGE_TIME);
}
