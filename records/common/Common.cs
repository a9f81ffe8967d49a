namespace Halcyon.Common;

/// <summary>One row of the configuration that the catalogs bring.</summary>
public class KeyValueRow : CatalogModel
{
    public string Value { get; set; }
    [JsonIgnore] public string Key { get => Name; set => Name = value; }
}

/// <summary>What was added to the balances; negative for what was spent.</summary>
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
