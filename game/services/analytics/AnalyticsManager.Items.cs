/*
 * Reports what happens to the player's items, along with level-ups and achievements. A purchase is
 * looked up by name in the catalogues, and LogItem adds the parameters that item events share. An
 * upgrade takes two steps: SetIsUpgrade arms a flag, then the next AdUpgrade call logs the event
 * and clears it. The events pass the gates of LogEvent, except the level-up, which is written
 * straight to AnalyticsLog.
 */
namespace Grimwall;

public static partial class AnalyticsManager
{
    private const string FIRST_UPGRADE_KEY = "player_FirstWeaponUpgrade";

    /// <summary>Lets the next change of an item's level through as an upgrade.</summary>
    public static bool IsUpgrade { get; private set; }
    /// <summary>
    /// Starts at 0 in each run and isn't read back; the stored preference decides whether a first
    /// upgrade has been logged.
    /// </summary>
    public static int PlayerFirstWeaponUpgrade { get; private set; }

    public static void SetIsUpgrade(bool isUpgrade) => IsUpgrade = isUpgrade;

    /// <summary>
    /// Null matches no type pattern and gives None, as does any other catalogue item.
    /// </summary>
    public static ItemType GetItemType(CatalogBase? model) =>
        model switch
        {
            Weapon => ItemType.Weapon,
            Character => ItemType.Character,
            Device => ItemType.Device,
            MedKit => ItemType.MedKit,
            Grenade => ItemType.Grenade,
            CharacterSkin => ItemType.CharacterSkin,
            _ => ItemType.None,
        };

    public static void ItemAdd(string itemName, ItemType itemType, PropertySource context)
    {
        // Only these three sources count as buying, so a weapon gained in another way doesn't use
        // up the one-time event.
        bool isBought = context is PropertySource.AmmunitionPay or PropertySource.BankPay or PropertySource.Upgrade;
        if (itemType == ItemType.Weapon && isBought)
            LogOneTimeEvent("FirstWeaponBuy");
    }

    public static void InGamePurchase(string itemName)
    {
        // The search doesn't stop at a match: a name held by two catalogues logs two events, and
        // an unknown name logs none.
        if (DB.Characters.GetItemByName(itemName) is { } character)
            LogItem("Operative", character, ("Price", Text(character.PriceValue)));
        if (DB.Armors.GetItemByName(itemName) is { } armor)
            LogItem("Armor", armor, ("Currency", DB.Armors.GetItemFirstLevel(armor).Price.ToString()));
        if (DB.Weapons.GetItemByName(itemName) is { } weapon)
            LogItem(
                "Weapon",
                weapon,
                ("Type", weapon.Type.ToString()),
                ("Currency", DB.Weapons.GetItemFirstLevel(weapon).Price.ToString())
            );
    }

    public static void InGameGrenade(Grenade grenade) => LogItem("Grenade", grenade);

    public static void InGameMedkit(MedKit medkit) => LogItem("Medkit", medkit);

    private static void LogItem(string name, CatalogBase item, params ReadOnlySpan<(string, object)> details) =>
        LogEvent(name, [PlayerLevel, .. details, ("ItemName", item.Name), ("ItemID", Text(item.Id))]);

    /// <summary>The type is the name of the item's level record, with or without its namespace.</summary>
    public static void AdUpgrade(short itemId, string itemName, byte itemLevel, string type)
    {
        if (!IsUpgrade)
            return;
        // Only the part after the last dot is kept, so "Grimwall.WeaponLevel" becomes the event
        // "UpgradeWeaponLevel".
        string kind = type.Split('.')[^1];
        if (kind == nameof(WeaponLevel) && Preferences.Plain.GetInt(FIRST_UPGRADE_KEY) == 0)
        {
            LogEvent("Player_FirstWeaponUpgrade", DayNumber);
            // The stored value is no longer 0, which closes this branch for later runs too.
            Preferences.Plain.Set(FIRST_UPGRADE_KEY, ++PlayerFirstWeaponUpgrade);
            Preferences.Save();
        }
        // ItemLVL is one below the level passed in, so 3 is sent as 2. Type is empty for a name
        // that the weapon catalogue doesn't hold.
        LogEvent(
            "Upgrade" + kind,
            PlayerLevel,
            ("ItemLVL", Text(itemLevel - 1)),
            ("ItemName", itemName),
            ("Type", DB.Weapons.GetItemByName(itemName)?.Type.ToString() ?? ""),
            ("ItemID", Text(itemId))
        );
        IsUpgrade = false;
    }

    /// <summary>An attachment or a skin was bought for a weapon. The name begins with a Cyrillic С.</summary>
    public static void СustomizEvent(
        string tupeСustomization,
        string itemСustomizationName,
        short itemСustomizationId,
        short itemID,
        ItemType currency
    ) =>
        LogEvent(
            "WeaponTuning",
            PlayerLevel,
            ("WeaponID", Text(itemID)),
            ("ItemID", Text(itemСustomizationId)),
            ("Type", tupeСustomization),
            ("ItemName", itemСustomizationName)
        );

    public static void LvlUp()
    {
        // The cast keeps the fraction, and no battles give 0 instead of a division by zero. One
        // win in four is 0.25, which is sent as 0.3.
        double winRate = Battles == 0 ? 0 : (double)Statistics.TotalWins / Battles;
        AnalyticsLog.Write(
            "LVLUp",
            PlayerLevel,
            ("PlayingDayPlayer", Text(GameDaysPlayingDay)),
            ("DayNumberPlayer", Text(DaysFromRegistrationDayNumber)),
            PayingUser,
            ("WinRate", Text(Math.Round(winRate, 1, MidpointRounding.AwayFromZero))),
            ("MatchCount", Text(Battles))
        );
    }

    public static void AchievementUnlocked(string achievementID, int steps) =>
        LogEvent(
            AnalyticsLog.UnlockAchievementEvent,
            (AnalyticsLog.AchievementIdParameter, achievementID),
            ("steps", steps)
        );
}
