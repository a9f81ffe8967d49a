namespace Grimwall.Scripts.DataTransfer.NadirDataModel.Catalog;

public sealed class ProgressLevels : BaseCatalog<ProgressLevel>
{
    public int GetMaxLevel() => Items.Max(level => level.Number);

    /// <summary>The row of a level; falls back to the player's own level when there is none.</summary>
    public ProgressLevel GetLevelModel(int levelNumber) =>
        Find(Math.Clamp(levelNumber, 0, GetMaxLevel())) ?? Find(GameParams.Level.Value) ?? Items.First();

    private ProgressLevel? Find(int number)
    {
        foreach (ProgressLevel level in Items)
            if (level.Number == number)
                return level;
        return null;
    }

    public ProgressLevel GetCurrentLevelModel() => GetLevelModel(GameParams.Level.Value);

    public bool TryGetCutLevelModel(out ProgressLevel nextLevel) => (nextLevel = GetCurrentLevelModel()) is not null;
}

/// <summary>The catalog of divisions: the ranks that match points earn.</summary>
public sealed class Divisions : BaseCatalog<Division>
{
    private static int Current => GameParams.Division.Value;

    /// <summary>The number of the highest division that the points reach; 0 below the first.</summary>
    public int GetMaxNumberDivision(int matchMakingPoints) =>
        Items
            .Where(division => division.Points <= matchMakingPoints)
            .Select(division => (int)division.Number)
            .DefaultIfEmpty()
            .Max();

    public Division? GetDivisionModel(short divisionID) => GetItem(divisionID);

    public Division? GetDivisionModel(int number) => Items.FirstOrDefault(division => division.Number == number);

    public Division? GetUserDivisionModel() => GetDivisionModel(Current);

    public Division? GetPreviousUserDivisionModel() =>
        Items.Where(division => division.Number < Current).MaxBy(division => division.Number);

    public Division? GetNextUserDivisionModel() =>
        Items.Where(division => division.Number > Current).MinBy(division => division.Number);
}
