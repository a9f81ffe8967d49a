/*
 * Keeps the marks of new items in the protected preferences and answers the badges that ask about
 * them. The Notification objects made by Init write flags and raise counters on level-ups;
 * OnItemSelect undoes both when an item is viewed and then calls Notify. An attached badge gets
 * UpdateState from that call and can ask NeedShow again. Flags and counters must change together,
 * since a section's badge is decided from the counter alone.
 */
using Grimwall.Badges;

namespace Grimwall;

/// <summary>Remembers which items are new to the player: one flag an item and one counter a section.</summary>
public static class NotificationManager
{
    /// <summary>
    /// The arsenal has no counter of its own: NeedShow looks for any of these above 0. Weapon
    /// subsections such as SMG are left out because their weapons count in PrimaryWeapon or
    /// SecondaryWeapon as well.
    /// </summary>
    private static readonly NotificationType[] _arsenalSections =
    [
        NotificationType.PrimaryWeapon,
        NotificationType.SecondaryWeapon,
        NotificationType.Armor,
        NotificationType.Grenade,
        NotificationType.Medkit,
        NotificationType.Character,
    ];
    private static readonly List<NotificationGUI> _observers = [];
    private static Badges.Notification[]? _notifications;

    /// <summary>Starts listening for level-ups; the first battle can bring one before any menu was seen.</summary>
    public static void Init() =>
        _notifications ??= [
            new PrimaryWeaponNotification(),
            new SecondaryWeaponNotification(),
            new DeviceNotification(),
            new ArmorNotification(),
            new GrenadeNotification(),
            new MedkitNotification(),
            new CharacterNotification(),
            new ModeNotification(),
        ];

    public static string GetSectionKey(NotificationType type) => $"{type}Notification";

    public static string GetItemKey(short itemId, NotificationType type) => $"{itemId}{type}Notification";

    /// <summary>
    /// The key's presence is the mark, whatever value it holds, so OnItemSelect must delete it;
    /// storing false would leave the item new.
    /// </summary>
    public static bool IsNew(CatalogBase item, NotificationType type) =>
        Preferences.Protected.Has(GetItemKey(item.Id, type));

    public static bool NeedTypeShow(NotificationType type) => Preferences.Protected.GetInt(GetSectionKey(type)) > 0;

    public static bool NeedShow(NotificationType type) =>
        type == NotificationType.Arsenal ? _arsenalSections.Any(NeedTypeShow) : NeedTypeShow(type);

    public static void Attach(NotificationGUI badge) => _observers.Add(badge);

    public static void Detach(NotificationGUI badge) => _observers.Remove(badge);

    public static void Notify()
    {
        foreach (NotificationGUI badge in _observers)
            badge.UpdateState();
    }

    /// <summary>The player has seen the item: its mark goes, and its sections count one less.</summary>
    public static void OnItemSelect(CatalogBase item, NotificationType type)
    {
        // Without this check a second look at the same item would lower the counters again.
        if (!IsNew(item, type))
            return;
        if (item is Weapon weapon && Preferences.Protected.Has(GetSubSectionKey(weapon)))
            Count(GetSubSectionKey(weapon), -1);
        Preferences.Protected.Delete(GetItemKey(item.Id, type));
        Count(GetSectionKey(type), -1);
        Notify();
    }

    internal static void Count(string sectionKey, int change) =>
        Preferences.Protected.Set(sectionKey, Preferences.Protected.GetInt(sectionKey) + change);

    /// <summary>
    /// Other weapon types get the secondary section's own key, so such a weapon in the secondary
    /// slot adds 2 there when marked and takes 2 off when viewed.
    /// </summary>
    internal static string GetSubSectionKey(Weapon weapon) =>
        GetSectionKey(
            weapon.Type switch
            {
                WeaponType.Shotgun => NotificationType.Shotgun,
                WeaponType.SMG => NotificationType.SMG,
                WeaponType.AssaultRifle => NotificationType.AR,
                WeaponType.SniperRifle => NotificationType.SR,
                _ => NotificationType.SecondaryWeapon,
            }
        );
}
