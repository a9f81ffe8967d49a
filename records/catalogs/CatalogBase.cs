namespace Halcyon.Catalogs;

/// <summary>Base of every record of the game's fixed data.</summary>
public class CatalogBase : IHaveId
{
    public short Id { get; set; }
    public virtual string Name { get; set; }
}

public class CatalogModel : CatalogBase;
