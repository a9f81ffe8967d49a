namespace Grimwall;

/// <summary>The points of each survival battle that was fought without the server.</summary>
public sealed class CacheInsanity : ICacheChangeItem
{
    private const string PREFS_KEY = "Cache_Insanity";
    private const string REWARD_CACHED_VALUE_KEY = "CacheInsanityValue";
    private const string REWARD_CACHED_DATE_KEY = "CacheInsanityDate";

    private List<int> data = [];
    private static PreferenceStore Store => Preferences.Protected;

    public bool IsExist => Store.Has(PREFS_KEY);
    public bool IsLoadDone { get; private set; }

    public void Save(int points)
    {
        data = [.. Read(), points];
        Store.Set(PREFS_KEY, Json.Write(data));
    }

    private static List<int> Read() => CacheChanges.TryRead(PREFS_KEY, out List<int>? points) ? points : [];

    public void Load()
    {
        IsLoadDone = false;
        data = Read();
        if (data.Count == 0)
            IsLoadDone = true;
        else
            Send(data.Count).Forget();
    }

    private async Task Send(int count)
    {
        try
        {
            IResponseHandler<ChangesProfileResponse> reply = SendPointsToBase([.. data], ServerActions.UpdateProfile);
            await Tasks.Until(() => reply.IsDone);
            if (reply.Exception is not null)
                return;
            List<int> left = Read(); // another battle may have ended meanwhile
            left.RemoveRange(0, Math.Min(count, left.Count));
            if (left.Count == 0)
                Store.Delete(PREFS_KEY);
            else
                Store.Set(PREFS_KEY, Json.Write(left));
        }
        finally
        {
            IsLoadDone = true;
        }
    }

    public static void SendPointsToBase(int points, Action<ChangesProfileResponse> onReply) =>
        SendPointsToBase([points], onReply);

    public static IResponseHandler<ChangesProfileResponse> SendPointsToBase(
        int[] points,
        Action<ChangesProfileResponse> onReply
    )
    {
        // raised only by a reply: points that have to be sent again must not count as reported
        return BattlesApi
            .Battles.SendCollectedPoints(new(points, TodaysMaximum))
            .Subscribe(changes =>
            {
                TodaysMaximum = Math.Max(TodaysMaximum, points.Max());
                onReply(changes);
            });
    }

    private static int TodaysMaximum
    {
        get
        {
            bool isFromToday =
                long.TryParse(Store.GetText(REWARD_CACHED_DATE_KEY), out long stored)
                && DateTime.FromBinary(stored) is var date
                && (date.Day, date.Month) == (Clock.Now.Day, Clock.Now.Month);
            if (isFromToday)
                return Store.GetInt(REWARD_CACHED_VALUE_KEY);
            return TodaysMaximum = 0;
        }
        set
        {
            Store.Set(REWARD_CACHED_VALUE_KEY, value);
            Store.Set(REWARD_CACHED_DATE_KEY, Clock.Now.ToBinary().ToString());
        }
    }
}
