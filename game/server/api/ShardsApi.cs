/*
 * Reads the player's shards and universal shards by separate routes, both with user id and token
 * headers.
 */
using static Dal.Transport.Requests;

namespace Dal.Api.Ammo;

public static class ShardsApi
{
    public static IResponseHandler<UserShard[]> GetProperties() =>
        ForUser<UserShard[]>(RoutePath.Ammo.Shards.GetProperties);

    public static IResponseHandler<UserUniversalShard[]> GetUniversalProperties() =>
        ForUser<UserUniversalShard[]>(RoutePath.Ammo.Shards.GetUniversalProperties);
}
