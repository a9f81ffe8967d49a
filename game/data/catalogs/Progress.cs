namespace Grimwall.Scripts.DataTransfer.NadirDataModel.Catalog;

public sealed class ProgressLevels : BaseCatalog<ProgressLevel>
{
    public int GetMaxLevel() => Items.Max(level => level.Number);

    /// The row of a level; falls back to the player's own level when there is none.
    public ProgressLevel GetLevelModel(int levelNumber) =>
        Find(Math.Clamp(levelNumber, 0, GetMaxLevel())) ?? Find(GameParams.Level.Value) ?? Items.First();
    private ProgressLevel? Find(int number)
    {
        foreach (ProgressLevel level in Items) if (level.Number == number) return level;
        return null;
    }

    public ProgressLevel GetCurrentLevelModel() => GetLevelModel(GameParams.Level.Value);
    public bool TryGetCutLevelModel(out ProgressLevel nextLevel) => (nextLevel = GetCurrentLevelModel()) is not null;
}

/// The catalog of divisions: the ranks that match points earn.
public sealed class Divisions : BaseCatalog<Division>
{
    private static int Current => GameParams.Division.Value;

    /// The number of the highest division that the points reach; 0 below the first.
    public int GetMaxNumberDivision(int matchMakingPoints) =>
        Items.Where(division => division.Points <= matchMakingPoints).Select(division => (int)division.Number).DefaultIfEmpty().Max();

    public Division? GetDivisionModel(short divisionID) => GetItem(divisionID);
    public Division? GetDivisionModel(int number) => Items.FirstOrDefault(division => division.Number == number);
    public Division? GetUserDivisionModel() => GetDivisionModel(Current);
    public Division? GetPreviousUserDivisionModel() => Items.Where(division => division.Number < Current).MaxBy(division => division.Number);
    public Division? GetNextUserDivisionModel() => Items.Where(division => division.Number > Current).MinBy(division => division.Number);
}

/// Rewards, and the loot boxes among them that the player holds.
public sealed class RewardInfo : UserCatalog<Reward, UserLootBox>
{
    private static readonly Dictionary<LootBoxType, int> _lootboxHistory = [];

    public override UserLootBox GetNewRelation(Reward item) => new() { RewardId = item.Id, Count = 1 };
    public override void UpdateUserItem(UserLootBox oldRelation, UserLootBox newRelation) => oldRelation.Count = newRelation.Count;

    public override void RefreshUserItems(List<UserLootBox>? changedItems)
    {
        if (changedItems is null or { Count: 0 }) return;
        foreach (UserLootBox changed in changedItems)
        {
            if (!IsUserHaveItem(changed.RewardId)) AddUserItem(changed.RewardId, changed.Source);
            if (TryGetUserItem(changed.RewardId, out UserLootBox? owned)) UpdateUserItem(owned, changed);
            Events.ShopSlotUpdate(changed.RewardId);
        }
        SaveUserItems();
    }

    /// Remembers how many boxes there are, before a change brings more.
    public void SaveLootboxHistory()
    {
        _lootboxHistory.Clear();
        foreach (UserLootBox row in UserItems) if (GetItem(row.RewardId)?.LootType is { } type) _lootboxHistory[type] = row.Count;
    }
    public int GetLootboxCountBeforeChange(LootBoxType lootBoxType)
    {
        if (_lootboxHistory.TryGetValue(lootBoxType, out int count)) return count;
        if (UserItems.Find(row => GetItem(row.RewardId)?.LootType == lootBoxType) is not { } owned) return 0;
        return _lootboxHistory[lootBoxType] = owned.Count;
    }
}

public static partial class Extensions
{
    public static List<RewardItem> GetRewards(this UserOffer userOffer)
    {
        Offer offer = DB.Offers.GetItem(userOffer.OfferId)!;
        short rewardId = DB.Purchases.GetItem(offer.PurchaseId)!.RewardId;
        if (DB.RewardItems.TryGetValue(rewardId, out RewardItem[]? items)) return [.. items];
        Log.Error($"No have rewards [GetRewards(this UserOffer userOffer)] id:{rewardId}");
        return [];
    }
    public static int GetRewardCount(this UserOffer userOffer, ItemType itemType) =>
        userOffer.GetRewards().Find(item => item.Type == itemType)?.Count ?? 0;
    public static string GetOfferName(this UserOffer userOffer) => DB.Offers.GetItem(userOffer.OfferId)!.Name;
}
