/*
 * Builds the requests about ads: WatchAd goes through Signed, while reading the next time and
 * changing the consent go through ForUser.
 */
using static Dal.Transport.Requests;

namespace Dal.Api;

public static class AdsApi
{
    public static IResponseHandler<DateTime> GetNextTime(short ruleId) =>
        ForUser<DateTime>(RoutePath.Ads.GetNextTime, ("ruleId", ruleId));

    public static IResponseHandler<WatchAdResponse> WatchAd(short ruleId) =>
        Signed<WatchAdResponse>(RoutePath.Ads.WatchAd, ("ruleId", ruleId));

    public static IResponseHandler<ErrorCode> ChangeAdsConsent(bool consent) =>
        ForUser<ErrorCode>(RoutePath.Ads.ChangeAdsConsent, ("consent", consent));
}
