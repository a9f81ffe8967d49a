/*
 * Turns admin actions into requests through Signed, pairing a route from RoutePath.Admins with the
 * arguments as names and values. The names are string literals, so renaming a C# parameter leaves
 * the sent name as it was.
 */
using static Dal.Transport.Requests;

namespace Dal.Api;

public static class AdminsApi
{
    public static IResponseHandler<ChangesProfileResponse> SetUserFieldInt(string name, int value) =>
        Signed<ChangesProfileResponse>(RoutePath.Admins.SetUserFieldInt, ("name", name), ("value", value));

    public static IResponseHandler<ErrorCode> TakeQuest(short questId) =>
        Signed<ErrorCode>(RoutePath.Admins.TakeQuest, ("questId", questId));

    public static IResponseHandler<ErrorCode> TakeLootBox(short rewardId) =>
        Signed<ErrorCode>(RoutePath.Admins.TakeLootBox, ("rewardId", rewardId));

    public static IResponseHandler<ChangesProfileResponse> TakeDailyQuests() =>
        Signed<ChangesProfileResponse>(RoutePath.Admins.TakeDailyQuests);
}
