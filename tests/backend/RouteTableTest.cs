/*
 * Posts an empty request to each route constant under RoutePath and collects those the server
 * fails to handle. The result must equal _unserved exactly, so a route that gains a handler has to
 * leave that list.
 */
using Xunit;

namespace Tests.Services;

public class RouteTableTest
{
    /// <summary>The game has operations for these, but never calls them.</summary>
    private static readonly string[] _unserved =
    [
        RoutePath.BattlePass.TakeOrdinaryReward,
        RoutePath.BattlePass.TakePremiumReward,
        RoutePath.BattlePass.TakeFreePoints,
        RoutePath.Battle.SkipTrainingBattle,
        RoutePath.Catalogs.ReloadAllCatalogsFromDatabase,
        RoutePath.Friends.Act,
        RoutePath.Friends.GetFatAlone,
        RoutePath.Purchases.InnerBuy,
        RoutePath.Quests.SetValDaily,
    ];

    [Fact]
    public async Task EveryRouteThatTheGameCallsIsServed()
    {
        await using Served served = await Served.Start();
        Caller player = await new Caller(served).SignIn("one");
        // Listing the player as a developer lets the requests get past that check.
        File.WriteAllText(Path.Combine(served.Data, "developers.txt"), player.UserId.ToString());
        // Other error codes count as served, since a request without fields may rightly be
        // refused.
        List<string> failures = [Json.Write(ErrorCode.NotFound), Json.Write(ErrorCode.UnknownError)];

        List<string> failed = [];
        foreach (string route in Routes(typeof(RoutePath)))
            if (failures.Contains(await player.Post(route)))
                failed.Add(route);

        Assert.Equal(_unserved.Order(), failed.Order());
    }

    /// <summary>
    /// Walks nested classes recursively. GetRawConstantValue works only on constants, so another
    /// kind of public field there would throw.
    /// </summary>
    private static IEnumerable<string> Routes(Type area) =>
        area.GetFields()
            .Select(field => (string)field.GetRawConstantValue()!)
            .Concat(area.GetNestedTypes().SelectMany(Routes));
}
