namespace Assets.Scripts.UI.LevelUP;

public sealed class BonusTableData { public int level, coins, energy; }

/// What a level brings besides its reward.
[Dormant("Nothing asks for the bonuses of a level.")]
public sealed class LevelBonusTable : Component
{
    private BonusTableData[] _levelBonus = [];
    private Dictionary<int, int>? _coins, _energy;

    /// 0 for a level that the table doesn't have.
    public int GetCoinsCountForLevel(int level) => (_coins ??= _levelBonus.ToDictionary(row => row.level, row => row.coins)).GetValueOrDefault(level);
    public int GetEnergyCountForLevel(int level) => (_energy ??= _levelBonus.ToDictionary(row => row.level, row => row.energy)).GetValueOrDefault(level);
}
