namespace Halcyon.Catalogs;

/// <summary>One row of the shop: a price and the reward that it buys.</summary>
public class Purchase : CatalogModel, IEntity, IHavePrice
{
    public ItemType Price { get; set; }
    public short? PriceId { get; set; }
    public int? PriceValue { get; set; }
    public short RewardId { get; set; }
    public ShopType Shop { get; set; }
    public ItemType? ItemTypeForShards { get; set; }
}
