/*
 * Checks the geometry of the battle maps by loading the real scene and asking navigation, physics
 * and the drawn faces about it. Each test opens its map first, then takes its positions from the
 * children of named root nodes through Below. Some tests only query the loaded scene, while others
 * put runners or a walker into it and advance the loop. The tests gather spots, paths or counts
 * and compare them with limits in metres, seconds or shares.
 */
using Xunit;

public sealed class MapTests
{
    public MapTests()
    {
        // Comes before any scene is loaded, since Open starts a load and then drives the loop
        // until it is done.
        Tasks.Enter();
    }

    /// <summary>
    /// Flattens one level of grouping: a child without children is a point itself, and a child with
    /// children is replaced by them. Deeper nodes are not visited. A root that the map doesn't have
    /// yields nothing, so a group that is missing from a map adds no points to the check.
    /// </summary>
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

    public static TheoryData<string> BattleMaps => ["Assault", "Alleyway", "Dustyard", "Terminal", "Roof"];

    [Theory]
    [MemberData(nameof(BattleMaps))]
    [InlineData("TestMap")]
    public void EveryPointCanBeReached(string map)
    {
        Open(map);
        Node[] spawns = [.. Below("RespawnFacade")];
        // One start is enough: if paths lead from the first spawn to two places, both belong to
        // the same connected ground.
        Vector3 start = spawns[0].Position;
        var corners = new List<Vector3>();
        var lost = new List<string>();
        foreach (
            string group in new[]
            {
                "RespawnFacade",
                "WayPointsManager",
                "OnMapCoverManager",
                "SceneObjectPlacer",
                "TestRangeObjects",
            }
        )
        foreach (Node point in Below(group))
        {
            Vector3 foot = point.Position;
            // A point is lost if there is no walkable ground within 0.5 m of it, or if no path
            // leads from the start to that ground. The lost ones are gathered instead of failing
            // at once, so the message lists them together.
            if (!Navigation.NearestPoint(foot, 0.5f, out Vector3 ground) || !Navigation.Path(start, ground, corners))
                lost.Add($"{point.Name} {foot}");
        }
        Assert.True(lost.Count == 0, string.Join(", ", lost));
        // No two different spawns may be closer than 1.5 m, so that players who appear at the same
        // time don't stand in each other.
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

    /// <summary>
    /// Casts a ball of 0.15 m radius from 1.6 m above the point, so a thin post beside the exact
    /// line of sight counts as well. Without a hit within 30 m the result is 30, which means "at
    /// least that far".
    /// </summary>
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
        // Samples a grid of 4 m outside the rectangle of 42 by 32 m from the middle. The first
        // column tested beyond x = 42 is 44, and with its search radius of 3 m it finds walkable
        // ground from about 41 on. A hit there means that the walkable area leaks out of the map.
        for (float x = -60; x <= 60; x += 4)
        for (float z = -50; z <= 50; z += 4)
            if (MathF.Abs(x) > 42 || MathF.Abs(z) > 32)
                Assert.False(
                    Navigation.NearestPoint(new(x, 0, z), 3, out Vector3 outside),
                    $"One gets out to {outside}"
                );
    }

    [Theory]
    [MemberData(nameof(BattleMaps))]
    public void TeamsStartUnseenAndEquallyFarFromTheMiddle(string map)
    {
        Open(map);
        Vector3[] first = Spawns("FirstTeam");
        Vector3[] second = Spawns("SecondTeam");
        var eye = new Vector3(0, 1.64f, 0);
        // Compares every spawn of one team with every spawn of the other at eye height. A line
        // that hits nothing on the map layers is a free view and lands in the list, which must
        // stay empty.
        Assert.Empty(
            from one in first
            from other in second
            where !Physics.Line(one + eye, other + eye, Layers.Map)
            select $"{one} sees {other}"
        );
        // The ratio of the average walking distances may differ from 1 by 8 percent. With 50 m for
        // one team, the other may have roughly 46.3 to 54.3 m.
        Assert.InRange(first.Average(WayToTheMiddle) / second.Average(WayToTheMiddle), 0.92f, 1.08f);
    }

    /// <summary>
    /// The team is told from the beginning of the spawn's name, compared ordinally so that the
    /// culture of the machine has no influence.
    /// </summary>
    private static Vector3[] Spawns(string kind) =>
        [
            .. Below("RespawnFacade")
                .Where(point => point.Name.StartsWith(kind, StringComparison.Ordinal))
                .Select(point => point.Position),
        ];

    private static float WayToTheMiddle(Vector3 from)
    {
        var corners = new List<Vector3>();
        Assert.True(Navigation.Path(from, Vector3.Zero, corners));
        // Adds up the pieces between neighbouring corners. For corners at (0,0,0), (3,0,0) and
        // (3,0,4) the pieces are 3 and 4, so the way is 7 m, though the straight line is 5 m.
        return corners.Zip(corners.Skip(1), Vector3.Distance).Sum();
    }

    /// <summary>Shots from every way point leave their holes on what one sees, not on the colliders behind it.</summary>
    [Theory]
    [MemberData(nameof(BattleMaps))]
    public void BulletHolesCanBeSeen(string map)
    {
        const int shots = 200;
        Open(map);
        MapSolids solids = Node.FindAll<MapSolids>().Single();
        // The shots hit physics colliders, while these faces are cooked from the map's solids.
        // Scenery gets the same faces, so the holes are placed on and checked against one
        // geometry.
        var faces = new Bvh(new MeshBuilder().Cook(map, solids.Solids));
        solids.Node.Add<Scenery>().Faces = faces;
        int hits = 0;
        int holes = 0;
        int hidden = 0;
        int floating = 0;
        // Must be in place before the first shot, and is taken out again after the last because
        // the set is static and outlives this test.
        AssetBundlesLoader.LoadedPrefix.Add("second_"); // which has the holes
        foreach (Vector3 eye in Below("WayPointsManager").Select(point => point.Position + new Vector3(0, 1.64f, 0)))
            for (int i = 0; i < shots; i++)
            {
                // The tilt goes evenly from -20 to 19.8 degrees while the shots turn by 137.5
                // degrees each: 0, 137.5, 275, then 412.5, which is 52.5. So the directions spread
                // all round without chance, and a failure can be repeated.
                Vector3 way = Vector3.Transform(Vector3.UnitZ, Space.Rotation(40f * i / shots - 20, i * 137.5f, 0));
                if (!Physics.Ray(eye, way, out RayHit hit, 60, Layers.Map) || !Scenery.Covers(hit.Collider))
                    continue;
                hits++;
                Bullet.ShowSurfaceEffect(hit);
                // A hit may leave no hole. It still counts as a hit, and the share of holes at the
                // end limits how often this happens.
                if (hit.Node.GetBelow<Decal>()?.Node is not { } hole)
                    continue;
                holes++;
                // Starts 6 mm in front of the hole, so that the surface which carries it isn't
                // taken for something that covers it. The direction below is the whole way from
                // the eye, and the limit of 0.999 stops just short of its end.
                Vector3 above = hole.Position + hole.Forward * 0.006f;
                if (faces.Hit(eye, above - eye, 0.999f, out _, out _))
                    hidden++;
                // Looks back from 6 mm in front over 1 cm. A face must therefore lie no more than
                // 4 mm behind the hole, or the hole hangs in the air.
                if (!faces.Hit(above, -hole.Forward, 0.01f, out _, out _))
                    floating++;
                // Given back before the next shot, which would otherwise find this hole below the
                // same node and count it again.
                ObjectPooler.ReturnToPool(hole);
            }
        AssetBundlesLoader.LoadedPrefix.Remove("second_");
        // Up to 5 percent of the holes may be covered, none may float, and at least 60 percent of
        // the hits must leave one.
        Assert.InRange((float)hidden / holes, 0, 0.05f);
        Assert.Equal(0, floating);
        Assert.InRange((float)holes / hits, 0.6f, 1);
    }

    /// <summary>
    /// From every way point someone runs and jumps about. Wherever he lands, he is on the map and can get on again.
    /// </summary>
    [Theory]
    [InlineData("Assault", 38, 28)]
    [InlineData("Alleyway", 31, 23)]
    [InlineData("Dustyard", 42, 28)]
    [InlineData("Terminal", 40, 21)]
    [InlineData("Roof", 21, 15)]
    public void NobodyLeavesOrIsTrappedByJumpingAbout(string map, float halfWidth, float halfDepth)
    {
        const int legs = 30;
        Open(map);
        // The fixed seed gives the same directions in each run, so a runner who gets out or stuck
        // does so again.
        var random = new Random(1);
        Motor[] runners = [.. Below("WayPointsManager").Select(point => Runner(point.Position))];
        // Holds the last leg after which the runner stood near walkable ground. Legs count from 1,
        // so the initial 0 means the start.
        var lastFree = new int[runners.Length];
        for (int leg = 1; leg <= legs; leg++)
        {
            Vector3[] ways = [.. runners.Select(_ => Space.Rotation(0, random.Next(360), 0)).Select(Ahead)];
            for (int step = 0; step < 100; step++)
            {
                // Sets the speed anew at each step: 6 m/s ahead whatever he bumped into, and 5 m/s
                // upwards if he stands on something. In the air his vertical speed is kept, or he
                // would never fall.
                foreach ((Motor runner, Vector3 way) in runners.Zip(ways))
                    runner.Velocity = way * 6 + Vector3.UnitY * (runner.IsGrounded ? 5 : runner.Velocity.Y);
                Loop.Frame(Clock.FixedStep);
            }
            for (int i = 0; i < runners.Length; i++)
            {
                Vector3 at = runners[i].Node.Position;
                Assert.True(MathF.Abs(at.X) < halfWidth && MathF.Abs(at.Z) < halfDepth && at.Y > -0.5f, $"Out at {at}");
                if (Navigation.NearestPoint(at, 1.4f, out _))
                    lastFree[i] = leg;
                // Eleven legs in a row away from walkable ground are allowed, since he may land on
                // a crate and hop off later. Whoever never gets near any fails after leg 12, where
                // 12 - 0 is no longer below 12.
                Assert.True(leg - lastFree[i] < 12, $"Trapped at {at}");
            }
        }

        static Vector3 Ahead(Quaternion turn) => Vector3.Transform(Vector3.UnitZ, turn);
    }

    /// <summary>The way from beside a ramp or a stair to its top turns sharply round its foot.</summary>
    [Theory]
    [InlineData("Dustyard", -10.2f, 0.3f, 1.1f, -10.5f, 0, -1)]
    [InlineData("Dustyard", -10.2f, 0, 0.8f, -15, 1.7f, 2)]
    [InlineData("Dustyard", 5.2f, 0.3f, 8.6f, 7, 0, 7)]
    [InlineData("Dustyard", -29.8f, 3.9f, 24.6f, -28, 2, 23)]
    [InlineData("Assault", -16, 0, 13.5f, -10, 4.2f, 18)]
    public void AWalkerGetsRoundSharpCorners(string map, float x, float y, float z, float toX, float toY, float toZ)
    {
        Open(map);
        var goal = new Vector3(toX, toY, toZ);
        NavAgent walker = new Node("Walker") { Position = new(x, y, z) }.Add<NavAgent>();
        walker.SetDestination(goal);
        // Within 12 seconds he must come closer than 0.6 m. In the first case the goal is only
        // about 2.1 m away in a straight line, so an agent that is caught at the corner runs out
        // of time.
        Assert.True(Loop.RunUntil(() => Vector3.Distance(walker.Node.Position, goal) < 0.6f, 12));
    }

    private static Motor Runner(Vector3 at)
    {
        // Put 0.1 m above the point so that the body doesn't begin inside the floor. The capsule's
        // centre is at half its height, which makes the node's position the runner's feet.
        var node = new Node("Runner") { Layer = GameLayers.Player, Position = at + new Vector3(0, 0.1f, 0) };
        Motor motor = node.Add<Motor>();
        node.Add<CapsuleCollider>(body =>
        {
            body.Radius = 0.4f;
            body.Height = 1.8f;
            body.Center = new(0, 0.9f, 0);
        });
        return motor;
    }
}
