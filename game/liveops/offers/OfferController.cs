/*
 * Holds the list of offers and keeps it in step with the server, purchases and expiry. Update
 * fetches the list, SetUserOffers replaces it, and Events.OffersChange tells listeners that it
 * differs. Cards and pop-ups run CountDown for the time left and hand in what to do at the end.
 */
namespace Grimwall;

/// <summary>The offers that the player may take now.</summary>
public static class OfferController
{
    public static List<UserOffer> AvailableOffers { get; private set; } = [];

    /// <summary>
    /// Subscribes when the class is first used, so offers are fetched again after each battle from
    /// then on.
    /// </summary>
    static OfferController() => Events.onQuitBattle += Update;

    public static void Update()
    {
        if (QuestsApiHandler.IsOnline)
            OfferApi.GetProfileOffers().Subscribe(SetUserOffers);
    }

    /// <summary>Drops the offers that have ended and returns a copy of the rest, which is safe to walk.</summary>
    public static List<UserOffer> GetRunningOffers()
    {
        AvailableOffers.RemoveAll(offer => offer.CancellationTime <= ServerDateTime.UTCTime);
        return [.. AvailableOffers];
    }

    public static bool HasWeapon(this UserOffer offer) =>
        offer.GetRewards().Exists(item => item.Type == ItemType.Weapon);

    public static void OnOfferBuy(UserOffer offer)
    {
        LoadingMenu.Hide();
        RemoveFromAvailable(offer);
        Events.OffersChange();
        AnalyticsManager.BuyOffer(offer);
    }

    /// <summary>
    /// Matches by id, because a reload may have replaced the objects while a card still holds an
    /// older one. An absent offer is ignored.
    /// </summary>
    public static void RemoveFromAvailable(UserOffer offer)
    {
        if (AvailableOffers.Find(held => held.OfferId == offer.OfferId) is { } held)
            AvailableOffers.Remove(held);
    }

    /// <summary>Shows an offer's time left until it ends, then announces that.</summary>
    public static IEnumerator CountDown(UserOffer offer, Label timer, Action<UserOffer> onEnd)
    {
        yield return ServerDateTime.CountDown(offer.CancellationTime, timer);
        timer.Text = "";
        // Runs before the event, so listeners find the offer already handled.
        onEnd(offer);
        Events.OffersChange();
    }

    public static void SetUserOffers(IEnumerable<UserOffer> offers)
    {
        List<UserOffer> before = AvailableOffers;
        AvailableOffers = [.. offers];
        if (Offline.Settings.IsOffline)
            return;
        // Ids 1 and 2 becoming 1 and 3 leave the count equal, but 2 is withdrawn, so that counts
        // as a change.
        bool hasChanged = AvailableOffers.Count != before.Count || before.Exists(IsWithdrawn);
        if (hasChanged)
            Events.OffersChange();

        static bool IsWithdrawn(UserOffer old) => !AvailableOffers.Exists(offer => offer.OfferId == old.OfferId);
    }
}
