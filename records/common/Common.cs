namespace Halcyon.Common;

/// <summary>One named setting, delivered with the catalogs.</summary>
public class KeyValueRow : CatalogModel
{
    public string Value { get; set; }
    [JsonIgnore] public string Key { get => Name; set => Name = value; }
}

/// <summary>A change of the player's currency balances; negative for spending.</summary>
public class CurrencyChanged : IPropertySourceResponse
{
    public int SoftcurrencyCount { get; set; }
    public int HardCurrencyCount { get; set; }
    public PropertySource Source { get; set; }
}

public class ProgressChanged : IPropertySourceResponse
{
    public int Exp { get; set; }
    /// <summary>Levels gained.</summary>
    public byte Level { get; set; }
    public PropertySource Source { get; set; }
}
