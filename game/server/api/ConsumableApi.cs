/*
 * Reads, buys and spends the player's consumables. The reads go through ForUser, either for one
 * type or for all of them by a separate route, and the grenade and medkit calls reuse the typed
 * overload. Buy and Spending go through Signed.
 */
using static Dal.Transport.Requests;

namespace Dal.Api.Ammo;

public static class ConsumableApi
{
    public static IResponseHandler<UserConsumable[]> GetAll(ConsumableType consumableType) =>
        ForUser<UserConsumable[]>(RoutePath.Ammo.Consumable.GetAllType, ("consumableType", consumableType));

    public static IResponseHandler<UserConsumable[]> GetAll() =>
        ForUser<UserConsumable[]>(RoutePath.Ammo.Consumable.GetAll);

    public static IResponseHandler<UserConsumable[]> GetGrenades() => GetAll(ConsumableType.Grenade);

    public static IResponseHandler<UserConsumable[]> GetMedKits() => GetAll(ConsumableType.MedKit);

    /// <summary>
    /// consumableType is written as its enum number, not its name, because Text formats enums that
    /// way.
    /// </summary>
    public static IResponseHandler<ChangesProfileResponse> Buy(
        short consumableItemId,
        int packCount,
        ConsumableType consumableType
    ) =>
        Signed<ChangesProfileResponse>(
            RoutePath.Ammo.Consumable.BuySome,
            ("consumableItemId", consumableItemId),
            ("packCount", packCount),
            ("consumableType", consumableType)
        );

    public static IResponseHandler<ChangesProfileResponse> Spending(short consumableItemId, int count) =>
        Signed<ChangesProfileResponse>(
            RoutePath.Ammo.Consumable.Spending,
            ("consumableItemId", consumableItemId),
            ("count", count)
        );
}
