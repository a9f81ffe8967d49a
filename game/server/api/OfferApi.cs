/*
 * Reads the player's offers, sending user id and token headers.
 */
using static Dal.Transport.Requests;

namespace Dal.Api;

public static class OfferApi
{
    public static IResponseHandler<UserOffer[]> GetProfileOffers() =>
        ForUser<UserOffer[]>(RoutePath.Offers.GetUserOffers);
}
