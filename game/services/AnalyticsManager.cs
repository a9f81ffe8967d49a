namespace Grimwall;

/// <summary>Not built yet: sending analytics events. The empty methods below record nothing.</summary>
public static class AnalyticsManager
{
    public static void Init() { }

    public static void LogEvent(string name) { }

    public static void LogLoadingStep(int stepID) => LogEvent("Loading_" + stepID);

    public static void AdUpgrade(short itemId, string itemName, byte itemLevel, string type) { }

    public static void AdWatch(string category) { }

    public static void InGamePurchase(string itemName) { }

    public static void ItemAdd(string itemName, ItemType itemType, PropertySource context) { }

    public static void LvlUp() { }

    public static void StartBattle(BattleModeType mode) { }

    public static void FinishBattle(string map, BattleModeType mode, ComplexBattleResult result) { }

    public static void LeaveBattle() { }

    public static void FirstMatchTime() { }

    public static void BattleLeaveTimer(string indicator) { }

    public static void MasterSwitchTimeout(DateTime masterLeft) { }

    public static void LogBattlePlayerActivity(float playTime, ActivityStat stats) { }

    public static void KillsMade(int kills) { }

    public static void KillPlayer(int kills) { }

    public static void DeathsMade(int deaths) { }

    public static void DeathPlayer(int deaths) { }

    /// <summary>Not built yet: logs an event, but only during the player's first battles.</summary>
    public static void LogFirstMatches(string name, params ReadOnlySpan<(string, object)> values) { }

    /// <summary>Reports the use of an item to the battle statistics, whether or not analytics are sent.</summary>
    public static void ItemUse(string itemName, ItemType itemType, int upgradeLevel) =>
        StatisticEvents.OnItemUse(itemName, itemType, upgradeLevel);

    /// <summary>The seconds left in the match, for reporting a player who leaves early.</summary>
    public static long RemainingMatchTime { get; private set; }

    public static void MatchTime(long remainingMatchTime) => RemainingMatchTime = remainingMatchTime;

    public static ItemType GetItemType(CatalogBase? item) =>
        item switch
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
