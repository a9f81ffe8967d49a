namespace Backend;

/// <summary>Grants and ends a player's offers.</summary>
public static class Offers
{
    /// <summary>Drops the offers that have ended, and grants those that are due, each once in a player's life.</summary>
    public static void Update(Player player, CatalogsAllResponse all, DateTime now)
    {
        player.Offers.RemoveAll(held => held.CancellationTime <= now || !all.Offers.ContainsKey(held.OfferId));
        foreach (Offer offer in all.Offers.Values)
        {
            bool isDue =
                player.Profile.TotalBattlesCount >= offer.BattlesCount && !player.OffersGranted.Contains(offer.Id);
            if (!isDue || all.Rewards[all.Purchases[offer.PurchaseId].RewardId].Any(IsOwnedWeapon))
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

        bool IsOwnedWeapon(RewardItem item) => item.Type == ItemType.Weapon && player.Weapon(item.ItemId ?? 0) != null;
    }
}
