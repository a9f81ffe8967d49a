namespace Backend;

/// <summary>Grants and ends a player's offers.</summary>
public static class Offers
{
    /// <summary>
    /// Drops the offers that have ended, and grants those that are due, each once in a player's life. The offer of a
    /// weapon ends when he gets that weapon elsewhere.
    /// </summary>
    public static void Update(Player player, CatalogsAllResponse all, DateTime now)
    {
        player.Offers.RemoveAll(HasEnded);
        foreach (Offer offer in all.Offers.Values)
        {
            bool isDue =
                player.Profile.TotalBattlesCount >= offer.BattlesCount && !player.OffersGranted.Contains(offer.Id);
            if (!isDue || SellsOwnedWeapon(offer))
                continue;
            player.OffersGranted.Add(offer.Id);
            player.Offers.Add(
                new()
                {
                    OfferId = offer.Id,
                    CancellationTime = now.AddMinutes(offer.ExpirationMinutesCount),
                    Source = PropertySource.Offers,
                }
            );
        }

        bool HasEnded(UserOffer held) =>
            held.CancellationTime <= now
            || !all.Offers.TryGetValue(held.OfferId, out Offer? offer)
            || SellsOwnedWeapon(offer);

        bool SellsOwnedWeapon(Offer offer) => all.Rewards[all.Purchases[offer.PurchaseId].RewardId].Any(IsOwnedWeapon);

        bool IsOwnedWeapon(RewardItem item) => item.Type == ItemType.Weapon && player.Weapon(item.ItemId ?? 0) != null;
    }
}
