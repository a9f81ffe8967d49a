namespace Grimwall;

/// <summary>The sections that count new items. The names are part of the preference keys.</summary>
public enum NotificationType
{
    Arsenal = 0,
    PrimaryWeapon = 1,
    AR = 2,
    SMG = 3,
    Shotgun = 4,
    SR = 5,
    SecondaryWeapon = 6,
    Device = 7,
    Armor = 8,
    Medkit = 9,
    Grenade = 10,
    Character = 11,
    Mode = 12,
}
