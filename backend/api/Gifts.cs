using Halcyon.Promo;

namespace Backend;

/// <summary>The routes that open loot boxes and redeem promo codes.</summary>
public static class Gifts
{
    public static object OpenLootBox(Call call)
    {
        short rewardId = call.Short("rewardId");
        bool hasBox = call.Player.LootBoxes.Exists(row => row.RewardId == rewardId && row.Count > 0);
        if (!hasBox || !call.Catalogs.All.Rewards.ContainsKey(rewardId))
            throw new Refusal(ErrorCode.RewardNotFound);
        call.Changes.AddLootBox(rewardId, -1, PropertySource.LootBoxes);
        call.Changes.GiveReward(rewardId, PropertySource.LootBoxes);
        return call.Changes.Reply;
    }

    /// <summary>The use is noted in the player's own document, so it is saved in the same write as the gift.</summary>
    public static object RedeemPromoCode(Call call)
    {
        PromoCode? promo = PromoCode.Find(call.Settings, call.Text("promoCode", PromoCode.Longest));
        if (promo == null || !call.Catalogs.All.Rewards.ContainsKey(promo.RewardId))
            return new PromoResponse { Status = PromoStatus.NotFound };
        if (call.Player.UsedPromoCodes.Contains(promo.Code))
            return new PromoResponse { Status = PromoStatus.AlreadyUsed };
        if (DateOnly.FromDateTime(call.Now) > promo.LastDay)
            return new PromoResponse { Status = PromoStatus.Overdue };
        call.Player.UsedPromoCodes.Add(promo.Code);
        call.Changes.GiveReward(promo.RewardId, PropertySource.Promo);
        return new PromoResponse { Status = PromoStatus.Verified, ProfileResponse = call.Changes.Reply };
    }
}
