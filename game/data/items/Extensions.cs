/*
 * Turns reward rows and server replies into GameItem objects for display, and merges lists of
 * them. ToGameItem and GetGameItems rely on GameItem.Get, which returns null for types it cannot
 * build, and such entries are left out of the lists.
 */
namespace GameItems;

public static class Extensions
{
    /// <summary>
    /// A missing id becomes 0, which currencies ignore, and a missing count becomes 1. Shards give
    /// null, as they cannot be made from an id.
    /// </summary>
    public static GameItem? ToGameItem(this RewardItem reward) =>
        GameItem.Get(reward.Type, reward.ItemId ?? 0, reward.Count ?? 1);

    public static List<GameItem> ToGameItems(this IEnumerable<RewardItem> rewards) =>
        [.. rewards.Select(ToGameItem).OfType<GameItem>()];

    /// <summary>
    /// The items gained by a profile change. Call it after <see cref="ServerActions.UpdateProfile"/> on that reply.
    /// </summary>
    public static List<GameItem> GetGameItems(this ChangesProfileResponse reply)
    {
        var items = new List<GameItem>();
        foreach (CurrencyChanged change in reply.CurrencyChanges)
        {
            // Only gains are listed; a zero or negative change, such as a payment, is skipped.
            if (change.HardCurrencyCount > 0)
                items.Add(new HardCurrency(change.HardCurrencyCount));
            if (change.SoftcurrencyCount > 0)
                items.Add(new SoftCurrency(change.SoftcurrencyCount));
        }
        foreach (UserWeapon row in reply.WeaponRelations)
            items.Add(new Weapon(row.WeaponId));
        foreach (UserDevice row in reply.DeviceRelations)
            items.Add(new WeaponDevice(row.DeviceId));
        // The item is created only to get its name for the shards, and the row is skipped if that
        // fails.
        foreach (UserShard row in reply.UserShards)
            if (GameItem.Get(row.ItemType, row.ItemId, 1) is { } item)
                items.Add(new Shards(item.Name, row.Count));
        foreach (UserConsumable row in reply.ConsumableRelations)
        {
            if (row.Type == ConsumableType.Grenade)
                items.Add(new Grenade(row.ConsumableId, row.Count));
            else if (row.Type == ConsumableType.MedKit)
                items.Add(new Medkit(row.ConsumableId, row.Count));
        }
        // The row holds the new total, so the earlier count is subtracted: 2 boxes before and 5
        // now show as 3. SaveLootboxHistory must therefore have run before the profile was
        // updated.
        foreach (UserLootBox row in reply.LootBoxes)
            if (DB.RewardInfo.GetItem(row.RewardId) is { LootType: { } type } reward)
                items.Add(new LootBox(reward, row.Count - DB.RewardInfo.GetLootboxCountBeforeChange(type)));
        return items;
    }

    /// <summary>
    /// Each bound is inclusive only if its flag is set: 5 in the range 1 to 5 passes with
    /// includeMax and fails without it.
    /// </summary>
    public static bool InRange(this int value, int min, int max, bool includeMin, bool includeMax)
    {
        bool meetsMin = value > min || (includeMin && value == min);
        bool meetsMax = value < max || (includeMax && value == max);
        return meetsMin && meetsMax;
    }

    /// <summary>Adds the items to the list, merging the counts of those of the same type.</summary>
    public static List<GameItem> Add(this List<GameItem> list, IEnumerable<GameItem> items)
    {
        // The list is changed in place and returned for chaining.
        foreach (GameItem item in items)
            Add(list, item);
        return list;
    }

    public static void Add(List<GameItem> list, GameItem item)
    {
        // Matching is by type alone, so a merged item adds its count but its id and name are not
        // kept. The first item of a type is stored itself, and later merges change its Count.
        if (list.Find(other => other.Type == item.Type) is { } same)
            same.Add(item.Count);
        else
            list.Add(item);
    }
}
