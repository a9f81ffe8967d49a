/*
 * Fills a market card from a purchase and starts the payment on a click. Initialize looks up the
 * pack's rewards, then the billing row, whose name yields the price and is what a click passes to
 * PurchaseController. While enabled, the card also follows the voucher balance.
 */
using GameItems;

namespace Grimwall;

/// <summary>The card of one pack in the market.</summary>
public sealed class BankItem : Component
{
    /// <summary>What a pack holds: its amount and the bonus on top of it.</summary>
    public sealed record BankProduct(int Value, int ExtraValue, ItemType Currency);

    [FromTemplate]
    private Label _title;

    [FromTemplate]
    private Label _amount;

    [FromTemplate]
    private Label? _extraAmount;

    [FromTemplate]
    private Image _icon;

    [FromTemplate]
    private Label _price;

    [FromTemplate]
    private Node _saleNote;

    [FromTemplate]
    private Label _saleNoteText;

    /// <summary>Lights the price up while the player's vouchers are enough for it.</summary>
    [FromTemplate]
    private ColorChanger _affordable;
    private Purchase _purchase;
    private BankProduct _product;
    private BillingPurchase? _billing;

    public void Initialize(Purchase purchase)
    {
        _purchase = purchase;
        // An unknown reward ends the filling here. On a new card _billing then stays null, so a
        // click buys nothing.
        if (!DB.RewardItems.TryGetValue(purchase.RewardId, out RewardItem[]? items))
        {
            Log.Error($"No have reward [BankItem] id:{purchase.RewardId}");
            return;
        }
        // The pack needs at least one item that isn't extra, or First throws. A main item without
        // a count is taken as 1, and a pack without an extra item has a bonus of 0.
        RewardItem main = items.First(item => !item.IsExtra);
        _product = new(main.Count ?? 1, items.FirstOrDefault(item => item.IsExtra)?.Count ?? 0, main.Type);
        _title.Key = purchase.Name;
        _icon.Sprite = PrefabLoader.GetMarketIcon(purchase.Name);
        HandleReward(main.ToGameItem()!);
        InitPrice();
        InitSaleNote();
    }

    private void HandleReward(GameItem item)
    {
        // For 100 with a bonus of 20, this label gets the total of 120, while the optional second
        // label splits it into 100+20.
        _amount.Text = Price.GetPriceString(_product.Value + _product.ExtraValue, _product.Currency, item);
        if (!_extraAmount.IsAlive())
            return;
        _extraAmount.Node.Active = _product.ExtraValue > 0;
        _extraAmount.Text = $"{Price.GetPriceString(_product.Value, _product.Currency, item)}+{_product.ExtraValue}";
    }

    private void InitPrice()
    {
        // A purchase may have no billing row; its price is then blank.
        _billing = DB.BillingPurchases.AllItems.Find(row => row.PurchaseId == _purchase.Id);
        _price.Text = _billing is null ? "" : PurchaseController.GetLocalizedPrice(_billing.Name);
    }

    private void InitSaleNote()
    {
        string? note = WindowMarket.SaleNoteOf(_purchase);
        _saleNote.Active = note is not null;
        _saleNoteText.Key = note ?? "";
    }

    protected override void OnEnable()
    {
        // The balance may have changed while the card was disabled, so it is read at once as well
        // as followed.
        VoucherStore.BalanceChanged += ShowAffordable;
        ShowAffordable();
    }

    protected override void OnDisable() => VoucherStore.BalanceChanged -= ShowAffordable;

    /// <summary>
    /// A missing billing row counts as not affordable, which also covers a card enabled before
    /// Initialize.
    /// </summary>
    private void ShowAffordable() =>
        _affordable.Change(
            _billing is not null && VoucherStore.Balance >= PurchaseController.GetLocalizedPriceValue(_billing.Name)
        );

    public void OnBuyClick()
    {
        if (_billing is not null)
            PurchaseController.Purchase(_billing.Name);
    }
}
