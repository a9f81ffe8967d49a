/*
 * Buys by purchase id under the token alone and lists the player's billing purchases with the user
 * id header too.
 */
using static Dal.Transport.Requests;

namespace Dal.Api;

public static class PurchaseApi
{
    public static IResponseHandler<ChangesProfileResponse> InnerBuy(short purchaseId) =>
        Signed<ChangesProfileResponse>(RoutePath.Purchases.InnerBuy, ("purchaseId", purchaseId));

    public static IResponseHandler<UserBillingPurchase[]> GetPurchases() =>
        ForUser<UserBillingPurchase[]>(RoutePath.Purchases.GetAllBillingsPurchases);
}
