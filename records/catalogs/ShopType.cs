/*
 * Numbers the shop sections; an unset value reads as Unknown.
 */
namespace Halcyon.Purchases;

public enum ShopType : byte
{
    Unknown = 0,
    HardToSoft = 1,
    RealToHard = 2,
    Offer = 3,
    BattlePass = 4,
    HardToLoot = 5,
    RealToSoft = 6,
    RealToLoot = 7,
}
