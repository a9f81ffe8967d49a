using Halcyon.Battles.Requests;

namespace Grimwall;

/// <summary>The points of each survival run that the server hasn't confirmed yet.</summary>
public sealed class CacheInsanity : ICacheChangeItem
{
    private const string PREFS_KEY = "Cache_Insanity";
    private const string REWARD_CACHED_VALUE_KEY = "CacheInsanityValue";
    private const string REWARD_CACHED_DATE_KEY = "CacheInsanityDate";

    private static readonly DailyBest _confirmedToday = new(REWARD_CACHED_VALUE_KEY, REWARD_CACHED_DATE_KEY);

    /// <summary>Runs that a request is still trying to deliver; they must not be sent a second time.</summary>
    private readonly List<int> _underWay = [];
    private static PreferenceStore Store => Preferences.Protected;
    private static string PointsKey => KnownStore.KeyFor(PREFS_KEY);

    public bool IsExist => Store.Has(PointsKey);
    public bool IsLoadDone { get; private set; }

    public void Save(int points) => Write([.. Read(), points]);

    private static List<int> Read() => CacheChanges.TryRead(PointsKey, out List<int>? points) ? points : [];

    private static void Write(List<int> runs)
    {
        if (runs.Count == 0)
            Store.Delete(PointsKey);
        else
            Store.Set(PointsKey, Json.Write(runs));
    }

    public void Load() => SendStored().Forget();

    private async Task SendStored()
    {
        IsLoadDone = false;
        try
        {
            List<int> data = Read();
            RemoveEach(data, _underWay);
            foreach (int[] runs in data.Chunk(CollectedPoints.MostRuns))
            {
                IResponseHandler<ChangesProfileResponse> request = SendPointsToBase(runs, ServerActions.UpdateProfile)
                    // runs of an earlier day are paid today, and today's ladder must not promise their rewards again
                    .Subscribe(_ => WindowInsanityReward.DayBest.Raise(runs.Max()));
                await Tasks.Until(() => request.IsDone);
            }
        }
        finally
        {
            IsLoadDone = true;
        }
    }

    /// <summary>Sends a run that has just ended. It is stored first, so that no failure can lose it.</summary>
    public IResponseHandler<ChangesProfileResponse> SendPointsToBase(int points, Action<ChangesProfileResponse> onReply)
    {
        Save(points);
        return SendPointsToBase([points], onReply);
    }

    private IResponseHandler<ChangesProfileResponse> SendPointsToBase(
        int[] points,
        Action<ChangesProfileResponse> onReply
    )
    {
        _underWay.AddRange(points);
        IResponseHandler<ChangesProfileResponse> request = BattlesApi
            .Battles.SendCollectedPoints(new(points, _confirmedToday.Value))
            .Subscribe(reply =>
            {
                Confirm(points);
                onReply(reply);
            });
        request.Otherwise(() => RemoveEach(_underWay, points));
        return request;
    }

    private void Confirm(int[] points)
    {
        _confirmedToday.Raise(points.Max());
        RemoveEach(_underWay, points);
        List<int> left = Read();
        RemoveEach(left, points);
        Write(left);
    }

    /// <summary>Removes one entry for each value, because two runs may have the same points.</summary>
    private static void RemoveEach(List<int> runs, IEnumerable<int> values)
    {
        foreach (int value in values)
            runs.Remove(value);
    }
}
