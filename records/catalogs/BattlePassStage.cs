/*
 * Describes a stage by number and points; either reward id may be null.
 */
namespace Cobalt.Catalogs;

public class BattlePassStage : CatalogModel, IEntity
{
    public int Number { get; set; }
    public int PointsCount { get; set; }
    public short? OrdinaryRewardId { get; set; }
    public short? PremiumRewardId { get; set; }
}
