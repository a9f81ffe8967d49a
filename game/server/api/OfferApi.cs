using Dal.Transport;
using Halcyon.Analytics;
using Halcyon.Auth;
using Halcyon.BattlePass;
using Halcyon.Battles.Requests;
using Halcyon.Friends;
using Halcyon.Promo;
using static Dal.Transport.Requests;

namespace Dal.Api;

public static class OfferApi
{
    public static IResponseHandler<UserOffer[]> GetProfileOffers() => ForUser<UserOffer[]>(RoutePath.Offers.GetUserOffers);
}
