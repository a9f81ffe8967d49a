/*
 * Creates a row for a figure on first use and keeps it by its key. Later calls with that key only
 * refill the row. The same key also goes to Init for the row's title.
 */
namespace Grimwall;

/// <summary>Keeps the figures of a survival run's result, one for each title.</summary>
public sealed class WindowInsanityRewardStatisticController
{
    public const string TOTAL_SCORE_LOCALIZATION = "current_score";
    public const string BEST_SCORE_LOCALIZATION = "last_record";
    public const string DEFEATED_LOCALIZATION = "kills";
    public const string DEFEATED_BOSS_LOCALIZATION = "kills_special";

    private readonly Dictionary<string, WindowInsanityRewardStatistic> _createdList = [];

    public WindowInsanityRewardStatistic CreateSlot(
        WindowInsanityRewardStatistic template,
        Node holder,
        string key,
        int value
    )
    {
        if (!_createdList.TryGetValue(key, out WindowInsanityRewardStatistic? row))
        {
            row = PrefabLoader.CreateObject(template, holder)!;
            row.Node.Active = true;
            _createdList[key] = row;
        }
        // Runs for new and kept rows alike, so a second showing replaces the old value.
        row.Init(key, value);
        return row;
    }
}
