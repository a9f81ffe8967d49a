/*
 * Follows the ids from a user's offer to its purchase and on to the reward rows.
 */
namespace Grimwall.Scripts.DataTransfer.NadirDataModel.Catalog;

public static partial class Extensions
{
    public static List<RewardItem> GetRewards(this UserOffer userOffer)
    {
        // The offer and its purchase must be in the catalogs; only missing reward rows are
        // handled, with an empty list.
        Offer offer = DB.Offers.GetItem(userOffer.OfferId)!;
        short rewardId = DB.Purchases.GetItem(offer.PurchaseId)!.RewardId;
        if (DB.RewardItems.TryGetValue(rewardId, out RewardItem[]? items))
            return [.. items];
        Log.Error($"No have rewards [GetRewards(this UserOffer userOffer)] id:{rewardId}");
        return [];
    }

    /// <summary>
    /// Looks at the first reward of the type only; a missing reward or a null count gives 0.
    /// </summary>
    public static int GetRewardCount(this UserOffer userOffer, ItemType itemType) =>
        userOffer.GetRewards().Find(item => item.Type == itemType)?.Count ?? 0;

    public static string GetOfferName(this UserOffer userOffer) => DB.Offers.GetItem(userOffer.OfferId)!.Name;
}
