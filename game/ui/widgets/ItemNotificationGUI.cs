namespace Grimwall;

/// The badge of something new.
public sealed class ItemNotificationGUI : Component
{
    public void Init(CatalogBase item) { }
    public void SetViewed(CatalogBase item) { }
}
