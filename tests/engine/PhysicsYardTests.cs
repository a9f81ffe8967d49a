/*
 * Plays the PhysicsYard scene through the engine's own loop and judges it by what its nodes did.
 * The test notes where the balls start, runs the loop up to its limit while sampling the walker
 * and the follower, then checks counters, heights and distances. Afterwards it loads the scene
 * again with the walker kept, to see that a ray still finds it.
 */
using Xunit;

public sealed class PhysicsYardTests : IDisposable
{
    public void Dispose()
    {
        // Walks a copy, because destroying roots can change Node.Roots during the loop.
        foreach (Node root in Node.Roots.ToArray())
            if (!root.Persistent)
                root.Destroy();
        Loop.Frame(0);
    }

    [Fact]
    public void TheYardIsAlive()
    {
        Tasks.Enter();
        int errors = Log.Errors;
        Scenes.Load("PhysicsYard");
        Wait.Until(() => Scenes.Active == "PhysicsYard", 5);
        Vector3[] balls = [.. Node.Roots.Where(n => n.Name == "Ball").Select(n => n.Position)];
        Node walker = Node.FindRoot("Walker")!,
            follower = Node.FindRoot("Follower")!;
        float highest = 0,
            nearest = 99;
        // The condition returns false at each check, so the loop runs to its limit of 60 and the
        // lambda serves as a sampler.
        Loop.RunUntil(
            () =>
            {
                highest = Math.Max(highest, walker.Position.Y);
                nearest = Math.Min(nearest, Vector3.Distance(walker.Position, follower.Position));
                return false;
            },
            60
        );
        Assert.Equal(errors, Log.Errors);
        Assert.True(
            walker.Get<YardWalker>()!.Rounds >= 3,
            $"{walker.Get<YardWalker>()!.Rounds} rounds, at {walker.Position}"
        );
        Assert.InRange(highest, 1.49f, 1.52f);
        Assert.True(Node.FindRoot("Lamp")!.Get<YardLamp>()!.Visits >= 6);
        Assert.True(
            follower.Get<YardFollower>()!.Walked > 150 && nearest < 3,
            $"{follower.Get<YardFollower>()!.Walked} m, {nearest} m apart"
        );
        // Zip pairs balls by position in Node.Roots, so their order must not change during the
        // run.
        Assert.True(
            Node.Roots.Where(n => n.Name == "Ball")
                .Zip(balls, (n, at) => Vector3.Distance(n.Position, at))
                .Count(way => way > 0.5f) >= 4
        );

        // what survives a change of scene still stands in the new world
        walker.Persistent = true;
        Scenes.Load("PhysicsYard");
        Loop.Run(0.2f);
        Assert.True(
            Physics.Ray(
                walker.Position + new Vector3(0, 5, 0),
                -Vector3.UnitY,
                out RayHit hit,
                mask: Layers.Mask("Player")
            )
                && hit.Node == walker
        );
        Loop.Run(1);
        Assert.Equal(errors, Log.Errors);
    }
}
