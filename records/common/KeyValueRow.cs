namespace Halcyon.Common;

/// <summary>One named setting, delivered with the catalogs.</summary>
public class KeyValueRow : CatalogModel
{
    public string Value { get; set; }

    [JsonIgnore]
    public string Key
    {
        get => Name;
        set => Name = value;
    }
}
