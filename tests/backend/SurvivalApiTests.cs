/*
 * Sends the scores of survival runs to the server and checks what they pay and what they add to
 * the profile. Rewards are steps of a ladder, each paid once a day, while every accepted run
 * counts as a battle. The server's own records decide about both, not the best score that the game
 * tells. RunIds let the server recognise a run that is sent again.
 */
using Halcyon.Battles.Requests;
using Xunit;

namespace Tests.Services;

public class SurvivalApiTests
{
    private const string Route = RoutePath.Battle.SendCollectedPoints;

    [Fact]
    public async Task EachRewardOfTheLadderIsPaidOnceADay()
    {
        await using Served served = await Served.Start();
        Caller player = await new Caller(served).SignIn("one");
        // the ladder begins with 100 cash at 100 points, medkits at 250, 150 cash at 500 and grenades at 900
        (int[] Runs, int ToldBest, int Cash, int Items, int Record, int Battles)[] evening =
        [
            ([99], 0, 0, 0, 99, 1),
            ([300], 0, 100, 1, 300, 2),
            ([200], 300, 0, 0, 300, 3),
            ([300], 0, 0, 0, 300, 4), // a game that missed the reply names too low a best
            ([500, 0], 0, 150, 0, 500, 6),
            ([950], 2000, 0, 1, 950, 7), // and one that another profile has played on too high a best
        ];
        // The steps build on each other for one player. The first 300 passes the marks at 100 and
        // 250 and is paid for both; the second 300 finds them paid and brings nothing.
        foreach (var step in evening)
        {
            var reply = await player.Ask<ChangesProfileResponse>(Route, new CollectedPoints(step.Runs, step.ToldBest));
            // A reply without payment has an empty list, whose sum is 0.
            Assert.Equal(step.Cash, reply.CurrencyChanges.Sum(change => change.SoftcurrencyCount));
            Assert.Equal(step.Items, reply.ConsumableRelations.Count);
            Assert.Equal(step.Record, (int)reply.User.RecordForInsanity);
            Assert.Equal(step.Battles, (int)reply.User.TotalBattlesCount);
        }
    }

    [Fact]
    public async Task ARunThatIsSentAgainCountsOnceEvenOnAnotherDay()
    {
        await using Served served = await Served.Start();
        Caller player = await new Caller(served).SignIn("one");
        Guid[] ids = [Guid.NewGuid(), Guid.NewGuid()];
        await player.Ask<ChangesProfileResponse>(Route, new CollectedPoints([300], 0) { RunIds = ids[..1] });
        // With the day reset, the ladder would pay again, so the id alone keeps the first run from
        // being rewarded twice.
        served.Edit(player, stored => stored.SurvivalDay = default);

        foreach (int _ in Enumerable.Range(0, 2))
        {
            var reply = await player.Ask<ChangesProfileResponse>(
                Route,
                new CollectedPoints([300, 50], 0) { RunIds = ids }
            );
            // The run of 300 is known and the run of 50 is new, which makes two battles, also when
            // both are sent once more.
            Assert.Equal(2, reply.User.TotalBattlesCount);
            // 50 lies below the first mark at 100, so any payment would come from the repeated
            // 300.
            Assert.Empty(reply.CurrencyChanges);
        }
    }

    [Fact]
    public async Task ImpossibleRunsAreRefused()
    {
        await using Served served = await Served.Start();
        Caller player = await new Caller(served).SignIn("one");
        // One impossible run is enough to refuse the whole list, as [500, -1] shows.
        foreach (int[]? runs in (int[]?[])[null, [], new int[101], [500, -1], [1_000_001]])
            Assert.Equal(ErrorCode.NotCorrectData, await player.Ask<ErrorCode>(Route, new CollectedPoints(runs!, 0)));
        // The 500 beside the -1 wasn't counted either.
        Assert.Equal(0, (int)(await player.Ask<User>(RoutePath.Users.GetUserProfile)).TotalBattlesCount);
    }
}
