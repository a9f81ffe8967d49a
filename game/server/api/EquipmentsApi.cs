/*
 * Reads the player's equipment as one record and puts an item in a slot, which is sent as its enum
 * number.
 */
using static Dal.Transport.Requests;

namespace Dal.Api.Ammo;

public static class EquipmentsApi
{
    public static IResponseHandler<UserEquipment> GetProperties() =>
        ForUser<UserEquipment>(RoutePath.Ammo.Equipment.GetProperties);

    public static IResponseHandler<ErrorCode> EquipSlot(short itemId, SlotType slot) =>
        Signed<ErrorCode>(RoutePath.Ammo.Equipment.EquipSlot, ("itemId", itemId), ("slot", slot));
}
