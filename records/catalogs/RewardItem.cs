/*
 * Describes one item of a reward, linked to it by RewardId.
 */
namespace Halcyon.Catalogs;

public class RewardItem : CatalogModel, IEntity
{
    public short RewardId { get; set; }
    public ItemType Type { get; set; }
    public short? ItemId { get; set; }
    public int? Count { get; set; }
    public int? ShardsCount { get; set; }
    public WeaponType? WeaponType { get; set; }

    /// <summary>The bonus part of a currency pack.</summary>
    public bool IsExtra { get; set; }
    public byte? Slot { get; set; }

    /// <summary>
    /// Built from other properties, so JSON omits it; a null ItemId leaves a gap, as in
    /// SoftCurrency__100.
    /// </summary>
    [JsonIgnore]
    public override string Name => $"{Type}_{ItemId}_{Count}";
}
