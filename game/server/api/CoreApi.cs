using Dal.Transport;
using Halcyon.Analytics;
using Halcyon.Auth;
using Halcyon.BattlePass;
using Halcyon.Battles.Requests;
using Halcyon.Friends;
using Halcyon.Promo;
using static Dal.Transport.Requests;

namespace Dal.Api;

public static class CoreApi
{
    public static IResponseHandler<DateTime> GetServerTime() => Open<DateTime>(RoutePath.Core.GetServerTime);
    public static IResponseHandler<ErrorCode> ChangeNick(string nick) => Signed<ErrorCode>(RoutePath.Core.ChangeNick, ("nick", nick));
}
