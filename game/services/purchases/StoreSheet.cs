using GameItems;

namespace Grimwall;

/// <summary>The store's confirmation of a purchase: the goods, their price and the player's vouchers.</summary>
public sealed class StoreSheet : Overlay
{
    /// <summary>The second half of a double click on a pack may land on the buy button, and must not buy.</summary>
    private const float DOUBLE_CLICK_TIME = 0.4f;

    [FromTemplate]
    private Label _title;

    [FromTemplate]
    private PanelTemplates<GameItem> _goods;

    [FromTemplate]
    private Label _price;

    [FromTemplate]
    private Label _balance;

    [FromTemplate]
    private Label _missing;

    [FromTemplate]
    private Label _note;

    [FromTemplate]
    private Button _buy;

    [FromTemplate]
    private Button _cancel;
    private readonly TaskCompletionSource<bool> _answer = new();
    private readonly double _shownAt = Clock.RealTime;
    private StoreProduct _product;

    /// <summary>Completes with true when the player buys, and with false when he cancels.</summary>
    public Task<bool> Confirmed => _answer.Task;

    private bool IsPaying => Confirmed.IsCompleted;

    public static StoreSheet Show(StoreProduct product)
    {
        StoreSheet sheet = Open<StoreSheet>("StoreSheet");
        sheet.Fill(product);
        return sheet;
    }

    private void Fill(StoreProduct product)
    {
        _product = product;
        _title.Text = product.Title;
        _price.Text = product.PriceText;
        _note.Text = Texts.Format("store_note", DB.Config.GetValue("VouchersPerDay", 0));
        _goods.SetItems(Goods(DB.RewardItems[product.RewardId]));
        VoucherStore.BalanceChanged += ShowBalance;
        ShowBalance();
    }

    /// <summary>A pack's bonus is counted into its amount.</summary>
    private static List<GameItem> Goods(RewardItem[] items) =>
        items.Where(item => !item.IsExtra).ToGameItems().Add(items.Where(item => item.IsExtra).ToGameItems());

    private void ShowBalance()
    {
        if (IsPaying)
            return;
        int? missing = _product.Price - VoucherStore.Balance;
        _balance.Text = VoucherStore.Text(VoucherStore.Balance);
        _buy.Interactable = missing <= 0;
        _missing.Text = missing > 0 ? Texts.Format("store_missing", missing) : "";
    }

    public void OnBuyClick()
    {
        if (Clock.RealTime - _shownAt < DOUBLE_CLICK_TIME)
            return;
        _buy.Interactable = false;
        _buy.Key = "store_paying";
        _cancel.Key = "label_close";
        _answer.TrySetResult(true);
    }

    /// <summary>A payment that is under way can't be called back: it goes on behind the closed sheet.</summary>
    public override void BackBehaviour()
    {
        Dismiss();
        if (_answer.TrySetResult(false))
            return;
        LoadingMenu.Hide(); // the spinner that was put up for this purchase
        GlobalMessage.instance.Alive()?.ShowMessage(Texts.Get("store_pending"));
    }

    public void Finish() => Dismiss();

    protected override void OnDestroy()
    {
        base.OnDestroy();
        VoucherStore.BalanceChanged -= ShowBalance;
    }
}
