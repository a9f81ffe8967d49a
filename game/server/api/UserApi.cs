/*
 * Pairs each user route with its reply type and leaves the request itself to Signed, whose handle
 * the caller subscribes to.
 */
using static Dal.Transport.Requests;

namespace Dal.Api;

public static class UserApi
{
    public static IResponseHandler<ErrorCode> AcceptPrivacyPolicy() =>
        Signed<ErrorCode>(RoutePath.Users.AcceptPrivacyPolicy);

    public static IResponseHandler<User> GetUserProfile() => Signed<User>(RoutePath.Users.GetUserProfile);
}
