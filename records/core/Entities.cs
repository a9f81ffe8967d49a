namespace Halcyon.Core
{
    public interface IEntity;

    public interface IHaveId
    {
        short Id { get; }
    }

    /// <summary>An item that a player owns; <see cref="ItemId"/> is the id of its catalog record.</summary>
    public interface IUserItem
    {
        short ItemId { get; set; }
    }

    public interface IPropertySourceResponse
    {
        [NotMapped]
        PropertySource Source { get; set; }
    }

    public interface IHavePrice
    {
        ItemType Price { get; }
        ItemType? ItemTypeForShards { get; }
        short? PriceId { get; }
        int? PriceValue { get; }
    }

    /// <summary>One upgrade level of an item; 1 is the first.</summary>
    public interface IUpgradeForItem : IHavePrice, IHaveId
    {
        byte UnlockLevel { get; set; }
        short ItemId { get; set; }
        byte Number { get; set; }
    }

    /// <summary>Base of every row that belongs to one player.</summary>
    public abstract class UserEntity;

    /// <summary>A catalog record of something that a player can own.</summary>
    public class ShopItem : CatalogModel, IUnlockLevel
    {
        public string LocalizationKey { get; set; }
        public virtual byte UnlockLevel { get; set; }

        public override string ToString() => $"{Id} ({Name})";
    }
}

namespace Halcyon.Core.InfoAttributes
{
    /// <summary>The server does not keep this property in its storage.</summary>
    [AttributeUsage(AttributeTargets.Property)]
    public sealed class NotMappedAttribute : Attribute;
}
