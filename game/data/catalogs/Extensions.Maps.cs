/*
 * Lists the modes of a map by joining on the BattleModeMaps rows; a map without rows gives an
 * empty array.
 */
namespace Grimwall.Scripts.DataTransfer.NadirDataModel.Catalog;

public static partial class Extensions
{
    public static BattleModeType[] GetBattleModes(this BattleMap map) =>
        [.. DB.BattleModeMaps.AllItems.Where(row => row.MapId == map.Id).Select(row => (BattleModeType)row.ModeId)];
}
