namespace Backend;

/// <summary>How far a battle, or what a player has, brings a quest of each target type.</summary>
public static class QuestTargets
{
    /// <summary>A battle's result, checked, with the cash that it paid.</summary>
    public sealed record Battle(ComplexBattleResult Result, int Cash, CatalogsAllResponse All)
    {
        public IEnumerable<WeaponBattleStatistic> Weapons => Result.WeaponStatistics ?? [];
        public int GrenadeKills => Result.GrenadeStatistics.Kills;

        /// <summary>The knife has no row among the weapons, but each of its kills earns a medal.</summary>
        public int KnifeKills => Result.Medals?.Count(medal => medal == MedalType.MeleeTag) ?? 0;

        public int Damage(WeaponType type) =>
            Weapons.Where(row => All.Weapons[row.WeaponId].Type == type).Sum(row => row.Damage);
    }

    /// <summary>Targets to which each battle adds.</summary>
    public static readonly IReadOnlyDictionary<QuestTargetType, Func<Battle, int>> Counted = new Dictionary<
        QuestTargetType,
        Func<Battle, int>
    >
    {
        [QuestTargetType.SimplePlay] = _ => 1,
        [QuestTargetType.SimpleWins] = battle => battle.Result.Result == BattleResult.Win ? 1 : 0,
        [QuestTargetType.Take1Or2Or3Place] = battle => battle.Result.Place is >= 1 and <= 3 ? 1 : 0,
        [QuestTargetType.EarnCashInBattle] = battle => battle.Cash,
        [QuestTargetType.SMGDamage] = battle => battle.Damage(WeaponType.SMG),
        [QuestTargetType.AssaultRifleDamage] = battle => battle.Damage(WeaponType.AssaultRifle),
        [QuestTargetType.ShotgunDamage] = battle => battle.Damage(WeaponType.Shotgun),
        [QuestTargetType.RifleDamage] = battle => battle.Damage(WeaponType.SniperRifle),
        [QuestTargetType.EliminateWithGrenade] = battle => battle.GrenadeKills,
        [QuestTargetType.EliminateWithKnife] = battle => battle.KnifeKills,
        [QuestTargetType.SimpleEliminate] = battle => battle.Result.Kills,
    };

    /// <summary>
    /// Targets that are measured on what the player has. Counting purchases instead would leave somebody who owns
    /// everything with a quest that he can't finish.
    /// </summary>
    public static readonly IReadOnlyDictionary<QuestTargetType, Func<Player, CatalogsAllResponse, int>> Measured =
        new Dictionary<QuestTargetType, Func<Player, CatalogsAllResponse, int>>
        {
            [QuestTargetType.ReachLevel] = (player, _) => player.Profile.Level,
            [QuestTargetType.CollectPrimaryWeapon] = (player, all) => Primaries(player, all).Count(),
            [QuestTargetType.UpgradePrimaryWeapon] = (player, all) => Primaries(player, all).Sum(row => row.Level - 1),
            [QuestTargetType.PrimaryWeaponBuy] = (player, all) =>
                Primaries(player, all).Count(row => HasPrice(all.Weapons[row.WeaponId].Levels[0])),
            [QuestTargetType.CharacterBuy] = (player, all) =>
                player.Characters.Count(row => HasPrice(all.Characters.GetValueOrDefault(row.CharacterId))),
        };

    /// <summary>Whether anything ever advances this quest. A measured one would be a gift each day as a daily quest.</summary>
    public static bool CanBeReached(Quest quest) =>
        quest.TargetType == QuestTargetType.Simple
        || Counted.ContainsKey(quest.TargetType)
        || (Measured.ContainsKey(quest.TargetType) && quest.Type == QuestType.Main);

    private static IEnumerable<UserWeapon> Primaries(Player player, CatalogsAllResponse all) =>
        player.Weapons.Where(row => all.Weapons.GetValueOrDefault(row.WeaponId)?.Slot == SlotType.WeaponPrimary);

    private static bool HasPrice(IHavePrice? item) => item is { Price: not ItemType.None };
}
