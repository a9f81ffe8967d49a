namespace Assets.Scripts.UI.LevelUP;

public sealed class BonusTableData
{
    public int level;
    public int coins;
    public int energy;
}

/// <summary>The bonus coins and energy that each level grants besides its reward.</summary>
[Dormant("Nothing asks for the bonuses of a level.")]
public sealed class LevelBonusTable : Component
{
    [FromTemplate]
    private BonusTableData[] _levelBonus = [];
    private Dictionary<int, int>? _coins;
    private Dictionary<int, int>? _energy;

    /// <summary>The bonus coins for a level; 0 for one that isn't in the table.</summary>
    public int GetCoinsCountForLevel(int level) =>
        (_coins ??= _levelBonus.ToDictionary(row => row.level, row => row.coins)).GetValueOrDefault(level);

    public int GetEnergyCountForLevel(int level) =>
        (_energy ??= _levelBonus.ToDictionary(row => row.level, row => row.energy)).GetValueOrDefault(level);
}
