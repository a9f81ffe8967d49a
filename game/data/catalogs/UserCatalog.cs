using System.Diagnostics.CodeAnalysis;

namespace Grimwall.Scripts.DataTransfer.NadirDataModel.Base;

/// <summary>A catalog of items that can be owned, with the rows of those that the local player owns.</summary>
public class UserCatalog<TItem, TRelation> : BaseCatalog<TItem>
    where TItem : CatalogBase
    where TRelation : class, IUserItem, IPropertySourceResponse, new()
{
    /// <summary>The player's owned rows; the list is updated in place.</summary>
    public List<TRelation> UserItems { get; } = [];

    /// <summary>The key of the owned rows in the offline cache.</summary>
    public virtual string CacheKey => typeof(TRelation).Name;

    public bool IsUserHaveItem(TItem item) => IsUserHaveItem(item.Id);

    public virtual bool IsUserHaveItem(short id) => GetUserItem(id) is not null;

    public TRelation? GetUserItem(short id) => UserItems.Find(row => row.ItemId == id);

    public bool TryGetUserItem(short id, [NotNullWhen(true)] out TRelation? row) => (row = GetUserItem(id)) is not null;

    /// <summary>Applies the changed rows of a server reply, and saves the result to the offline cache.</summary>
    public virtual void RefreshUserItems(List<TRelation>? changedItems)
    {
        if (changedItems is null or { Count: 0 })
            return;
        foreach (TRelation changed in changedItems)
        {
            if (TryGetUserItem(changed.ItemId, out TRelation? owned))
                UpdateUserItem(owned, changed);
            else
                AddUserItem(changed.ItemId, changed.Source);
            Events.ShopSlotUpdate(changed.ItemId);
        }
        SaveUserItems();
    }

    protected void SaveUserItems() => CacheData.SaveData(CacheKey, UserItems);

    public void AddUserItem(short id, PropertySource context)
    {
        if (TryGetItem(id, out TItem? item))
            AddUserItem(item, context);
        else
            Log.Error($"The catalogs have no {typeof(TItem).Name} {id}");
    }

    public void AddUserItem(TItem newItem, PropertySource context) =>
        AddUserItem(newItem, GetNewRelation(newItem), context);

    public void AddUserItem(TItem newItem, TRelation userItem, PropertySource context)
    {
        UserItems.Add(userItem);
        AnalyticsManager.ItemAdd(newItem.Name, AnalyticsManager.GetItemType(newItem), context);
        AnalyticsManager.InGamePurchase(newItem.Name);
    }

    public virtual void UpdateUserItem(TRelation oldRelation, TRelation newRelation) { }

    public virtual TRelation GetNewRelation(TItem item) => new() { ItemId = item.Id };
}

/// <summary>The catalog of grenades or medkits, which are owned by quantity.</summary>
public class Consumables<T> : UserCatalog<T, UserConsumable>
    where T : Consumable
{
    // grenades and medkits share the type of their rows, but each has a list of its own
    public override string CacheKey => "User" + typeof(T).Name;

    public override bool IsUserHaveItem(short id) => GetAmount(id) > 0;

    public int GetAmount(short itemID) => GetUserItem(itemID)?.Count ?? 0;

    /// <summary>Adds the changed row's count, which is a difference, to the owned amount.</summary>
    public override void UpdateUserItem(UserConsumable oldRelation, UserConsumable newRelation) =>
        oldRelation.Count += newRelation.Count;

    public override UserConsumable GetNewRelation(T newItem)
    {
        UserConsumable row = base.GetNewRelation(newItem);
        row.Count = newItem.PackCount;
        return row;
    }
}
