/*
 * Describes a survival wave and its groups of bots, which point back to it through
 * InsanityWaveDataId.
 */
namespace Halcyon.Catalogs;

/// <summary>One wave of the survival mode.</summary>
public class InsanityWaveData : CatalogModel, IEntity
{
    public int Num { get; set; }
    public int LootLevel { get; set; }

    /// <summary>
    /// Not kept in storage, so it must be filled before GetEnemiesCount is called.
    /// </summary>
    [NotMapped]
    public InsanityWaveEnemyData[] InsanityWaveEnemyData { get; set; }

    [JsonIgnore]
    public override string Name => $"wave_{Num}";

    /// <summary>
    /// Groups of 5 + 1 and 3 + 0 give 9; an empty array gives 0.
    /// </summary>
    public int GetEnemiesCount() => InsanityWaveEnemyData.Sum(group => group.CommonCount + group.BossesCount);
}

/// <summary>One group of bots of a wave.</summary>
public class InsanityWaveEnemyData : CatalogModel, IEntity
{
    public short InsanityWaveDataId { get; set; }
    public int Level { get; set; }
    public int CommonCount { get; set; }
    public int BossesCount { get; set; }

    [JsonIgnore]
    public override string Name => $"wave_enemy_{Id}";
}
