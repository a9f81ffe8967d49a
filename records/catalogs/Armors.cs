/*
 * Holds armours, their upgrade levels and what bots wear. An ArmorLevel belongs to the Armor in
 * its ArmorId, and BotArmor picks one level by ArmorId and LevelNumber.
 */
namespace Halcyon.Catalogs;

public class Armor : ShopItem, IPrefabOwner, IUpgradableItemModel<ArmorLevel>, IEntity
{
    public string Prefab { get; set; }
    public RarityType Rarity { get; set; }
    public List<ArmorLevel> Levels { get; set; }

    /// <summary>
    /// Searches by Number, not by position, and returns the first match. With levels 1 to 3, asking
    /// for 4 gives null, so callers must check.
    /// </summary>
    public ArmorLevel? GetLevel(byte levelNumber) => Levels.Find(level => level.Number == levelNumber);
}

/// <summary>One upgrade level of an armour; reductions and improvements are percentages.</summary>
public class ArmorLevel : CatalogModel, IUpgradeForItem, IEntity
{
    public short ArmorId { get; set; }
    public float Speed { get; set; }
    public int ArmorCapacity { get; set; }
    public float ReductionHeadshot { get; set; }
    public float ReductionExplosive { get; set; }
    public int ExtraMedKit { get; set; }
    public float ImproveExplosive { get; set; }
    public float ReplenishSpeed { get; set; }
    public float ImproveHp { get; set; }
    public int ExtraGrenade { get; set; }
    public byte Number { get; set; }
    public byte UnlockLevel { get; set; }
    public ItemType Price { get; set; }
    public short? PriceId { get; set; }
    public int? PriceValue { get; set; }
    public ItemType? ItemTypeForShards { get; set; }

    /// <summary>
    /// Built from the ids, so armour 12 at level 3 is "12_3"; left out of the JSON because it can
    /// be rebuilt.
    /// </summary>
    [JsonIgnore]
    public override string Name => $"{ArmorId}_{Number}";
    /// <summary>
    /// Lets upgrade code treat armour and weapon levels alike; it reads and writes ArmorId.
    /// </summary>
    short IUpgradeForItem.ItemId
    {
        get => ArmorId;
        set => ArmorId = value;
    }
}

/// <summary>The armour that bots of one player level wear.</summary>
public class BotArmor : CatalogModel, IEntity
{
    public byte PlayerLevel { get; set; }
    public short ArmorId { get; set; }
    /// <summary>
    /// Matches ArmorLevel.Number, not its Id.
    /// </summary>
    public byte LevelNumber { get; set; }

    /// <summary>
    /// Armour 12 at level 3 for player level 5 reads "armor:12_p:5_level:3".
    /// </summary>
    [JsonIgnore]
    public override string Name => $"armor:{ArmorId}_p:{PlayerLevel}_level:{LevelNumber}";
}
