/*
 * Bridges one purchase to the static events of EnginePurchaser: it subscribes before asking the
 * store to buy, unsubscribes at the first outcome and passes that on by product id.
 */
namespace Grimwall;

/// <summary>Carries a purchase through <see cref="EnginePurchaser"/>.</summary>
public sealed class EnginePurchaseAdapter : AbstractPurchaseAdapter
{
    protected override void ProcessPurchase(BillingPurchase product)
    {
        EnginePurchaser.onPurchaseDone += PurchaseDone;
        EnginePurchaser.onPurchaseFail += PurchaseFail;
        ZQDebug.Log("Start purchasing item " + product.Name, LogContext.IAP);
        // A missing Instance counts as a refusal too. No event follows a refusal, so the handlers
        // must come off here, or they would answer for a later purchase.
        if (EnginePurchaser.Instance?.BuyProductID(product.Name) == true)
            return;
        Unsubscribe();
        GlobalMessage.instance.Alive()?.ShowRefusal(Texts.Get("store_closed"));
        PurchaseFail(product.Name);
    }

    public void PurchaseDone(StoreProduct product)
    {
        Unsubscribe();
        ZQDebug.Log("Done purchasing item " + product.Id, LogContext.IAP);
        PurchaseSuccess(product.Id);
    }

    public void PurchaseFail(StoreProduct product)
    {
        Unsubscribe();
        ZQDebug.Log("Fail purchasing item " + product.Id, LogContext.IAP);
        PurchaseFail(product.Id);
    }

    private void Unsubscribe()
    {
        EnginePurchaser.onPurchaseDone -= PurchaseDone;
        EnginePurchaser.onPurchaseFail -= PurchaseFail;
    }
}
