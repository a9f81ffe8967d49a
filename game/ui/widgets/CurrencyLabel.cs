/*
 * Shows an amount beside the icon of its currency. SetPrice keeps the price and fills the text,
 * and SetCurrency picks which nodes are visible. PriceLabel overrides both to put a free sign in
 * place of the amount.
 */
using System.Globalization;

namespace Grimwall;

/// <summary>An amount with the icon of its currency.</summary>
public class CurrencyLabel : Component
{
    [FromTemplate]
    private Label _value;

    [FromTemplate]
    private Node _softCurrency;

    [FromTemplate]
    private Node _hardCurrency;
    private Price? _currentPrice;

    public virtual void SetPrice(Price price)
    {
        _currentPrice = price;
        _value.Text = price.Value.ToString(CultureInfo.InvariantCulture);
        SetCurrency(price.Currency);
    }

    public virtual void SetCurrency(ItemType currency)
    {
        // None hides the amount along with both icons.
        _value.Node.Active = currency != ItemType.None;
        _softCurrency.Active = currency == ItemType.SoftCurrency;
        _hardCurrency.Active = currency == ItemType.HardCurrency;
    }

    public int Value
    {
        get => _currentPrice?.Value ?? 0;
        set
        {
            // The kept price is the caller's object, so this changes it for the caller too.
            if (_currentPrice is not null)
                _currentPrice.Value = value;
            _value.Text = value.ToString(CultureInfo.InvariantCulture);
        }
    }
}

/// <summary>A price label that shows "free" for a price of 0.</summary>
public sealed class PriceLabel : CurrencyLabel
{
    [FromTemplate]
    private Node _free;

    public override void SetPrice(Price price)
    {
        // base.SetPrice calls the overridden SetCurrency, which hides the free sign again.
        if (price.Value != 0 && price.Currency != ItemType.None)
            base.SetPrice(price);
        else
            SetCurrency(ItemType.None);
    }

    public override void SetCurrency(ItemType currency)
    {
        base.SetCurrency(currency);
        _free.Active = currency == ItemType.None;
    }
}
