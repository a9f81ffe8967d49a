/*
 * Asks for the server's time without a sign-in and changes the player's nick with one.
 */
using static Dal.Transport.Requests;

namespace Dal.Api;

public static class CoreApi
{
    public static IResponseHandler<DateTime> GetServerTime() => Open<DateTime>(RoutePath.Core.GetServerTime);

    /// <summary>
    /// A null nick throws in Text before anything is sent.
    /// </summary>
    public static IResponseHandler<ErrorCode> ChangeNick(string nick) =>
        Signed<ErrorCode>(RoutePath.Core.ChangeNick, ("nick", nick));
}
