namespace Grimwall;

/// <summary>Not built yet: the "new" badge on an item that the player hasn't viewed.</summary>
[Dormant("Not built yet: the badges on new items.")]
public sealed class ItemNotificationGUI : Component
{
    /// <summary>Not built yet: showing the badge when the item is new.</summary>
    public void Init(CatalogBase item) { }

    /// <summary>Not built yet: marking the item as viewed.</summary>
    public void SetViewed(CatalogBase item) { }
}
