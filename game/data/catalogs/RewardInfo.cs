namespace Grimwall.Scripts.DataTransfer.NadirDataModel.Catalog;

/// <summary>Rewards, and the loot boxes among them that the player holds.</summary>
public sealed class RewardInfo : UserCatalog<Reward, UserLootBox>
{
    private static readonly Dictionary<LootBoxType, int> _lootboxHistory = [];

    public override UserLootBox GetNewRelation(Reward item) => new() { RewardId = item.Id, Count = 1 };

    public override void UpdateUserItem(UserLootBox oldRelation, UserLootBox newRelation) =>
        oldRelation.Count = newRelation.Count;

    public override void RefreshUserItems(List<UserLootBox>? changedItems)
    {
        if (changedItems is null or { Count: 0 })
            return;
        foreach (UserLootBox changed in changedItems)
        {
            if (!IsUserHaveItem(changed.RewardId))
                AddUserItem(changed.RewardId, changed.Source);
            if (TryGetUserItem(changed.RewardId, out UserLootBox? owned))
                UpdateUserItem(owned, changed);
            Events.ShopSlotUpdate(changed.RewardId);
        }
        SaveUserItems();
    }

    /// <summary>Remembers how many boxes there are, before a change brings more.</summary>
    public void SaveLootboxHistory()
    {
        _lootboxHistory.Clear();
        foreach (UserLootBox row in UserItems)
            if (GetItem(row.RewardId)?.LootType is { } type)
                _lootboxHistory[type] = row.Count;
    }

    /// <summary>A type that the history lacks was not owned before the change.</summary>
    public int GetLootboxCountBeforeChange(LootBoxType lootBoxType) => _lootboxHistory.GetValueOrDefault(lootBoxType);
}
