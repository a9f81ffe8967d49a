/*
 * Takes in the points of finished survival runs, pays the rewards that they newly reach today and
 * updates records and battle counts. Runs whose ids are already stored are dropped first, so a
 * request sent twice isn't paid or counted twice when it carries ids.
 */
using Halcyon.Battles.Requests;

namespace Backend;

/// <summary>The survival mode's route. Each reward of its ladder is paid once a day.</summary>
public static class SurvivalRoutes
{
    private const int MostPoints = 1_000_000;

    public static object CollectPoints(Call call)
    {
        CollectedPoints request = call.Data<CollectedPoints>();
        if (request.Points is not { Length: > 0 and <= CollectedPoints.MostRuns } sent)
            throw new Refusal(ErrorCode.NotCorrectData);
        // Without ids each run gets Guid.Empty, which isn't stored below, so such runs aren't
        // taken for repeats.
        Guid[] ids = request.RunIds ?? new Guid[sent.Length];
        if (ids.Length != sent.Length || sent.Any(points => points is < 0 or > MostPoints))
            throw new Refusal(ErrorCode.NotCorrectData);

        Player player = call.Player;
        int[] runs = [.. sent.Where((_, i) => !player.SurvivalRuns.Contains(ids[i]))];
        if (runs.Length == 0)
            return call.Changes.Reply;
        // Union puts new ids behind the old ones, so TakeLast drops the oldest.
        player.SurvivalRuns =
        [
            .. player.SurvivalRuns.Union(ids.Where(id => id != Guid.Empty)).TakeLast(CollectedPoints.MostRuns),
        ];

        DateTime today = ServerClock.Today;
        int best = runs.Max();
        // A best from another day counts as 0, which opens the whole ladder again.
        int bestOfToday = player.SurvivalDay == today ? player.SurvivalDayBest : 0;
        // With 300 as today's best and 500 now, rows from 301 to 500 points are paid.
        call.Changes.GiveItems(
            call.Catalogs.All.InsanityRewards.Values.Where(row => row.Points > bestOfToday && row.Points <= best)
                .Select(row => new RewardItem
                {
                    Type = row.RewardType,
                    ItemId = row.ItemId,
                    Count = row.Count,
                }),
            PropertySource.FinishBattle
        );

        player.SurvivalDay = today;
        player.SurvivalDayBest = Math.Max(bestOfToday, best);
        player.Profile.RecordForInsanity = Math.Max(player.Profile.RecordForInsanity, best);
        UserCharacterStatistic statistic = player.Statistic(player.Loadout.CharacterId);
        player.Profile.TotalBattlesCount += runs.Length;
        statistic.MatchTotal += runs.Length;
        call.Changes.RecordStatistic(statistic);
        return call.Changes.Reply;
    }
}
