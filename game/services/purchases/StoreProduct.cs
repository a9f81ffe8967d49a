namespace Grimwall;

/// <summary>A product of the store, with its price in vouchers.</summary>
public sealed record StoreProduct(string Id, int Price, short RewardId)
{
    public string PriceText => VoucherStore.Text(Price);
    public string Title => Texts.Get(Id);
}
