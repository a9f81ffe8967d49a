namespace Grimwall;

/// The badge of something new.
[Dormant("Not built yet: the badges on new items.")]
public sealed class ItemNotificationGUI : Component
{
    public void Init(CatalogBase item) { }
    public void SetViewed(CatalogBase item) { }
}
