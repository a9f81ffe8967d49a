using System.Globalization;

namespace Grimwall;

/// What the player has to spend.
public sealed class PanelUserCurrency : Component
{
    private UserCurrencyFrame _softFrame, _hardFrame;

    protected override void OnEnable()
    {
        _softFrame.UpdateValue(GameParams.SoftCurrency.Value);
        _hardFrame.UpdateValue(GameParams.HardCurrency.Value);
        GameParams.SoftCurrency.OnValueChange += _softFrame.ChangeCurrency;
        GameParams.HardCurrency.OnValueChange += _hardFrame.ChangeCurrency;
    }
    protected override void OnDisable()
    {
        GameParams.SoftCurrency.OnValueChange -= _softFrame.ChangeCurrency;
        GameParams.HardCurrency.OnValueChange -= _hardFrame.ChangeCurrency;
    }
}

/// One kind of money. A new amount is counted up to.
public sealed class UserCurrencyFrame : Component
{
    private const float COUNT = 0.4f;
    private Label _valueLabel;
    private Image _currencyImage;
    private ItemType _currency;

    public void UpdateValue(int value) => _valueLabel.Text = value.ToString("#,0", CultureInfo.InvariantCulture).Replace(',', ' ');
    public void ChangeCurrency(int before, int now) => Tween.Run(this, "count", COUNT, part => UpdateValue(before + (int)((now - before) * part)));
}
