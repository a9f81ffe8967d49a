/*
 * Turns a level-up into marks on newly unlocked items. The concrete classes, except the one for
 * devices, pick from the database the items whose unlock level equals the new one, and
 * WriteToPrefs stores a flag per item and raises the section's counter through
 * NotificationManager. Weapons also raise the counter of their subsection. The constructor
 * subscribes to level-ups, so creating an instance is enough to start it; NotificationManager.Init
 * creates the set.
 */
namespace Grimwall.Badges;

/// <summary>Marks the items of one kind as new when the player reaches the level that unlocks them.</summary>
public abstract class Notification
{
    protected readonly string sectionKey;
    protected readonly NotificationType type;

    protected Notification(NotificationType type)
    {
        this.type = type;
        sectionKey = NotificationManager.GetSectionKey(type);
        WindowLevelProgression.OnLevelUp += OnLevelUp;
    }

    protected abstract void OnLevelUp(int level);

    /// <summary>An item that is marked already isn't counted again, or its section's badge would never go.</summary>
    protected virtual void WriteToPrefs(IEnumerable<CatalogBase> items)
    {
        // The list is filled before the flags are written: a lazy query, read again for the count,
        // would find the items marked and give 0. Two armours with ids 7 and 9 set
        // 7ArmorNotification and 9ArmorNotification and add 2 to ArmorNotification.
        List<CatalogBase> unmarked = Unmarked(items);
        foreach (CatalogBase item in unmarked)
            Preferences.Protected.Set(NotificationManager.GetItemKey(item.Id, type), true);
        NotificationManager.Count(sectionKey, unmarked.Count);
    }

    protected List<CatalogBase> Unmarked(IEnumerable<CatalogBase> items) =>
        [.. items.Where(item => !NotificationManager.IsNew(item, type))];
}

public abstract class WeaponNotification(NotificationType kind) : Notification(kind)
{
    protected abstract SlotType WeaponSlotType { get; }

    protected override void OnLevelUp(int level) =>
        WriteToPrefs(DB.Weapons.AllItems.Where(weapon => weapon.UnlockLevel == level && weapon.Slot == WeaponSlotType));

    protected override void WriteToPrefs(IEnumerable<CatalogBase> items)
    {
        // This must be worked out before the base method sets the flags, or no weapon would be
        // left to count for its subsection. The base filters again, which drops nothing, as no
        // flag has changed in between.
        List<CatalogBase> unmarked = Unmarked(items);
        // Cast throws for an item that isn't a weapon, so pass only entries of DB.Weapons.
        foreach (Weapon weapon in unmarked.Cast<Weapon>())
            NotificationManager.Count(NotificationManager.GetSubSectionKey(weapon), 1);
        base.WriteToPrefs(unmarked);
    }
}

public sealed class PrimaryWeaponNotification() : WeaponNotification(NotificationType.PrimaryWeapon)
{
    protected override SlotType WeaponSlotType => SlotType.WeaponPrimary;
}

public sealed class SecondaryWeaponNotification() : WeaponNotification(NotificationType.SecondaryWeapon)
{
    protected override SlotType WeaponSlotType => SlotType.WeaponSecondary;
}

/// <summary>Devices are never marked.</summary>
public sealed class DeviceNotification() : Notification(NotificationType.Device)
{
    protected override void OnLevelUp(int level) { }
}

public sealed class ArmorNotification() : Notification(NotificationType.Armor)
{
    protected override void OnLevelUp(int level) =>
        WriteToPrefs(DB.Armors.AllItems.Where(item => item.UnlockLevel == level));
}

public sealed class GrenadeNotification() : Notification(NotificationType.Grenade)
{
    protected override void OnLevelUp(int level) =>
        WriteToPrefs(DB.Grenades.AllItems.Where(item => item.UnlockLevel == level));
}

public sealed class MedkitNotification() : Notification(NotificationType.Medkit)
{
    protected override void OnLevelUp(int level) =>
        WriteToPrefs(DB.MedKits.AllItems.Where(item => item.UnlockLevel == level));
}

public sealed class CharacterNotification() : Notification(NotificationType.Character)
{
    protected override void OnLevelUp(int level) =>
        WriteToPrefs(DB.Characters.AllItems.Where(item => item.UnlockLevel == level));
}

public sealed class ModeNotification() : Notification(NotificationType.Mode)
{
    protected override void OnLevelUp(int level) =>
        WriteToPrefs(DB.BattleModes.AllItems.Where(item => item.UnlockLevel == level));
}
