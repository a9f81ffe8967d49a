namespace Grimwall;

/// <summary>The one way in which windows buy from the store and ask for its prices.</summary>
public static class PurchaseController
{
    /// <summary>The product that is being bought; empty when none is.</summary>
    private static string _currentItemId = "";
    private static AbstractPurchaseAdapter? _purchaseAdapter;

    public static AbstractPurchaseAdapter PurchaseAdapter => _purchaseAdapter ??= new EnginePurchaseAdapter();

    /// <summary>The price as rich text; empty when the store isn't ready or doesn't know the product.</summary>
    public static string GetLocalizedPrice(string id)
    {
        if (EnginePurchaser.Instance?.GetProduct(id) is not { } product)
        {
            Log.Error("PurchaseController we try GetLocalizedPrice " + id);
            return "";
        }
        ZQDebug.Log($"Billing {id} have localizaed price {product.PriceText}", LogContext.IAP);
        return product.PriceText;
    }

    /// <summary>0 when the store doesn't know the product.</summary>
    public static decimal GetLocalizedPriceValue(string id) => EnginePurchaser.Instance?.GetProduct(id)?.Price ?? 0;

    /// <summary>
    /// Buys one product at a time. A repeat of the purchase in progress is ignored; any other purchase fails meanwhile.
    /// </summary>
    public static void Purchase(
        string id,
        Action<string>? onSuccess = null,
        Action<string>? onFail = null,
        Action<string>? onCancel = null
    )
    {
        if (_currentItemId != "")
        {
            RefuseSecondPurchase(id, onFail);
            return;
        }
        _currentItemId = id;
        Events.PurchaseStart(id);
        ZQDebug.Log("Purchase Start :" + id, LogContext.IAP);
        if (DB.BillingPurchases.GetItemByName(id) is not { } product)
        {
            ZQDebug.LogError("Product not registered id:" + id, LogContext.IAP);
            OnPurchaseFail(id);
            onFail?.Invoke(id);
            return;
        }
        PurchaseAdapter.OnPurchaseSuccess += OnPurchaseSuccess;
        PurchaseAdapter.OnPurchaseFail += OnPurchaseFail;
        PurchaseAdapter.Purchase(product, onSuccess, onFail, onCancel);
    }

    private static void RefuseSecondPurchase(string id, Action<string>? onFail)
    {
        if (Overlay.Top is not StoreSheet)
        {
            LoadingMenu.Hide(); // the second purchase put up its spinner, which would stay for minutes
            GlobalMessage.instance.Alive()?.ShowRefusal(Texts.Get("store_pending"));
        }
        if (id == _currentItemId)
            ZQDebug.Log("current purchasing itemId equals new itemId :" + id, LogContext.IAP);
        else
            onFail?.Invoke(id);
    }

    public static void OnPurchaseSuccess(string id)
    {
        _currentItemId = "";
        Log.Info("Purchase Success :" + id);
        if (id == "")
        {
            ZQDebug.LogError("OnPurchaseSuccess :: current item id is empty", LogContext.IAP);
            return;
        }
        if (DB.BillingPurchases.GetItemByName(id) is not { } product)
        {
            ZQDebug.LogError("Product not registered id:" + id, LogContext.IAP);
            return;
        }
        UserData.Purchases.Add(new() { PurchaseId = product.Id, Create = Clock.Now });
        AnalyticsManager.PurchaseRiyal(id);
        AnalyticsManager.BuyIAP(id);
        Events.PurchaseEnd(id);
    }

    public static void OnPurchaseFail(string id)
    {
        _currentItemId = "";
        ZQDebug.Log("Purchase Fail :" + id, LogContext.IAP);
        Events.PurchaseEnd(id);
    }
}
