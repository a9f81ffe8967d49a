/*
 * Lists the player's offerwall tasks with user id and token, and claims one goal under the token
 * alone.
 */
using static Dal.Transport.Requests;

namespace Dal.Api;

public static class OfferwallApi
{
    public static IResponseHandler<OfferwallTask[]> GetTasks() =>
        ForUser<OfferwallTask[]>(RoutePath.Offerwall.GetTasks);

    public static IResponseHandler<ChangesProfileResponse> Take(OfferwallGoal goal) =>
        Signed<ChangesProfileResponse>(RoutePath.Offerwall.Take, ("goal", goal));
}
