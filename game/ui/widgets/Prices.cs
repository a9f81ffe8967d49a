/*
 * Shows prices, and the reason an item is locked. Each discount label has two forms, an old and
 * new pair or a single price: the SetPrice overload picks the form, and Show turns one on and the
 * other off. UnavailableFrame leads its Setup overloads into one Show, where a null price means a
 * message alone.
 */
using System.Globalization;

namespace Grimwall;

public sealed class DiscountPriceLabel : Component
{
    [FromTemplate]
    private PriceLabel _oldPrice;

    [FromTemplate]
    private PriceLabel _newPrice;

    [FromTemplate]
    private PriceLabel _signlePrice;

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
        // One value drives both nodes, so the old and the new price appear and vanish together.
        _oldPrice.Node.Active = _newPrice.Node.Active = discount;
        _signlePrice.Node.Active = !discount;
    }
}

[Dormant("No window shows a discounted price.")]
public sealed class DiscountCurrencyLabel : Component
{
    [FromTemplate]
    private Label _oldCurrency;

    [FromTemplate]
    private CurrencyLabel _newCurrency;

    [FromTemplate]
    private CurrencyLabel _singleCurrency;

    public void SetPrice(Price old, Price now)
    {
        Show(discount: true);
        // A plain label takes just the number, while the currency label beside it gets the whole
        // price.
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

/// <summary>An overlay on a locked item that says what is needed to unlock it.</summary>
public sealed class UnavailableFrame : Component
{
    [FromTemplate]
    private Label _label;

    [FromTemplate]
    private Label? _price;

    public void Setup(int level) => Setup(Texts.Format("lvl_required_label", level));

    public void Setup(string message) => Show(message, null);

    public void Setup(string message, Price price) => Show(message, price);

    private void Show(string message, Price? price)
    {
        _label.Text = message;
        // The price label is optional in the template. Without it the message is still shown and
        // the price is dropped.
        if (!_price.IsAlive())
            return;
        // Set on each call, so a price from an earlier Setup doesn't linger beside a message that
        // has none.
        _price.Node.Active = price is not null;
        if (price is not null)
            _price.Text = price.ToString();
    }
}
