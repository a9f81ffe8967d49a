namespace Halcyon.Common;

/// <summary>A change of the player's currency balances; negative for spending.</summary>
public class CurrencyChanged : IPropertySourceResponse
{
    public int SoftcurrencyCount { get; set; }
    public int HardCurrencyCount { get; set; }
    public PropertySource Source { get; set; }
}
