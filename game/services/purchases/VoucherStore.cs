namespace Grimwall;

/// <summary>The store. It takes no real money but vouchers, which the services hand out and keep count of.</summary>
public sealed class VoucherStore(EnginePurchaser listener)
{
    /// <summary>The ISO code for "no currency".</summary>
    public const string CurrencyCode = "XXX";

    private readonly Dictionary<string, StoreProduct> _products = [];

    /// <summary>The player's vouchers; null until the services have told them.</summary>
    public static int? Balance { get; private set; }

    public static event Action BalanceChanged = delegate { };

    public static bool IsReachable => Dal.Settings.IsAuthorized && Connection.IsExist && !Offline.Settings.IsOffline;

    /// <summary>An amount of vouchers as rich text; a dash for one that isn't known.</summary>
    public static string Text(int? vouchers) => $"<sprite name=\"voucher\"> {vouchers?.ToString() ?? "–"}";

    /// <summary>Asking also collects the day's allowance.</summary>
    public static void RefreshBalance()
    {
        if (IsReachable)
            StoreApi.GetBalance().Subscribe(SetBalance);
    }

    private static void SetBalance(int vouchers)
    {
        Balance = vouchers;
        BalanceChanged();
    }

    public void AddProduct(BillingPurchase product)
    {
        if (DB.Purchases.GetItem(product.PurchaseId) is { PriceValue: int price } pack)
            _products[product.Name] = new(product.Name, price, pack.RewardId);
    }

    public StoreProduct? GetProduct(string id) => _products.GetValueOrDefault(id);

    public void Initialize()
    {
        if (_products.Count == 0)
        {
            listener.OnInitializeFailed(InitializationFailureReason.NoProductsAvailable);
            return;
        }
        listener.OnInitialized(this);
        RefreshBalance();
    }

    /// <summary>Asks the player to confirm, takes the payment and tells the listener the one outcome.</summary>
    public void InitiatePurchase(StoreProduct product) => Sell(product).Forget();

    private async Task Sell(StoreProduct product)
    {
        RefreshBalance();
        StoreSheet sheet = StoreSheet.Show(product);
        if (!await sheet.Confirmed)
        {
            bool isShort = Balance < product.Price;
            listener.OnPurchaseFailed(
                product,
                isShort ? PurchaseFailureReason.PaymentDeclined : PurchaseFailureReason.UserCancelled
            );
            return;
        }

        IResponseHandler<StoreReceipt> payment = StoreApi.Buy(product.Id);
        await Tasks.Until(() => payment.IsDone);
        sheet.Finish();
        if (payment.Result is not { } receipt)
        {
            bool isLost = payment.Exception is not null;
            GlobalMessage.instance.Alive()?.ShowRefusal(Texts.Get(isLost ? "store_lost" : "store_declined"));
            RefreshBalance();
            listener.OnPurchaseFailed(
                product,
                isLost ? PurchaseFailureReason.PurchasingUnavailable : PurchaseFailureReason.PaymentDeclined
            );
            return;
        }
        SetBalance(receipt.Balance);
        GlobalMessage.instance.Alive()?.ShowMessage(Texts.Format("store_bought", product.Title));
        listener.ProcessPurchase(product, receipt);
    }
}
