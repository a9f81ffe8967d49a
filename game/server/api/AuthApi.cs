/*
 * Signs the device or a linked account in and stores the answer in Settings, which later requests
 * read for their headers. Authorize needs Settings.Init first, and SetAccount too for a linked
 * account. OnAuthorized runs on the reply before the handler gets its Result, so a successful
 * sign-in is already stored when the caller sees it.
 */
using Dal.Transport;
using Halcyon.Auth;
using static Dal.Transport.Requests;

namespace Dal.Api;

public static class AuthApi
{
    public static IResponseHandler<AuthResponse> Authorize()
    {
        var request = new AuthRequest
        {
            Language = Settings.Language,
            Store = Settings.Store,
            Version = Settings.Version,
            DeviceUid = Settings.DeviceId,
            Platform = Settings.Platform,
            AccountUid = Settings.IsSocial ? Settings.AccountId : null,
        };
        return ClientApi.PostServerAsync<AuthResponse>(
            new TransportTask(RoutePath.Auth.Authorize) { SomeRequest = request },
            OnAuthorized
        );
    }

    private static void OnAuthorized(AuthResponse answer)
    {
        // a new player who links an account is signed in again, and is still new
        bool isSamePlayer = Settings.IsAuthorized && Settings.UserId == answer.UserId;
        // Worked out before UserId is overwritten below, as isSamePlayer compares the old id with
        // the new. New player 7 who signs in again as 7 with IsNewUser false stays new; an answer
        // for 9 clears the flag.
        UserData.FirstTime = answer.IsNewUser || (isSamePlayer && UserData.FirstTime);
        Settings.IsFirstTime = UserData.FirstTime;
        Settings.Token = answer.Token;
        Settings.UserId = answer.UserId;
        Settings.VersionId = answer.VersionId;
        Settings.IsBan = answer.IsBanned;
        Settings.IsRogue = answer.IsRogue;
        // Comes after the setters that throw on a blank token or an id below 1, so a first sign-in
        // with such an answer stays unauthorized.
        Settings.IsAuthorized = true;
        Settings.Role = answer.RoleId;
    }

    /// <summary>The profile bound to an account of game services; empty when there is none.</summary>
    public static IResponseHandler<ShortUserResponse> GetUserInfo(string accountUid, Platform platform) =>
        ClientApi.PostServerAsync<ShortUserResponse>(
            new TransportTask(RoutePath.Auth.GetUserInfo)
            {
                PostParams = Fields([("accountUid", accountUid), ("platform", platform)]),
                IsEmptyPossible = true,
            }
        );

    /// <summary>
    /// Needs a sign-in first, since reading the unset token throws.
    /// </summary>
    public static IResponseHandler<ErrorCode> CreateUser() => Signed<ErrorCode>(RoutePath.Auth.CreateNew);
}
