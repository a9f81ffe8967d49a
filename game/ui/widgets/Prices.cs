using System.Globalization;
using GameItems;

namespace Grimwall;

/// An amount with the icon of its currency.
public class CurrencyLabel : Component
{
    private Label _value;
    private Node _softCurrency, _hardCurrency;
    private Price? _currentPrice;

    public virtual void SetPrice(Price price)
    {
        _currentPrice = price;
        _value.Text = price.Value.ToString(CultureInfo.InvariantCulture);
        SetCurrency(price.Currency);
    }
    public virtual void SetCurrency(ItemType currency)
    {
        _value.Node.Active = currency != ItemType.None;
        _softCurrency.Active = currency == ItemType.SoftCurrency;
        _hardCurrency.Active = currency == ItemType.HardCurrency;
    }
    public int Value
    {
        get => _currentPrice?.Value ?? 0;
        set
        {
            if (_currentPrice is not null) _currentPrice.Value = value;
            _value.Text = value.ToString(CultureInfo.InvariantCulture);
        }
    }
}

/// A price label that shows "free" for a price of 0.
public sealed class PriceLabel : CurrencyLabel
{
    private Node _free;

    public override void SetPrice(Price price)
    {
        if (price.Value != 0 && price.Currency != ItemType.None) base.SetPrice(price);
        else SetCurrency(ItemType.None);
    }
    public override void SetCurrency(ItemType currency)
    {
        base.SetCurrency(currency);
        _free.Active = currency == ItemType.None;
    }
}

public sealed class DiscountPriceLabel : Component
{
    private PriceLabel _oldPrice, _newPrice, _signlePrice;

    public void SetPrice(Price old, Price now)
    {
        Show(discount: true);
        _oldPrice.SetPrice(old);
        _newPrice.SetPrice(now);
    }
    public void SetPrice(Price single)
    {
        Show(discount: false);
        _signlePrice.SetPrice(single);
    }
    private void Show(bool discount)
    {
        _oldPrice.Node.Active = _newPrice.Node.Active = discount;
        _signlePrice.Node.Active = !discount;
    }
}

[Dormant("No window shows a discounted price.")]
public sealed class DiscountCurrencyLabel : Component
{
    private Label _oldCurrency;
    private CurrencyLabel _newCurrency, _singleCurrency;

    public void SetPrice(Price old, Price now)
    {
        Show(discount: true);
        _oldCurrency.Text = old.Value.ToString(CultureInfo.InvariantCulture);
        _newCurrency.SetPrice(now);
    }
    public void SetPrice(Price single)
    {
        Show(discount: false);
        _singleCurrency.SetPrice(single);
    }
    private void Show(bool discount)
    {
        _oldCurrency.Node.Active = _newCurrency.Node.Active = discount;
        _singleCurrency.Node.Active = !discount;
    }
}

/// A buy button with its price or shard progress. It doesn't check whether the player can pay.
public sealed class ButtonWithPrice : Component
{
    private Label _price, _buttonText;
    private Button _button;
    private Label? _shardPrice, _shardProgress;
    private Slider? _shardSlider;

    public Button Button => _button;
    public Price? Price { get; private set; }
    private bool NoShardElements => !_shardPrice.IsAlive() || !_shardSlider.IsAlive();

    public void Setup(int value, ItemType currency, GameItem? item, bool interactable) => Setup(Price.GetPrice(value, currency), item, interactable);
    public void Setup(Price price, GameItem? item, bool interactable)
    {
        Price = price;
        _price.Text = price.ToString();
        _button.Interactable = interactable;
        if (NoShardElements) return;
        bool shards = price.Currency == ItemType.Shards;
        _price.Node.Active = _buttonText.Node.Active = !shards;
        _shardPrice!.Node.Active = _shardSlider!.Node.Active = shards;
        if (_shardProgress.IsAlive()) _shardProgress.Node.Active = shards;
        if (!shards) return;
        int have = item is null ? 0 : GameParams.GetShardsCount(item.Type, item.DatabaseId);
        _shardPrice.Text = $"<sprite name=\"currency_parts\"> {Texts.Get("0120")}";
        if (_shardProgress.IsAlive()) _shardProgress.Text = $"{have}/{price.Value}";
        (_shardSlider.MinValue, _shardSlider.MaxValue, _shardSlider.Value) = (0, price.Value, have);
    }
    public void CustomPriceText(string text) => _price.Text = text;
    /// Sets a fixed caption, which no longer follows language changes.
    public void CustomButtonText(string text) => _buttonText.Text = text;
}

/// An overlay on a locked item that says what is needed to unlock it.
public sealed class UnavailableFrame : Component
{
    private Label _label;
    private Label? _price;

    public void Setup(int level) => Setup(Texts.Format("lvl_required_label", level));
    public void Setup(string message) => Show(message, null);
    public void Setup(string message, Price price) => Show(message, price);
    private void Show(string message, Price? price)
    {
        _label.Text = message;
        if (!_price.IsAlive()) return;
        _price.Node.Active = price is not null;
        if (price is not null) _price.Text = price.ToString();
    }
}
