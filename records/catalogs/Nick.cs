namespace Halcyon.Catalogs;

/// <summary>A piece of a bot's nickname.</summary>
public class Nick : CatalogBase, IEntity
{
    /// <summary>A second half of a name.</summary>
    public bool Part { get; set; }

    /// <summary>A whole name.</summary>
    public bool OnlyBot { get; set; }
}
