/*
 * Keeps the current offers and, outside offline mode, raises OffersChange when an update changes
 * their number or drops an old id.
 */
namespace Grimwall;

/// <summary>The offers that the player may take now.</summary>
public static class OfferController
{
    public static List<UserOffer> AvailableOffers { get; private set; } = [];

    public static void SetUserOffers(IEnumerable<UserOffer> offers)
    {
        List<UserOffer> before = AvailableOffers;
        AvailableOffers = [.. offers];
        if (Offline.Settings.IsOffline)
            return;
        // The count alone misses a swap: from offers 1, 2 to 1, 3 it stays at 2, but 2 is gone.
        bool hasChanged = AvailableOffers.Count != before.Count || before.Exists(IsWithdrawn);
        if (hasChanged)
            Events.OffersChange();

        static bool IsWithdrawn(UserOffer old) => !AvailableOffers.Exists(offer => offer.OfferId == old.OfferId);
    }
}
