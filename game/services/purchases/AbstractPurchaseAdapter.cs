namespace Grimwall;

/// <summary>Holds the callbacks of the purchase in flight. Its first outcome runs its own and drops the others.</summary>
public abstract class AbstractPurchaseAdapter
{
    private readonly Lock _lockObj = new();

    public event Action<string>? OnPurchaseSuccess = delegate { };
    public event Action<string>? OnPurchaseFail = delegate { };
    public event Action<string>? OnPurchaseCancel = delegate { };

    protected abstract void ProcessPurchase(BillingPurchase product);

    public virtual void Release()
    {
        OnPurchaseSuccess = null;
        OnPurchaseFail = null;
        OnPurchaseCancel = null;
    }

    public void Purchase(
        BillingPurchase product,
        Action<string>? onSuccess,
        Action<string>? onFail,
        Action<string>? onCancel
    )
    {
        OnPurchaseSuccess += onSuccess;
        OnPurchaseFail += onFail;
        OnPurchaseCancel += onCancel;
        ProcessPurchase(product);
    }

    public void PurchaseSuccess(string id) => End(OnPurchaseSuccess, id);

    public void PurchaseFail(string id) => End(OnPurchaseFail, id);

    public void PurchaseCancel(string id) => End(OnPurchaseCancel, id);

    /// <summary>Releases first, so that a callback may throw or start the next purchase.</summary>
    private void End(Action<string>? outcome, string id)
    {
        Release();
        lock (_lockObj)
            outcome?.Invoke(id);
    }
}
