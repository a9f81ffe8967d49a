using Xunit;

public sealed class MapTests
{
    public MapTests()
    {
        Tasks.Enter();
    }

    private static IEnumerable<Node> Below(string name)
    {
        foreach (Node child in Node.FindRoot(name)?.Children ?? [])
            if (child.Children.Count == 0)
                yield return child;
            else
                foreach (Node point in child.Children)
                    yield return point;
    }

    private static void Open(string map)
    {
        SceneLoad load = Scenes.Load(map)!;
        Assert.True(Loop.RunUntil(() => load.IsDone, 60));
    }

    [Theory]
    [InlineData("Assault")]
    [InlineData("TestMap")]
    public void EveryPointCanBeReached(string map)
    {
        Open(map);
        Node[] spawns = [.. Below("RespawnFacade")];
        Vector3 start = spawns[0].Position;
        var corners = new List<Vector3>();
        var lost = new List<string>();
        foreach (
            string group in new[]
            {
                "RespawnFacade",
                "WayPointsManager",
                "OnMapCoverManager",
                "PointsManager",
                "SceneObjectPlacer",
                "TestRangeObjects",
            }
        )
        foreach (Node point in Below(group))
        {
            Vector3 foot = group == "PointsManager" ? point.Position with { Y = 0 } : point.Position;
            if (!Navigation.NearestPoint(foot, 0.5f, out Vector3 ground) || !Navigation.Path(start, ground, corners))
                lost.Add($"{point.Name} {foot}");
        }
        Assert.Empty(lost);
        Assert.All(
            spawns,
            a => Assert.DoesNotContain(spawns, b => a != b && Vector3.Distance(a.Position, b.Position) < 1.5f)
        );
        // whoever appears sees where he is, not a wall or a post
        Assert.Empty(
            spawns
                .Where(point => FreeView(point, point.Forward) < 4)
                .Select(point => $"{point.Name} sees {FreeView(point, point.Forward):0.0} m")
        );
    }

    private static float FreeView(Node point, Vector3 way) =>
        Physics.SphereCast(
            point.Position + new Vector3(0, 1.6f, 0),
            0.15f,
            way,
            out RayHit hit,
            30,
            Layers.Mask("Default")
        )
            ? hit.Distance
            : 30;

    [Fact]
    public void StairsLeadUpAndNobodyGetsOut()
    {
        Open("Assault");
        var start = new Vector3(-32.6f, 0, -23.6f);
        var corners = new List<Vector3>();
        foreach (
            Vector3 high in new Vector3[]
            {
                new(-10, 4.2f, 18),
                new(-3, 4.2f, 17.4f),
                new(10, 4.2f, -18),
                new(-20, 4.2f, -27),
                new(20, 4.2f, 27),
            }
        )
            Assert.True(Navigation.Path(start, high, corners), $"No way leads up to {high}");
        for (float x = -60; x <= 60; x += 4)
        for (float z = -50; z <= 50; z += 4)
            if (MathF.Abs(x) > 42 || MathF.Abs(z) > 32)
                Assert.False(
                    Navigation.NearestPoint(new(x, 0, z), 3, out Vector3 outside),
                    $"One gets out to {outside}"
                );
    }
}
