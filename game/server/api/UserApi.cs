using Dal.Transport;
using Halcyon.Analytics;
using Halcyon.Auth;
using Halcyon.BattlePass;
using Halcyon.Battles.Requests;
using Halcyon.Friends;
using Halcyon.Promo;
using static Dal.Transport.Requests;

namespace Dal.Api;

public static class UserApi
{
    public static IResponseHandler<ErrorCode> AcceptPrivacyPolicy() => Signed<ErrorCode>(RoutePath.Users.AcceptPrivacyPolicy);
    public static IResponseHandler<User> GetUserProfile() => Signed<User>(RoutePath.Users.GetUserProfile);
}
