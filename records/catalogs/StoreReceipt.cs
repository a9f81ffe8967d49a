namespace Halcyon.Purchases;

/// <summary>What a purchase in the store delivered, and the vouchers that are left.</summary>
public class StoreReceipt
{
    public int Balance { get; set; }
    public ChangesProfileResponse ChangesProfile { get; set; }
}
