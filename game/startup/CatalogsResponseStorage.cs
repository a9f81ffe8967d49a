namespace Grimwall;

/// Holds the catalogs' reply from its arrival until the catalogs are built.
public sealed class CatalogsResponseStorage : Singleton<CatalogsResponseStorage>
{
    public CatalogsAllResponse? Response;
    /// They were built from the stored archive.
    public bool UseInnerCatalogs;
}
