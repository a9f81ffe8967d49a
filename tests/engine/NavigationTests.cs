/*
 * Builds a small hall out of box colliders and lets paths and agents find their way through it.
 * Navigation.Build has to follow the placing of the boxes, and Hall does both, so a test calls it
 * before asking for a path or adding an agent. Everything hangs below one root node, and agents
 * move only while the Loop runs. NavBarrier is the exception to the building: it is added later
 * and must turn agents that are already walking.
 */
using Xunit;

public sealed class NavigationTests : IDisposable
{
    private readonly Node _root = new("navigation test");

    public NavigationTests() => Tasks.Enter();

    public void Dispose()
    {
        _root.Destroy();
        Loop.Frame(0);
        // Built again after the boxes are gone, so that the next test does not find this hall's
        // paths. The frame before it is needed because destroyed nodes last until then.
        Navigation.Build();
    }

    private void Box(float x, float y, float z, float width, float height, float depth) =>
        new Node("box", _root) { Position = new(x, y, z) }.Add<BoxCollider>(b => b.Size = new(width, height, depth));

    private NavAgent Agent(Vector3 at)
    {
        var node = new Node("agent", _root) { Position = at };
        return node.Add<NavAgent>(a => a.Speed = 5);
    }

    /// <summary>
    /// A hall of 20 x 20 m, halved by a wall with a door at one end, with stairs to a gallery and a crate nobody can
    /// climb.
    /// </summary>
    private void Hall()
    {
        // Positions are box centres. The floor's top lies at 0, the wall runs from x = -10 to 6
        // and leaves the door beyond, and ten steps of 0.3 reach the gallery's top at 3.
        Box(0, -0.5f, 0, 20, 1, 20);
        Box(-2, 1.5f, 0, 16, 3, 0.5f);
        for (int i = 0; i < 10; i++)
            Box(8, 0.15f * (i + 1), 2 + 0.5f * i, 3, 0.3f * (i + 1), 0.5f);
        Box(0, 2.85f, 8.4f, 20, 0.3f, 3.2f);
        Box(-6, 0.75f, -6, 2, 1.5f, 2);
        Navigation.Build();
    }

    [Fact]
    public void AWayLeadsThroughTheDoorAndUpTheStairs()
    {
        Hall();
        var corners = new List<Vector3>();
        Assert.True(Navigation.Path(new(-8, 0, -4), new(-8, 0, 4), corners));
        float length = corners.Zip(corners.Skip(1), Vector3.Distance).Sum();
        // Straight to the wall's end at x = 6 and back would be 2 * √(14² + 4²) = 29.1; the rest
        // is the room kept from the wall.
        Assert.InRange(length, 30.8f, 31.8f);
        Assert.Contains(corners, c => c.X > 6);
        Assert.True(Navigation.Path(new(0, 0, -4), new(0, 3, 8.5f), corners));
        Assert.InRange(corners[^1].Y, 2.99f, 3.01f);
        Assert.False(Navigation.Path(new(0, 0, -4), new(-6, 1.5f, -6), corners)); // on the crate

        Assert.True(Navigation.NearestPoint(new(-6, 1.5f, -6), 10, out Vector3 point));
        // The crate reaches 1 m from its centre, so the nearest point lies beside it, a little
        // further out.
        Assert.InRange(MathF.Max(MathF.Abs(point.X + 6), MathF.Abs(point.Z + 6)), 1.3f, 1.8f);
        // The floor ends at x = 10, 30 m away: a reach of 40 finds it, a reach of 10 does not.
        Assert.True(Navigation.NearestPoint(new(40, 0, 0), 40, out point) && point.X is > 9 and < 10);
        Assert.False(Navigation.NearestPoint(new(40, 0, 0), 10, out _));
    }

    [Fact]
    public void AnAgentWalksRoundTheWall()
    {
        Hall();
        NavAgent agent = Agent(new(-8, 0, -4));
        Assert.True(agent.SetDestination(new(-8, 3, 8.5f)));
        var span = new Collider[1];
        float highest = 0;
        // Called while the loop runs, so it also watches the walk. The sphere spans 0.9 to 1.5 m
        // above the feet: low steps pass beneath it, while a wall would touch it.
        bool Arrives()
        {
            Vector3 at = agent.Node.Position;
            Assert.Equal(0, Physics.OverlapSphere(at + new Vector3(0, 1.2f, 0), 0.3f, span));
            highest = Math.Max(highest, agent.Velocity.Length());
            return Vector3.Distance(at, new(-8, 3, 8.5f)) < 0.3f;
        }
        double start = Clock.Time;
        Assert.True(Loop.RunUntil(Arrives, 12), $"{agent.Node.Position}");
        Assert.InRange(highest, 4.9f, 5.01f);
        // The last stretch runs along the gallery from the stairs towards negative X, and the
        // agent should face that way.
        Assert.True(agent.Node.Forward.X < -0.9f);

        agent.Warp(new(8, 0, -8));
        agent.SetDestination(new(-8, 0, -8));
        Loop.Run(1);
        agent.IsStopped = true;
        // Leaves time to brake before the halt is noted. One second at a speed of 5 leads from x =
        // 8 to about 3.
        Loop.Run(0.3f);
        Vector3 halt = agent.Node.Position;
        Loop.Run(0.5f);
        Assert.Equal(halt, agent.Node.Position);
        Assert.InRange(halt.X, 2.5f, 4);
        // The destination outlasts the stop: the agent walks on without being given it again.
        agent.IsStopped = false;
        Loop.Run(3);
        Assert.InRange(agent.Node.Position.X, -8.1f, -7.9f);
    }

    [Theory]
    [InlineData(-5, 0, false)] // in the open
    [InlineData(-8.6f, 40, false)] // askew, one end at the edge
    [InlineData(-5, 0, true)] // across the whole hall
    public void AnAgentGoesRoundABarrierThatIsPutInItsWayIfItCan(float z, float yaw, bool closesTheWay)
    {
        Hall();
        NavAgent agent = Agent(new(4, 0, z));
        var goal = new Vector3(-3.5f, 0, z);
        agent.SetDestination(goal);
        Loop.Run(0.2f);
        // The barrier's width lies along its own X axis, so a turn of 90 degrees sets it across
        // the agent's walk.
        var wall = new Node("barrier", _root) { Position = new(0, 0, z), Euler = new(0, 90 + yaw, 0) };
        // At z = -5 a width of 30 covers z from -20 to 10, the whole hall, so no way round is
        // left.
        float width = closesTheWay ? 30 : 3;
        wall.Add<NavBarrier>(barrier => barrier.Width = width);
        bool hasTouched = false;
        bool Arrives()
        {
            Vector3 at = wall.ToLocal(agent.Node.Position);
            // Counts as touching within 0.15 of the barrier's plane and up to 0.1 past its ends.
            hasTouched |= MathF.Abs(at.X) < width / 2 + 0.1f && MathF.Abs(at.Z) < 0.15f;
            return Vector3.Distance(agent.Node.Position, goal) < 0.3f;
        }
        Wait.Until(Arrives, 4);
        Assert.Equal(closesTheWay, hasTouched);
    }

    [Fact]
    public void AgentsDoNotStandInEachOther()
    {
        Hall();
        var agents = new List<NavAgent>();
        for (int i = 0; i < 8; i++)
            agents.Add(Agent(new(8 * MathF.Cos(i * 0.78f), 0, -5 + 4 * MathF.Sin(i * 0.78f))));
        // all change places, then all want the same one
        for (int i = 0; i < 8; i++)
            agents[i].SetDestination(agents[(i + 4) % 8].Node.Position);
        float nearest = 9;
        void Watch()
        {
            foreach (NavAgent a in agents)
            foreach (NavAgent b in agents)
                if (a != b)
                    nearest = Math.Min(nearest, Vector3.Distance(a.Node.Position, b.Node.Position));
        }
        for (int i = 0; i < 500; i++)
        {
            Loop.Frame(Clock.FixedStep);
            Watch();
        }
        // The goals are worked out anew, because the agents they were read from have moved since.
        for (int i = 0; i < 8; i++)
            Assert.True(
                Vector3.Distance(
                    agents[i].Node.Position,
                    new(8 * MathF.Cos((i + 4) % 8 * 0.78f), 0, -5 + 4 * MathF.Sin((i + 4) % 8 * 0.78f))
                ) < 1,
                $"{i} at {agents[i].Node.Position}"
            );
        Assert.True(nearest > 0.3f, $"{nearest}");
        foreach (NavAgent agent in agents)
            agent.SetDestination(new(0, 0, -5));
        Loop.Run(6);
        // Starts the measure again, so that only the places where they stand at last count; there
        // the gap must be wider than while passing.
        nearest = 9;
        Watch();
        Assert.True(nearest > 0.55f, $"{nearest}");
    }
}
