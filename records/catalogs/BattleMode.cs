/*
 * Carries the rules of a battle mode as plain settable data: limits, times and scoring values. The
 * record does no work of its own apart from deriving Type from the inherited Id.
 */
namespace Halcyon.Catalogs;

/// <summary>The rules of one battle mode; its id is the mode's number.</summary>
public class BattleMode : CatalogModel, IEntity, IUnlockLevel
{
    public TimeSpan RespawnTime { get; set; }
    public string TitleLocalizationKey { get; set; }
    public string TargetLocalizationKey { get; set; }
    public byte UnlockLevel { get; set; }
    public int MaxPlayers { get; set; }

    /// <summary>A mode of two teams.</summary>
    public bool IsCommandMode { get; set; }
    public TimeSpan Duration { get; set; }
    /// <summary>
    /// Nullable like the scoring values below, so a value that was not given stays distinct from 0.
    /// </summary>
    public int? SelfKillBonus { get; set; }
    public int? IndependentKillBonus { get; set; }
    public float? UltimateCooldownMultiplayer { get; set; }
    public int? TimeForAds { get; set; }
    public int? PointsCommon { get; set; }
    public int? PointsMelee { get; set; }
    public int? PointsHead { get; set; }
    public int? PointCapture { get; set; }
    public int? KillCount { get; set; }
    public int? PointCount { get; set; }
    public float? SpeedBoost { get; set; }
    public int? RespawnCount { get; set; }
    public bool AvailableInRandom { get; set; }

    /// <summary>
    /// Computed from Id, so it is kept out of JSON and storage. The cast does not check that the id
    /// names a member.
    /// </summary>
    [JsonIgnore, NotMapped]
    public BattleModeType Type => (BattleModeType)Id;
}
