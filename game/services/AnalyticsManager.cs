namespace Grimwall;

public static class AnalyticsManager
{
    public static void Init() { }
    public static void LogEvent(string name) { }
    /// Only during the player's first battles.
    public static void LogFirstMatches(string name) { }
    public static void LogLoadingStep(int stepID) => LogEvent("Loading_" + stepID);
    public static void AdUpgrade(short itemId, string itemName, byte itemLevel, string type) { }
    public static void AdWatch(string category) { }
    public static void InGamePurchase(string itemName) { }
    public static void ItemAdd(string itemName, ItemType itemType, PropertySource context) { }
    public static void LvlUp() { }

    /// Seconds, for whoever leaves early.
    public static long RemainingMatchTime { get; private set; }
    public static void MatchTime(long remainingMatchTime) => RemainingMatchTime = remainingMatchTime;

    public static ItemType GetItemType(CatalogBase? item) => item switch
    {
        Weapon => ItemType.Weapon,
        Character => ItemType.Character,
        Device => ItemType.Device,
        MedKit => ItemType.MedKit,
        Grenade => ItemType.Grenade,
        CharacterSkin => ItemType.CharacterSkin,
        _ => ItemType.None,
    };
}
