/*
 * Reports purchases made with real money, and adverts. A purchase is logged as a donation with the
 * store's price and currency, then again under its own event if the product is a currency pack.
 * Which of the first purchases it was depends on the server's list, so BuyIAP logs only when the
 * answer arrives. Paid impressions of both advert kinds meet in LogAdRevenue. Everything here goes
 * through LogEvent, so its gates apply.
 */
namespace Grimwall;

public static partial class AnalyticsManager
{
    private const int PACKS = 6;
    private const double MICROS = 1_000_000;

    private static readonly Dictionary<string, string> _goldStepsEvents = PackEvents("gold_pack_", "IAP_Gold_");
    private static readonly Dictionary<string, string> _cashStepsEvents = PackEvents("cash_pack_", "IAP_Cash_");
    private static readonly string[] _firstPurchaseEvents = ["FirstIAP", "SecondIAP", "ThirdIAP"];

    /// <summary>
    /// Numbers run from 1 to 6 on both sides, so "gold_pack_2" leads to "IAP_Gold_2".
    /// </summary>
    private static Dictionary<string, string> PackEvents(string product, string name) =>
        Enumerable.Range(1, PACKS).ToDictionary(number => product + number, number => name + number);

    /// <summary>The event of a currency pack; null for any other product.</summary>
    public static string? ChecStepsKey(string itemId) =>
        _goldStepsEvents.GetValueOrDefault(itemId) ?? _cashStepsEvents.GetValueOrDefault(itemId);

    public static void PurchaseRiyal(string purchaseName)
    {
        // The mark after Instance only silences the compiler, so the store must exist before a
        // purchase is reported.
        EnginePurchaser store = EnginePurchaser.Instance!;
        (string, object) currency = ("PurchaseCurrency", store.GetInAppRealCurrencyCode(purchaseName));
        (string, object) price = ("PurchasePrice", Text(store.GetInAppRealPrice(purchaseName)));
        LogEvent("Donation", PlayerLevel, currency, price, DayNumber, PlayingDay, ("ItemID", purchaseName));
        if (ChecStepsKey(purchaseName) is { } pack)
            LogEvent(pack, PlayerLevel, currency, price);
    }

    /// <summary>Logs the player's first three purchases, as the server counts them.</summary>
    public static void BuyIAP(string productName) =>
        PurchaseApi
            .GetPurchases()
            .Subscribe(purchases =>
            {
                // The list's length picks the name: two purchases give index 1, "SecondIAP". An
                // empty list gives index -1 and a fourth purchase index 3; both are out of range,
                // yield null and log nothing.
                if (_firstPurchaseEvents.ElementAtOrDefault(purchases.Length - 1) is { } name)
                    LogEvent(
                        name,
                        ("ItemID", productName),
                        DayNumber,
                        PlayingDay,
                        ("PlayerLVL", GameParams.Level.Value)
                    );
            });

    public static void BuyOffer(UserOffer offer) =>
        LogEvent(offer.GetOfferName(), PlayerLevel, DayNumber, PlayingDay, MatchNumber);

    // ---- adverts

    public static void AdWatch(string adViewCategoryType) => LogEvent("ad_view", "ad_type", adViewCategoryType);

    public static void OfferwallClick() => LogEvent("offerwall_click");

    public static void EventOpenInterstialAD(AdsCallPlace adType) =>
        LogEvent("OpenInterstialAD", "Placement", adType.ToString());

    public static void EventOpenRewardAD(AdsCallPlace adType) =>
        LogEvent("OpenRewardAD", "Placement", adType.ToString());

    public static void EventRewardAD(AdsCallPlace adType, string indicator) =>
        LogEvent("RewardAD", ("Placement", adType.ToString()), ("EndMode", indicator));

    /// <summary>
    /// The unit id and network are read from AdMobAdapter when the payment is reported, so they
    /// must still describe the advert that was paid for.
    /// </summary>
    public static void HandleAdPaidEventInterstitialAd(object? sender, AdRevenue args) =>
        LogAdRevenue(args, AdMobAdapter.analyticFlgInterstitialAdId, AdMobAdapter.analyticFlgAdapterInterstitialAdName);

    public static void HandleAdPaidEventRewardedAd(object? sender, AdRevenue args) =>
        LogAdRevenue(args, AdMobAdapter.analyticFlgRewardedAdId, AdMobAdapter.analyticFlgAdapterRewardedAdName);

    /// <summary>
    /// Dividing by a double keeps the fraction and makes AnalyticsLog store a real: 2,500,000
    /// micros become 2.5.
    /// </summary>
    private static void LogAdRevenue(AdRevenue revenue, string unitId, string network) =>
        LogEvent(
            "paid_ad_impression",
            (AnalyticsLog.ValueParameter, revenue.Micros / MICROS),
            (AnalyticsLog.CurrencyParameter, revenue.CurrencyCode),
            (AnalyticsLog.PriceParameter, revenue.Precision),
            ("adunitid", unitId),
            ("network", network)
        );
}
