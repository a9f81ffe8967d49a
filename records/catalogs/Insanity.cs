namespace Halcyon.Catalogs;

/// <summary>One wave of the survival mode.</summary>
public class InsanityWaveData : CatalogModel, IEntity
{
    public int Num { get; set; }
    public int LootLevel { get; set; }
    [NotMapped] public InsanityWaveEnemyData[] InsanityWaveEnemyData { get; set; }

    [JsonIgnore] public override string Name => $"wave_{Num}";

    public int GetEnemiesCount() => InsanityWaveEnemyData.Sum(group => group.CommonCount + group.BossesCount);
}

/// <summary>One group of bots of a wave.</summary>
public class InsanityWaveEnemyData : CatalogModel, IEntity
{
    public short InsanityWaveDataId { get; set; }
    public int Level { get; set; }
    public int CommonCount { get; set; }
    public int BossesCount { get; set; }

    [JsonIgnore] public override string Name => $"wave_enemy_{Id}";
}

/// <summary>One reward on the survival mode's track of the day.</summary>
public class InsanityReward : CatalogModel, IReward, IEntity
{
    public short? ItemId { get; set; }
    public ItemType RewardType { get; set; }
    public int Count { get; set; }
    public short? RewardId { get; set; }
    /// <summary>The day's points from which it is earned.</summary>
    public int Points { get; set; }

    [JsonIgnore] public override string Name => $"reward_{Id}";
    ItemType IItemTypeOwner.ItemType => RewardType;
}
