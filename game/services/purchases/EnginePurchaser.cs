namespace Grimwall;

public delegate void PurchaseEvent(StoreProduct product);

/// <summary>The store's listener: opens the store once start-up allows it, and credits what was bought.</summary>
public sealed class EnginePurchaser : Component
{
    private const float START_DELAY = 0.5f;

    /// <summary>Set by start-up when it runs online.</summary>
    public static bool readyToInitialize;
    public static readonly List<string> restoredPurchaseIds = [];
    private static VoucherStore? m_StoreController;

    public static event PurchaseEvent onPurchaseDone = delegate { };
    public static event PurchaseEvent onPurchaseFail = delegate { };

    /// <summary>Null until the purchaser has started.</summary>
    public static EnginePurchaser? Instance { get; private set; }

    /// <summary>Null until the store is initialised.</summary>
    public static VoucherStore? StoreController => m_StoreController;

    protected override void OnStart() => StartRoutine(OpenStore());

    private IEnumerator OpenStore()
    {
        yield return Yielders.WaitForSeconds(START_DELAY);
        Say("1) Start...");
        Instance = this;
        if (IsInitialized())
            yield break;
        yield return new WaitUntil(() => readyToInitialize);
        InitializePurchasing();
    }

    public bool IsInitialized() => m_StoreController is not null;

    public void InitializePurchasing()
    {
        Say("3) InitializePurchasing");
        if (IsInitialized())
            return;
        Say("4) Creating builder...");
        var store = new VoucherStore(this);
        foreach (BillingPurchase product in DB.BillingPurchases.AllItems)
        {
            store.AddProduct(product);
            Say("IAP: EnginePurchaser product added " + product.Name);
        }
        Say("5) Now call 'EnginePurchasing.Initialize' ");
        store.Initialize();
    }

    public void OnInitialized(VoucherStore controller)
    {
        Say("OnInitialized: PASS");
        m_StoreController = controller;
    }

    public void OnInitializeFailed(InitializationFailureReason reason) =>
        Say("OnInitializeFailed InitializationFailureReason:" + reason);

    public StoreProduct? GetProduct(string id) => m_StoreController?.GetProduct(id);

    public double GetInAppRealPrice(string id) => GetProduct(id)?.Price ?? 0;

    public string GetInAppRealCurrencyCode(string id) => GetProduct(id) is null ? "" : VoucherStore.CurrencyCode;

    /// <summary>Returns whether the store took the purchase on. If it did, one of the two events will follow.</summary>
    public bool BuyProductID(string id)
    {
        if (m_StoreController is null)
        {
            Say("BuyProductID FAIL. Not initialized.");
            return false;
        }
        if (GetProduct(id) is not { } product || !VoucherStore.IsReachable)
        {
            Say("BuyProductID: FAIL. Not purchasing product, either is not found or is not available for purchase");
            return false;
        }
        Say($"Purchasing product asychronously: '{product.Id}'");
        m_StoreController.InitiatePurchase(product);
        return true;
    }

    /// <summary>The server delivers the goods as it takes the vouchers, so crediting only applies its changes.</summary>
    public void ProcessPurchase(StoreProduct product, StoreReceipt receipt)
    {
        ServerActions.UpdateProfile(receipt.ChangesProfile);
        onPurchaseDone(product);
    }

    public void OnPurchaseFailed(StoreProduct product, PurchaseFailureReason reason)
    {
        Say($"OnPurchaseFailed: FAIL. Product: '{product.Id}', PurchaseFailureReason: {reason}");
        onPurchaseFail(product);
    }

    /// <summary>Does nothing: this store completes a purchase in one step, so none is ever left pending.</summary>
    public void ConfirmPendingPurchases() { }

    /// <summary>Only logs: all products are consumables, and the profile keeps what they delivered.</summary>
    public void RestorePurchases() =>
        Say(
            IsInitialized()
                ? "RestorePurchases FAIL. Not supported on this platform. Current = " + Environment.OSVersion.Platform
                : "RestorePurchases FAIL. Not initialized."
        );

    private static void Say(string line) => ZQDebug.Log(line, LogContext.IAP);
}
