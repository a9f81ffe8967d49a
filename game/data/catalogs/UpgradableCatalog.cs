/*
 * Adds levels to a catalog of ownable items: it joins the level number in the player's row with
 * the item's own list of levels. The Try methods report whether the exact level exists, yet may
 * still hand out a fallback level, and the Get methods return that fallback without telling.
 * Upgrade checks and prices are built on these lookups. Derived catalogs supply the highest
 * parameters and may change how rows are made.
 */
using System.Diagnostics.CodeAnalysis;

namespace Grimwall.Scripts.DataTransfer.NadirDataModel.Base;

/// <summary>
/// A catalog of items with upgrade levels. Level 1 is the one bought, and is shown for items not owned.
/// </summary>
public abstract class UpgradableCatalog<TItem, TRelation, TLevel> : UserCatalog<TItem, TRelation>
    where TItem : CatalogBase, IUpgradableItemModel<TLevel>
    where TRelation : class, IUserUpgradableItem, IPropertySourceResponse, new()
    where TLevel : class, IUpgradeForItem
{
    /// <summary>The highest value of each parameter over all items.</summary>
    public TLevel? HighestParameters { get; protected set; }
    public abstract TLevel GetHighestParameters();

    public override void UpdateUserItem(TRelation oldRelation, TRelation newRelation)
    {
        // The row in UserItems is changed in place, and before the lookup below, which reads the
        // level back from that row for analytics.
        oldRelation.Level = newRelation.Level;
        if (
            TryGetUserItemLevel(oldRelation.ItemId, out TLevel? level)
            && TryGetItem(oldRelation.ItemId, out TItem? item)
        )
            AnalyticsManager.AdUpgrade(item.Id, item.Name, level.Number, typeof(TLevel).Name);
    }

    /// <summary>Finds a level by number. If there is none, returns false and gives the item's first level.</summary>
    public bool TryGetItemLevel(TItem item, int levelNumber, [NotNullWhen(true)] out TLevel? level)
    {
        level = item.Levels.Find(row => row.Number == levelNumber);
        if (level is not null)
            return true;
        // The level may be set although the result is false, so callers must test the result to
        // know whether it is the one they asked for.
        level = item.Levels.FirstOrDefault();
        return false;
    }

    /// <summary>
    /// An unknown item gives null, while a known item without that level gives its first one.
    /// </summary>
    public bool TryGetItemLevel(short itemID, int levelNumber, [NotNullWhen(true)] out TLevel? level)
    {
        level = null;
        return TryGetItem(itemID, out TItem? item) && TryGetItemLevel(item, levelNumber, out level);
    }

    public bool TryGetItemFirstLevel(short itemID, [NotNullWhen(true)] out TLevel? level) =>
        TryGetItemLevel(itemID, 1, out level);

    /// <summary>
    /// An owned level that the catalog lacks also falls back: a row at level 7 of an item with
    /// levels 1 to 5 gives level 1.
    /// </summary>
    public bool TryGetUserItemLevel(short itemID, [NotNullWhen(true)] out TLevel? level) =>
        TryGetUserItem(itemID, out TRelation? owned) && TryGetItemLevel(itemID, owned.Level, out level)
        || TryGetItemFirstLevel(itemID, out level);

    // every catalogued item has levels
    public TLevel GetUserItemLevel(short itemID)
    {
        // The result is ignored because the fallback level will do; it is null only for an unknown
        // item or one without levels.
        TryGetUserItemLevel(itemID, out TLevel? level);
        return level!;
    }

    public TLevel GetItemFirstLevel(TItem item) => GetItemLevel(item, 1);

    public TLevel GetItemLevel(TItem item, int levelNumber)
    {
        TryGetItemLevel(item, levelNumber, out TLevel? level);
        return level!;
    }

    /// <summary>The level after the player's current one; the current one when it is the highest.</summary>
    public TLevel GetNextUserLevel(short itemID)
    {
        TLevel current = GetUserItemLevel(itemID);
        // At level 5 of 5 the search for 6 fails and leaves the first level in next, so the result
        // must decide which one is returned.
        return TryGetItemLevel(itemID, current.Number + 1, out TLevel? next) ? next : current;
    }

    /// <summary>
    /// Gives 0 for an item not owned, where GetUserItemLevel would give the first level.
    /// </summary>
    public int GetUserItemLevelNum(short itemId) => GetUserItem(itemId)?.Level ?? 0;

    /// <summary>
    /// An unknown item gives 0, but Max throws on an empty list of levels.
    /// </summary>
    public int GetMaxItemLevel(short itemID) => GetItem(itemID)?.Levels.Max(level => level.Number) ?? 0;

    public bool IsUpgradeAvailable(short itemID)
    {
        bool isUnlocked = IsUserHaveItem(itemID) && GameParams.Level.Value >= GetNextUserLevel(itemID).UnlockLevel;
        if (!isUnlocked)
            return false;
        // At the top level GetNextUserLevel returns the current level, whose unlock level may well
        // be met, so the maximum needs a test of its own.
        bool isMaxedOut = TryGetUserItemLevel(itemID, out TLevel? level) && level.Number >= GetMaxItemLevel(itemID);
        return !isMaxedOut;
    }

    /// <summary>
    /// The price is that of level 1, whatever level the player owns; a null PriceValue counts as 0.
    /// </summary>
    public Price? GetPrice(short itemId)
    {
        if (TryGetItemFirstLevel(itemId, out TLevel? level))
            return Price.GetPrice(level.PriceValue ?? 0, level.Price);
        Log.Info($"UpgradableCatalog GetPrice can't find item: {itemId}");
        return null;
    }
}
