/*
 * Finds an item by its exact prefab name with a linear search; the first match wins, and null
 * means none.
 */
namespace Grimwall.Scripts.DataTransfer.NadirDataModel.Base;

public static class UserCatalogHelper
{
    public static TItem? GetItem<TItem, TRelation>(this UserCatalog<TItem, TRelation> catalog, string prefabName)
        where TItem : CatalogBase, IPrefabOwner
        where TRelation : class, IUserItem, IPropertySourceResponse, new() =>
        catalog.AllItems.Find(item => item.Prefab == prefabName);
}
