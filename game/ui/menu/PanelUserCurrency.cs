/*
 * Fills both frames with the current balances when enabled, then lets each balance's change event
 * drive its frame until it is disabled.
 */
namespace Grimwall;

/// <summary>Shows the player's soft and hard currency.</summary>
public sealed class PanelUserCurrency : Component
{
    [FromTemplate]
    private UserCurrencyFrame _softFrame;

    [FromTemplate]
    private UserCurrencyFrame _hardFrame;

    protected override void OnEnable()
    {
        // The events report only later changes, so the present balances are written first, without
        // animation.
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
