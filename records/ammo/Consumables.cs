/*
 * Describes grenades and med kits as the shop sells them, and the player's stock of them. Grenade
 * and MedKit add their own combat figures to what Consumable holds for both. A UserConsumable row
 * names its item by ConsumableId and tells its kind by Type.
 */
namespace Halcyon.Ammo.Consumables;

/// <summary>
/// Grenade and MedKit have the same numbers here as in SlotType. There is no member for 0, so a
/// Type that was not set matches neither kind.
/// </summary>
public enum ConsumableType : byte
{
    Grenade = 4,
    MedKit = 5,
}

public class Consumable : ShopItem, IHavePrice, IEntity
{
    public int PackCount { get; set; }
    public int DefaultCount { get; set; }
    public string TitleLocalizationKey { get; set; }
    public string DescriptionLocalizationKey { get; set; }

    /// <summary>Base name of the item's picture, model and title.</summary>
    public string Icon { get; set; }
    public ItemType Price { get; set; }
    public short? PriceId { get; set; }

    /// <summary>Of one pack.</summary>
    public int? PriceValue { get; set; }
    public RarityType Rarity { get; set; }
    public ItemType? ItemTypeForShards { get; set; }
}

public class Grenade : Consumable
{
    public float DamageModifier { get; set; }
    public float Damage { get; set; }
    public float Radius { get; set; }
    public int BattleCount { get; set; }
    public float DetonationTime { get; set; }
    public float BattleCooldown { get; set; }
}

public class MedKit : Consumable
{
    public int HealthPercent { get; set; }

    /// <summary>Hit points restored in all.</summary>
    public float HealAmount { get; set; }
    public float HealInterval { get; set; }
    public TimeSpan Duration { get; set; }
}

/// <summary>How many of one consumable the player holds; in a profile change, how many more.</summary>
public class UserConsumable : UserEntity, IPropertySourceResponse, IEntity, IUserItem
{
    public short ConsumableId { get; set; }
    public int Count { get; set; }
    public ConsumableType Type { get; set; }

    /// <summary>
    /// Not a database column, so a loaded row has the default here until code sets it.
    /// </summary>
    [NotMapped]
    public PropertySource Source { get; set; }

    /// <summary>
    /// Another name for ConsumableId, reached only through an IUserItem reference; writing it
    /// changes ConsumableId.
    /// </summary>
    short IUserItem.ItemId
    {
        get => ConsumableId;
        set => ConsumableId = value;
    }
}
