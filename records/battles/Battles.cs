namespace Halcyon.Battles
{
    public enum BattleModeType : short
    {
        Undefined = 0,
        KillConfirm = 3,
        KingOfHill = 4,
        Mayhem = 5,
        TeamClassic = 6,
        TeamStandard = 7,
        TeamLastStand = 8,
        PointCapture = 9,
        Insanity = 10,
        Test = 100,
        Tutorial = 101,
    }

    public enum BattleState : byte
    {
        Starting = 1,
        InProgress = 2,
        Finished = 3,
    }

    public enum BattleResult : byte
    {
        None = 0,
        Draw = 1,
        Win = 2,
        Lose = 3,
    }

    public static class BattleModeTypeExt
    {
        public static short GetBattleModeId(this BattleModeType mode) => (short)mode;
    }

    public class BattleInfo : IEntity
    {
        public long Id { get; set; }
        public BattleState State { get; set; }
        public short BattleModeId { get; set; }
        public DateTime DateCreate { get; set; }
        public DateTime DateStart { get; set; }
        public DateTime DateComplete { get; set; }
        public short? MapId { get; set; }
    }

    /// <summary>The local player's battle result, as the game reports it to the server.</summary>
    public struct ComplexBattleResult
    {
        /// <summary>The server refuses a result with more kills than this, or with more damage by one weapon.</summary>
        public const int MostKills = 500;
        public const int MostDamage = 5_000_000;
        public const byte MostPlaces = 10;

        public BattleResult Result { get; set; }
        public short MapId { get; set; }
        public List<MedalType> Medals { get; set; }
        public List<WeaponBattleStatistic> WeaponStatistics { get; set; }
        public GrenadeBattleStatistic GrenadeStatistics { get; set; }
        public int PickUpWeaponCount { get; set; }

        /// <summary>The player's kills on the scoreboard, also those that no weapon or grenade has made.</summary>
        public int Kills { get; set; }

        /// <summary>By score, 1 is the first; 0 when the mode sets none.</summary>
        public byte Place { get; set; }

        /// <summary>The player's share of all points scored.</summary>
        public float Part { get; set; }

        /// <summary>
        /// The result as the server accepts it. Peers have a say in scores, kills and damage, and must not make it void.
        /// </summary>
        public readonly ComplexBattleResult WithinBounds() =>
            this with
            {
                Place = Math.Min(Place, MostPlaces),
                Part = Part > 0 ? Math.Min(Part, 1) : 0,
                Kills = Math.Clamp(Kills, 0, MostKills),
                PickUpWeaponCount = Math.Max(PickUpWeaponCount, 0),
                WeaponStatistics =
                [
                    .. WeaponStatistics.Select(row => new WeaponBattleStatistic
                    {
                        WeaponId = row.WeaponId,
                        WeaponType = row.WeaponType,
                        Damage = Math.Clamp(row.Damage, 0, MostDamage),
                        Kills = Math.Clamp(row.Kills, 0, MostKills),
                    }),
                ],
                GrenadeStatistics = new()
                {
                    Damage = Math.Clamp(GrenadeStatistics.Damage, 0, MostDamage),
                    Kills = Math.Clamp(GrenadeStatistics.Kills, 0, MostKills),
                    Count = Math.Max(GrenadeStatistics.Count, 0),
                },
            };

        public readonly bool AnyDamage(WeaponType weaponType) =>
            WeaponStatistics.Where(row => row.WeaponType == weaponType).Sum(row => (long)row.Damage) > 0;

        public readonly int GetKillsWithGrenades() => WeaponStatistics.Sum(row => row.Kills) + GrenadeStatistics.Kills;
    }

    public class WeaponBattleStatistic
    {
        public short WeaponId { get; set; }
        public WeaponType WeaponType { get; set; }
        public int Damage { get; set; }
        public int Kills { get; set; }
    }

    public struct GrenadeBattleStatistic
    {
        public int Damage { get; set; }
        public int Kills { get; set; }
        public int Count { get; set; }
    }

    public class FinishBattleRequest
    {
        public long BattleId { get; set; }
        public ComplexBattleResult BattleResult { get; set; }

        public FinishBattleRequest() { }

        public FinishBattleRequest(long battleId, ComplexBattleResult battleResult)
        {
            BattleId = battleId;
            BattleResult = battleResult;
        }
    }

    public class BattleRewardResponse
    {
        public int Exp { get; set; }
        public int ExpTotal { get; set; }
        public int SoftCurrencyCount { get; set; }
        public int SoftCurrencyTotal { get; set; }
        public int HardCurrencyCount { get; set; }
        public int HardCurrencyTotal { get; set; }
        public int MatchPointsChanges { get; set; }
        public int MatchPointsTotal { get; set; }
        public bool IsCanActivateAdsButton { get; set; }
        public DateTime RequestTime { get; set; }
    }

    public class MatchPointsChanged : IPropertySourceResponse
    {
        public int Value { get; set; }

        [NotMapped]
        public PropertySource Source { get; set; }
    }

    public class TeamBattleSettings
    {
        public TimeSpan Duration { get; set; }
        public int KillsForWin { get; set; }
    }

    /// <summary>A ranking tier. A player is in the highest division whose points he has reached.</summary>
    public class Division : CatalogModel, IEntity
    {
        public byte Number { get; set; }
        public string Prefab { get; set; }
        public int Points { get; set; }
        public string NameLocalizationKey { get; set; }
    }
}

namespace Halcyon.Battles.Requests
{
    /// <summary>Survival runs to report, one score each.</summary>
    public class CollectedPoints(int[] points, int maxDayPoints)
    {
        /// <summary>How many runs one request may report.</summary>
        public const int MostRuns = 100;

        public int[] Points { get; set; } = points;

        /// <summary>An id for each score, so that a run which is sent again counts once. Empty for an unknown one.</summary>
        public Guid[]? RunIds { get; set; }

        /// <summary>The highest score that this game has reported today. The services go by their own figure.</summary>
        public int MaxDayPoints { get; set; } = maxDayPoints;
    }
}

namespace Halcyon.Battles.Bots
{
    public enum BotRarityType : byte
    {
        Common = 0,
        Legendary = 1,
    }

    /// <summary>How strong, armed and watchful bots are for a player of one level or number of battles.</summary>
    public class BotRule : CatalogModel, IEntity
    {
        public bool IsFriendly { get; set; }
        public byte PlayerLevel { get; set; }
        public byte PlayerBattleCount { get; set; }
        public float DamageMod { get; set; }
        public float HealthMod { get; set; }
        public float DamageResistanceMod { get; set; }
        public byte MaxWeaponLevel { get; set; }
        public byte MinWeaponLevel { get; set; }
        public short FovMod { get; set; }
        public float RangeMod { get; set; }
        public float RotationSpeed { get; set; }
        public int FakeTargetsCount { get; set; }
        public BotRarityType RarityType { get; set; }
    }

    public class BotCharacter : CatalogModel, IEntity
    {
        public short RuleId { get; set; }
        public short CharacterId { get; set; }

        [JsonIgnore, NotMapped]
        public override string Name => $"bot_{RuleId}_char_{CharacterId}";
    }
}
