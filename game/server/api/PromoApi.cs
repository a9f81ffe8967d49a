/*
 * Submits a promo code under the token; a null code throws before anything is sent.
 */
using Halcyon.Promo;
using static Dal.Transport.Requests;

namespace Dal.Api;

public static class PromoApi
{
    public static IResponseHandler<PromoResponse> GetPromo(string promoCode) =>
        Signed<PromoResponse>(RoutePath.Promo.GetPromo, ("promoCode", promoCode));
}
