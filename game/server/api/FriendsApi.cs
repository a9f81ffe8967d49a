/*
 * Reads the player's friends as Friend or FriendFat records and sends friendship actions. The
 * reads carry user id and token, whereas Act carries the token alone and sends act as its enum
 * number.
 */
using Halcyon.Friends;
using static Dal.Transport.Requests;

namespace Dal.Api;

public static class FriendsApi
{
    public static IResponseHandler<FriendshipResult> Act(long friendId, FriendshipActType act) =>
        Signed<FriendshipResult>(RoutePath.Friends.Act, ("friendId", friendId), ("act", act));

    public static IResponseHandler<Friend[]> GetAll() => ForUser<Friend[]>(RoutePath.Friends.GetAll);

    public static IResponseHandler<FriendFat[]> GetFatAll() => ForUser<FriendFat[]>(RoutePath.Friends.GetFatAll);

    public static IResponseHandler<FriendFat> GetFatAlone(long friendId) =>
        ForUser<FriendFat>(RoutePath.Friends.GetFatAlone, ("friendId", friendId));
}
