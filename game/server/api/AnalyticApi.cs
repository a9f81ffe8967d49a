/*
 * Hands the battle info to Send as one object, without name and value pairs.
 */
using Halcyon.Analytics;
using static Dal.Transport.Requests;

namespace Dal.Api;

public static class AnalyticApi
{
    public static IResponseHandler<ErrorCode> SendWeaponBattleInfo(WeaponBattleInfo info) =>
        Send<ErrorCode>(RoutePath.Analytic.SendWeaponBattleInfo, info);
}
