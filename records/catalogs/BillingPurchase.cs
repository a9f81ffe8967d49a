namespace Halcyon.Purchases;

/// <summary>A product of an app store; its name is the product's id there.</summary>
public class BillingPurchase : CatalogModel, IEntity
{
    public Store Store { get; set; }
    public short PurchaseId { get; set; }
}
