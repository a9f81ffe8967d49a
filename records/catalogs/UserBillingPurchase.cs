namespace Halcyon.Purchases;

/// <summary>One completed purchase of the player.</summary>
public class UserBillingPurchase : UserEntity, IEntity
{
    public long Id { get; set; }
    public DateTime Create { get; set; }
    public int BillingStatus { get; set; }

    /// <summary>The <see cref="BillingPurchase"/>.</summary>
    public short PurchaseId { get; set; }
}
