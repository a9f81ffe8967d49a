/*
 * Numbers the loot box kinds from 1; 0 names none.
 */
namespace Halcyon.Rewards;

public enum LootBoxType : byte
{
    Simple = 1,
    Offline = 2,
    Free = 3,
    BattlePass = 4,
}
