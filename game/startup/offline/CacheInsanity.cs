using Halcyon.Battles.Requests;

namespace Grimwall;

/// <summary>The points of each survival run that the server hasn't confirmed yet.</summary>
public sealed class CacheInsanity : ICacheChangeItem
{
    private const string PREFS_KEY = "Cache_Insanity";
    private const string IDS_KEY = "Cache_InsanityIds";
    private const string REWARD_CACHED_VALUE_KEY = "CacheInsanityValue";
    private const string REWARD_CACHED_DATE_KEY = "CacheInsanityDate";

    private static readonly DailyBest _confirmedToday = new(REWARD_CACHED_VALUE_KEY, REWARD_CACHED_DATE_KEY);

    /// <summary>Runs that a request is still trying to deliver; they must not be sent a second time.</summary>
    private readonly List<Run> _underWay = [];
    private static PreferenceStore Store => Preferences.Protected;
    private static string PointsKey => KnownStore.KeyFor(PREFS_KEY);
    private static string IdsKey => KnownStore.KeyFor(IDS_KEY);

    /// <summary>By the id the server knows a run that comes again because its reply was lost.</summary>
    private readonly record struct Run(int Points, Guid Id);

    public bool IsExist => Store.Has(PointsKey);
    public bool IsLoadDone { get; private set; }

    public void Save(int points) => Keep(points);

    private static Run Keep(int points)
    {
        var run = new Run(points, Guid.NewGuid());
        Write([.. Read(), run]);
        return run;
    }

    private static List<Run> Read()
    {
        if (!CacheChanges.TryRead(PointsKey, out List<int>? points))
            return [];
        CacheChanges.TryRead(IdsKey, out List<Guid>? ids);
        return [.. points.Select((score, i) => new Run(score, ids?.ElementAtOrDefault(i) ?? Guid.Empty))];
    }

    private static void Write(List<Run> runs)
    {
        if (runs.Count == 0)
        {
            Store.Delete(PointsKey);
            Store.Delete(IdsKey);
            return;
        }
        Store.Set(PointsKey, Json.Write(runs.Select(run => run.Points)));
        Store.Set(IdsKey, Json.Write(runs.Select(run => run.Id)));
    }

    public void Load() => SendStored().Forget();

    private async Task SendStored()
    {
        IsLoadDone = false;
        try
        {
            List<Run> data = Read();
            RemoveEach(data, _underWay);
            foreach (Run[] runs in data.Chunk(CollectedPoints.MostRuns))
            {
                IResponseHandler<ChangesProfileResponse> request = SendPointsToBase(runs, ServerActions.UpdateProfile)
                    // runs of an earlier day are paid today, and today's ladder must not promise their rewards again
                    .Subscribe(_ => WindowInsanityReward.DayBest.Raise(Best(runs)));
                await Tasks.Until(() => request.IsDone);
            }
        }
        finally
        {
            IsLoadDone = true;
        }
    }

    /// <summary>Sends a run that has just ended. It is stored first, so that no failure can lose it.</summary>
    public IResponseHandler<ChangesProfileResponse> SendPointsToBase(
        int points,
        Action<ChangesProfileResponse> onReply
    ) => SendPointsToBase([Keep(points)], onReply);

    private IResponseHandler<ChangesProfileResponse> SendPointsToBase(
        Run[] runs,
        Action<ChangesProfileResponse> onReply
    )
    {
        _underWay.AddRange(runs);
        var report = new CollectedPoints([.. runs.Select(run => run.Points)], _confirmedToday.Value)
        {
            RunIds = [.. runs.Select(run => run.Id)],
        };
        IResponseHandler<ChangesProfileResponse> request = BattlesApi
            .Battles.SendCollectedPoints(report)
            .Subscribe(reply =>
            {
                Confirm(runs);
                onReply(reply);
            });
        request.Otherwise(() => RemoveEach(_underWay, runs));
        return request;
    }

    private void Confirm(Run[] runs)
    {
        _confirmedToday.Raise(Best(runs));
        RemoveEach(_underWay, runs);
        List<Run> left = Read();
        RemoveEach(left, runs);
        Write(left);
    }

    private static int Best(Run[] runs) => runs.Max(run => run.Points);

    /// <summary>Removes one entry for each run, because two runs that were stored without an id may be equal.</summary>
    private static void RemoveEach(List<Run> list, IEnumerable<Run> runs)
    {
        foreach (Run run in runs)
            list.Remove(run);
    }
}
