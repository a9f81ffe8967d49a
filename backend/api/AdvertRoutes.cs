namespace Backend;

/// <summary>The routes that pace the adverts and pay for those that were watched.</summary>
public static class AdvertRoutes
{
    /// <summary>The game's copy of the server clock lags a little, and must not take "now" for the future.</summary>
    private static readonly TimeSpan _clockLag = TimeSpan.FromSeconds(30);

    public static object GetNextTime(Call call)
    {
        AdsRule rule = Rule(call);
        if (PauseEnd(call, rule) is { } end)
            return end;
        // nobody reports a watched interstitial, so it counts when it is allowed
        if (IsInterstitial(rule))
            Count(call, rule);
        return call.Now - _clockLag;
    }

    public static object WatchAd(Call call)
    {
        AdsRule rule = Rule(call);
        if (IsInterstitial(rule) || PauseEnd(call, rule) != null)
            throw new Refusal(ErrorCode.AdNotReady);
        DateTime next = Count(call, rule);
        call.Changes.GiveReward(rule.RewardId, PropertySource.Ads);
        return new WatchAdResponse { NextWatchTime = next, ChangesProfile = call.Changes.Reply };
    }

    private static AdsRule Rule(Call call) =>
        call.Catalogs.All.AdsRules.GetValueOrDefault(call.Short("ruleId"))
        ?? throw new Refusal(ErrorCode.NotCorrectParams);

    private static bool IsInterstitial(AdsRule rule) => rule.Event == AdsEvent.ChestOpened;

    /// <summary>Null when an advert is allowed now. The rules of one event share their pause, whatever the language.</summary>
    private static DateTime? PauseEnd(Call call, AdsRule rule) =>
        call.Player.Adverts.GetValueOrDefault(rule.Event)?.NextTime is { } next && next > call.Now ? next : null;

    /// <summary>Counts one advert and returns the end of the pause after it.</summary>
    private static DateTime Count(Call call, AdsRule rule)
    {
        if (!call.Player.Adverts.TryGetValue(rule.Event, out UserAds? watched))
            call.Player.Adverts[rule.Event] = watched = new();
        bool beginsPeriod =
            watched.PeriodAdWatched >= rule.PeriodAdsCount
            || call.Now - watched.LastAdWatched >= rule.ClearPeriodInterval;
        watched.PeriodAdWatched = beginsPeriod ? 1 : watched.PeriodAdWatched + 1;
        watched.TotalAdWatched++;
        watched.AdsRuleId = rule.Id;
        watched.LastAdWatched = call.Now;
        call.Player.Profile.LastAdWatched = call.Now;

        bool endsPeriod = watched.PeriodAdWatched >= rule.PeriodAdsCount;
        DateTime next = call.Now + (endsPeriod ? rule.PauseBetweenPeriod : rule.PauseBetweenAds);
        watched.NextTime = next;
        return next;
    }
}
