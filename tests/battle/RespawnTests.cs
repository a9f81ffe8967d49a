/*
 * Checks where players appear, on a small map written as a template with points A, B and C. Map
 * sets the team mode and creates the map, the loop has to run before its points can be used, and
 * Names then shows which points a team can get.
 */
using Xunit;

public sealed class RespawnTests : IDisposable
{
    private readonly OwnContent _content = new();

    public void Dispose()
    {
        // The mode is static and would outlast this test.
        BattleController.TeamMode = false;
        _content.Dispose();
    }

    private Node Map(bool teams)
    {
        BattleController.TeamMode = teams;
        _content.Write(
            "Map",
            """
            <Object Name="Map">
              <RespawnObstacleController/>
              <RespawnFacade _firstTeamRespawn="@A @B" _secondTeamRespawn="@C" _sharedRespawns="@A @C"/>
              <Object Name="A" Position="0 0 0"/> <Object Name="B" Position="20 0 0"/> <Object Name="C" Position="40 0 0"/>
            </Object>
            """
        );
        return PrefabLoader.CreateObject("Map")!;
    }

    /// <summary>
    /// Sixty draws stand for the whole set: with two equally likely points, missing one has a
    /// chance of 1 in 2^59.
    /// </summary>
    private static string Names(int team) =>
        string.Concat(Enumerable.Range(0, 60).Select(_ => RespawnFacade.GetRespawn(team).Name).Distinct().Order());

    [Fact]
    public void WhoWaitsForTheMapIsCalledOnceItStands()
    {
        string calls = "";
        RespawnFacade.OnExist(() => calls += "early ");
        Map(teams: true);
        Assert.Equal("", calls);
        Loop.Run(0.1f);
        RespawnFacade.OnExist(() => calls += "late ");
        Assert.Equal("early late ", calls);
    }

    [Fact]
    public void EachTeamHasItsPointsAndEnemiesMinesAreAvoided()
    {
        Map(teams: true);
        Loop.Run(0.1f);
        Assert.Equal(("AB", "C", "C"), (Names(1), Names(2), Names(77)));

        // The enemy's mine 5 away from A rules A out for team 1, while its own mine beside B
        // doesn't count.
        int mine = RespawnObstacleController.AddObstacle(2, new(0, 0, 5));
        int own = RespawnObstacleController.AddObstacle(1, new(20, 0, 1));
        Assert.Equal((0, 1, "B"), (mine, own, Names(1)));
        RespawnObstacleController.AddObstacle(2, new(20, 0, 4));
        Assert.Equal("AB", Names(1)); // nowhere is safe: anywhere then
        RespawnObstacleController.RemoveObstacle(mine);
        Assert.Equal("A", Names(1));
    }

    [Theory]
    [InlineData(1.4f, true)]
    [InlineData(1.5f, false)]
    public void NobodyAppearsInsideAnother(float distance, bool near)
    {
        // 1.4 squared is 1.96 and 1.5 squared is 2.25, which agrees with 2 being a limit on the
        // squared distance.
        var target = new Node("somebody") { Position = new(distance, 0, 0) };
        target.Add<NetworkView>();
        TeamController.AddTarget(target.Add<Aim.TargetableObject>());
        Assert.Equal(near, RespawnPointFinderBase.PlayerIsNear(Vector3.Zero, 2));
    }
}
