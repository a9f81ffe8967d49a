namespace Cobalt.Catalogs;

/// <summary>The aim sensitivity at a scope's magnification.</summary>
public class SenseFactor : CatalogBase, IEntity
{
    public float Magnification { get; set; }
    public float Factor { get; set; }
}
