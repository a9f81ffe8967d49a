namespace Grimwall;

/// <summary>The badge of an item that the player hasn't looked at yet.</summary>
public sealed class ItemNotificationGUI : NotificationGUI
{
    public void Init(CatalogBase item)
    {
        if (item is Weapon weapon)
            type =
                weapon.Slot == SlotType.WeaponPrimary
                    ? NotificationType.PrimaryWeapon
                    : NotificationType.SecondaryWeapon;
        image.Enabled = NotificationManager.IsNew(item, type);
    }

    public void SetViewed(CatalogBase item)
    {
        NotificationManager.OnItemSelect(item, type);
        image.Enabled = false;
    }
}
