namespace Grimwall;

/// Not built yet: the "new" badge on an item that the player hasn't viewed.
[Dormant("Not built yet: the badges on new items.")]
public sealed class ItemNotificationGUI : Component
{
    /// Not built yet: showing the badge when the item is new.
    public void Init(CatalogBase item) { }
    /// Not built yet: marking the item as viewed.
    public void SetViewed(CatalogBase item) { }
}
