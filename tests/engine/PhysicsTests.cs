/*
 * Runs the physics world in small scenes: rays and other queries, the walking Motor, free Bodies,
 * triggers, collisions and jointed limbs. Helpers build the nodes below one root, and Loop.Run or
 * Loop.Frame then moves time on. Run returns a Runner whose Steps record the place and footing
 * after each frame, while a Witness writes what it is told into a string; assertions read these
 * two or the nodes themselves. Dispose destroys the scene, runs the frame that completes this and
 * checks the error count.
 */
using Xunit;

public sealed class PhysicsTests : IDisposable
{
    private readonly Node _root = new("physics test");
    /// <summary>
    /// Taken before the test starts; an error logged during it or while its scene is taken down
    /// makes Dispose fail.
    /// </summary>
    private int _errors = Log.Errors;

    public PhysicsTests() => Tasks.Enter();

    public void Dispose()
    {
        _root.Destroy();
        Loop.Frame(0);
        Assert.Equal(_errors, Log.Errors);
    }

    private Node Box(Vector3 at, Vector3 size, Vector3 euler = default)
    {
        var node = new Node("box", _root) { Position = at, Euler = euler };
        node.Add<BoxCollider>(b => b.Size = size);
        return node;
    }

    /// <summary>Tiles of 2 m, so that whoever runs over it crosses many seams.</summary>
    private void Floor()
    {
        // 35 by 6 tiles cover x from -10 to 60 and z from -6 to 6, with the top at y = 0.
        for (int x = -5; x < 30; x++)
        for (int z = -3; z < 3; z++)
            Box(new(x * 2 + 1, -0.5f, z * 2 + 1), new(2, 1, 2));
    }

    private Node Ball(Vector3 at, float radius = 0.2f, float bounce = 0)
    {
        var node = new Node("ball", _root) { Position = at };
        node.Add<SphereCollider>(s => s.Radius = radius);
        node.Add<Body>(b => b.Bounce = bounce);
        return node;
    }

    private sealed class Runner : Component
    {
        public Vector3 Speed;
        public readonly List<(Vector3 At, bool Grounded)> Steps = [];
        private Motor _motor = null!;

        protected override void OnStart() => _motor = Get<Motor>()!;

        /// <summary>
        /// Keeps the motor's own vertical speed, so that falling and jumping go on while the runner
        /// sets the other two directions.
        /// </summary>
        protected override void OnFixedStep() => _motor.Velocity = Speed with { Y = _motor.Velocity.Y };

        protected override void OnFrame() => Steps.Add((Node.Position, _motor.IsGrounded));
    }

    private Runner Run(Vector3 from, Vector3 speed, float seconds)
    {
        var node = new Node("runner", _root) { Position = from };
        node.Add<CapsuleCollider>(c =>
        {
            c.Radius = 0.4f;
            c.Height = 1.8f;
            // Half the height above the node, so the node's position is at the feet and y = 0
            // means standing on the floor.
            c.Center = new(0, 0.9f, 0);
        });
        node.Add<Motor>();
        Runner runner = node.Add<Runner>();
        // The runner first settles with no speed; those steps are dropped, so Steps begins with
        // the run itself.
        Loop.Run(0.5f);
        runner.Steps.Clear();
        runner.Speed = speed;
        Loop.Run(seconds);
        return runner;
    }

    /// <summary>
    /// The lowest speed along a direction between neighbouring frames, so a single hitch shows
    /// where an average would hide it. It divides by Clock.FixedStep and so needs frames of just
    /// that length. The first two pairs are skipped to leave out the start from rest.
    /// </summary>
    private static float Slowest(Runner runner, Vector3 direction) =>
        runner
            .Steps.Zip(runner.Steps.Skip(1), (a, b) => Vector3.Dot(b.At - a.At, direction) / Clock.FixedStep)
            .Skip(2)
            .Min();

    [Fact]
    public void ARaySeesTheWorldAsItIsNow()
    {
        Node far = Box(new(0, 0, 10), Vector3.One),
            near = Box(new(0, 0, 5), Vector3.One);
        // The direction has length 2, yet the distance is expected in metres: the face of a 1 m
        // box at z = 5 lies at 4.5.
        string Seen(int mask = Layers.Hit, bool triggers = false) =>
            Physics.Ray(Vector3.Zero, new(0, 0, 2), out RayHit hit, 100, mask, triggers)
                ? $"{(hit.Node == near ? "near" : "far")} {hit.Distance:0.##} {hit.Normal.Z}"
                : "nothing";

        Assert.Equal("near 4.5 -1", Seen());
        near.Position += new Vector3(5, 0, 0);
        Assert.Equal("far 9.5 -1", Seen());
        // Takes back the step aside and comes 1 m closer, to z = 4. No frame runs between these
        // changes and the rays, so a query must notice them by itself.
        near.Position -= new Vector3(5, 0, 1);
        Assert.Equal("near 3.5 -1", Seen());
        near.Layer = GameLayers.Bot;
        Assert.Equal("far 9.5 -1", Seen(Layers.Mask("Default")));
        near.Layer = Layers.IgnoreRaycast;
        Assert.Equal("far 9.5 -1", Seen());
        near.Layer = 0;
        // Half the new depth is 1.5, which brings the face from 3.5 to 2.5.
        near.Get<BoxCollider>()!.Size = new(1, 1, 3);
        Assert.Equal("near 2.5 -1", Seen());
        near.Get<BoxCollider>()!.IsTrigger = true;
        Assert.Equal("far 9.5 -1", Seen());
        Assert.Equal("near 2.5 -1", Seen(triggers: true));
        near.Get<BoxCollider>()!.IsTrigger = false;
        near.Active = false;
        Assert.Equal("far 9.5 -1", Seen());
        near.Active = true;
        var mover = new Node("mover", _root) { Position = new(0, 0, 1) };
        // The local place (0, 0, 4) is kept, so below the mover at z = 1 the box stands at 5 and
        // its face at 3.5.
        near.SetParent(mover, keepWorld: false);
        Assert.Equal("near 3.5 -1", Seen());
        // The scale halves both offset and depth: the centre comes to 1 + 2 = 3, half the depth is
        // 0.75 and the face lies at 2.25.
        mover.LocalScale = new(1, 1, 0.5f);
        Assert.Equal("near 2.25 -1", Seen());
        near.Destroy();
        Loop.Frame(0);
        Assert.Equal("far 9.5 -1", Seen());
        Assert.False(Physics.Ray(new(0, 0, 10), Vector3.UnitZ)); // from inside
    }

    [Fact]
    public void QueriesFindEveryShape()
    {
        // Sets a shape at z = 250. The sizes are chosen so that the four shapes have their front
        // at z = 249.5 and share the same expected numbers.
        Node Make<T>(float x, Action<T> set)
            where T : Collider, new()
        {
            var node = new Node(typeof(T).Name, _root) { Position = new(x, 0, 250) };
            node.Add(set);
            return node;
        }
        Make<BoxCollider>(0, b => b.Size = new(1, 1, 1));
        Make<SphereCollider>(3, s => s.Radius = 0.5f);
        Make<CapsuleCollider>(
            6,
            c =>
            {
                c.Radius = 0.5f;
                c.Height = 2;
            }
        );
        Make<MeshCollider>(
            9,
            m =>
                m.SetMesh(
                    [new(-1, -1, -0.5f), new(-1, 1, -0.5f), new(1, 1, -0.5f), new(1, -1, -0.5f)],
                    [0, 1, 2, 0, 2, 3]
                )
        );
        Span<Collider> near = new Collider[4];
        for (int x = 0; x <= 9; x += 3)
        {
            Assert.True(
                Physics.Ray(new(x, 0, 0), Vector3.UnitZ, out RayHit ray) && MathF.Abs(ray.Distance - 249.5f) < 0.001f,
                $"ray at {x}"
            );
            // The cast sphere touches one radius earlier than the ray, at 249.5 - 0.1 = 249.4.
            Assert.True(
                Physics.SphereCast(new(x, 0, 0), 0.1f, Vector3.UnitZ, out RayHit ball)
                    && MathF.Abs(ball.Distance - 249.4f) < 0.01f
                    && ball.Normal.Z < -0.99f,
                $"sphere at {x}"
            );
            // With a radius of 0.2 the first sphere reaches 249.6, past the front; the second ends
            // at 249.4, short of it.
            Assert.Equal(1, Physics.OverlapSphere(new(x, 0, 249.4f), 0.2f, near));
            Assert.Equal(0, Physics.OverlapSphere(new(x, 0, 249.2f), 0.2f, near));
        }
        // The ray along X meets box, sphere and capsule but runs behind the flat mesh; the ray
        // along Z adds the mesh. Its x of 9.2 keeps it off the edge that the two triangles share.
        Assert.Equal(
            4,
            Physics.RayAll(new(-5, 0, 250), Vector3.UnitX, new RayHit[8])
                + Physics.RayAll(new(9.2f, 0, 0), Vector3.UnitZ, new RayHit[8])
        );
        Assert.False(Physics.Line(new(0, 0, 0), new(0, 0, 249)));
        Assert.True(Physics.Line(new(0, 0, 0), new(0, 0, 250)));
    }

    [Fact]
    public void AWalkerCrossesSeamsStairsAndRamps()
    {
        Floor();
        // 40 m in 5 seconds, over about 20 seams; the slight drift in z keeps the path from
        // running quite parallel to the tiles.
        Runner flat = Run(new(-8, 0, 0.3f), new(8, 0, 0.05f), 5);
        Assert.InRange(Slowest(flat, Vector3.UnitX), 7.99f, 8.01f);
        Assert.All(flat.Steps, s => Assert.True(s.Grounded && MathF.Abs(s.At.Y) < 0.002f, $"{s.At}"));
        flat.Node.Destroy();

        // The steps begin at x = 6, each 0.5 further and 0.3 higher; the last starts at 10.5 with
        // its top at 3.
        for (int i = 0; i < 10; i++)
            Box(new(11 + i * 0.5f, 0.15f * (i + 1), 0), new(10, 0.3f * (i + 1), 4));
        Runner up = Run(new(0, 0, 0), new(8, 0, 0), 2);
        // On the flat, 2 seconds at 8 m/s make 16 m, so the stairs may cost half a metre at most.
        Assert.InRange(up.Steps[^1].At.X, 15.5f, 16.1f);
        Assert.InRange(up.Steps[^1].At.Y, 2.99f, 3.01f);
        Assert.True(up.Steps.Max(s => s.At.Y) < 3.02f);
        up.Speed = new(-8, 0, 0);
        up.Steps.Clear();
        Loop.Run(2);
        // Grounded at each step down: the walker has to follow the stairs and not sail off their
        // edges.
        Assert.All(up.Steps, s => Assert.True(s.Grounded, $"flew at {s.At}"));
        Assert.InRange(up.Steps[^1].At.Y, -0.01f, 0.01f);
        up.Node.Destroy();
    }

    [Theory]
    [InlineData(20)]
    [InlineData(35)]
    public void ARampCarriesWithoutATremble(float angle)
    {
        Floor();
        float slope = angle * Space.Radians,
            run = 5 / MathF.Tan(slope),
            length = 5 / MathF.Sin(slope);
        // The centre is moved by half the thickness, 0.15, at right angles to the slope, so that
        // the upper face starts at (10, 0) and rises to a height of 5.
        Box(
            new(10 + run / 2 + 0.15f * MathF.Sin(slope), 2.5f - 0.15f * MathF.Cos(slope), 0),
            new(length, 0.3f, 4),
            new(0, 0, angle)
        );
        // The time ends the run 1 m short of the ramp's top. The speed is measured along X, so the
        // climb may not slow the walk over the ground.
        Runner runner = Run(new(0, 0, 0), new(8, 0, 0), (10 + run - 1) / 8);
        Assert.True(Slowest(runner, Vector3.UnitX) > 7.9f && runner.Steps.All(s => s.Grounded));
        runner.Speed = default;
        Loop.Run(0.1f);
        Vector3 stands = runner.Node.Position;
        Assert.InRange(stands.Y, 3, 5);
        // Standing on the slope for 5 seconds, the runner may not creep even a millimetre.
        Loop.Run(5);
        Assert.True(Vector3.Distance(stands, runner.Node.Position) < 0.001f);
    }

    [Fact]
    public void AWalkerIsStoppedJumpsAndFalls()
    {
        Floor();
        Box(new(10, 1, 0), new(1, 2, 20));
        Runner runner = Run(new(5, 0, 0), new(8, 0, 0), 2);
        // The wall's face is at 9.5, and the capsule's radius of 0.4 stops the feet at 9.1.
        Assert.InRange(runner.Node.Position.X, 9.08f, 9.101f);
        // Half of this speed presses into the wall; the other half must still carry the runner 5 *
        // 0.5 = 2.5 m along it.
        runner.Speed = new(5, 0, 5);
        float z = runner.Node.Position.Z;
        Loop.Run(0.5f);
        Assert.InRange(runner.Node.Position.Z - z, 2.4f, 2.55f); // along the wall
        runner.Speed = default;
        runner.Steps.Clear();
        Motor motor = runner.Get<Motor>()!;
        // Multiplied by the mass, the impulse gives 5 m/s whatever the motor weighs, and so a
        // height of about 25 / 19.6 = 1.27.
        motor.AddImpulse(new(0, 5 * motor.Mass, 0));
        Loop.Run(2);
        Assert.InRange(runner.Steps.Max(s => s.At.Y), 1.15f, 1.35f); // v² / 2g
        Assert.True(motor.IsGrounded && MathF.Abs(runner.Node.Position.Y) < 0.002f);
        runner.Node.Position = new(0, 3, 0);
        Loop.Run(0.2f);
        // A fall of 0.2 seconds from rest is about 0.2 m, so the runner should be near 2.8.
        Assert.InRange(runner.Node.Position.Y, 2.7f, 2.85f);
        motor.IsKinematic = true;
        float held = runner.Node.Position.Y;
        Loop.Run(0.5f);
        Assert.Equal(held, runner.Node.Position.Y);
    }

    [Fact]
    public void BallsFallBounceRollAndArePushed()
    {
        Floor();
        Node ball = Ball(new(0, 2.2f, 0), bounce: 0.5f);
        float highest = 0;
        bool hasHit = false;
        for (int i = 0; i < 100; i++)
        {
            Loop.Frame(Clock.FixedStep);
            // The first upward speed marks the bounce; without it the starting height would count
            // as the highest.
            hasHit |= ball.Get<Body>()!.Velocity.Y > 0;
            if (hasHit)
                highest = Math.Max(highest, ball.Position.Y);
        }
        // The centre falls 2 m. Half the speed gives back a quarter of that, 0.5, plus the radius
        // of 0.2: about 0.7.
        Assert.InRange(highest, 0.5f, 0.8f);
        // The drag ends the rolling, so that the ball can fall asleep. The runner then has to wake
        // it by pushing.
        ball.Get<Body>()!.AngularDrag = 10;
        Loop.Run(4);
        Assert.True(ball.Get<Body>()!.IsSleeping);
        Run(new(-3, 0, 0), new(3, 0, 0), 1.5f);
        Assert.True(ball.Position.X > 0.5f, $"pushed to {ball.Position}");

        Box(new(20, 2, 0), new(0.1f, 4, 12));
        Node fast = Ball(new(15, 1.5f, 0), 0.06f, 0.4f);
        // At 40 m/s the ball covers the wall's 0.1 m in 0.0025 seconds, so comparing only its
        // places at the steps could miss the wall.
        fast.Get<Body>()!.Velocity = new(40, 0, 0);
        Loop.Run(0.5f);
        Assert.True(
            fast.Position.X < 20 && fast.Get<Body>()!.Velocity.X < -5,
            $"{fast.Position} {fast.Get<Body>()!.Velocity}"
        );
    }

    private sealed class Witness : Component
    {
        public string Heard = "";

        protected internal override void OnTriggerEnter(Collider other) => Heard += $"+{other.Node.Name} ";

        /// <summary>
        /// Stays come again and again; a run of them is written as one "=", so the text does not
        /// depend on the number of steps.
        /// </summary>
        protected internal override void OnTriggerStay(Collider other)
        {
            if (!Heard.EndsWith("= "))
                Heard += "= ";
        }

        protected internal override void OnTriggerExit(Collider other) => Heard += $"-{other.Node.Name} ";

        protected internal override void OnCollision(Collider other, float speed) =>
            Heard += $"!{other.Node.Name}{speed:0} ";

        /// <summary>
        /// Hands over what was heard and forgets it, so that the next check sees only newer events.
        /// </summary>
        public string Take()
        {
            string heard = Heard.Trim();
            Heard = "";
            return heard;
        }
    }

    [Fact]
    public void ATriggerReportsWhatEntersStaysAndLeaves()
    {
        var volume = new Node("volume", _root) { Position = new(0, 5, 0) };
        SphereCollider sphere = volume.Add<SphereCollider>(s =>
        {
            s.Radius = 1;
            s.IsTrigger = true;
        });
        Witness witness = volume.Add<Witness>();
        Node ball = Ball(new(-3, 5, 0));
        Witness other = ball.Add<Witness>();
        Body body = ball.Get<Body>()!;
        body.UsesGravity = false;
        string Both(float seconds = 0.1f)
        {
            Loop.Run(seconds);
            return $"{witness.Take()} | {other.Take()}";
        }

        Assert.Equal(" | ", Both());
        body.Velocity = new(5, 0, 0);
        // 5 m/s for 1.2 seconds lead from x = -3 to 3. The two touch while the centres are closer
        // than 1 + 0.2, so the ball goes in and out again.
        Assert.Equal("+ball = -ball | +volume = -volume", Both(1.2f));
        body.Velocity = default;
        ball.Position = volume.Position;
        Assert.Equal("+ball = | +volume =", Both());
        ball.Position = new(9, 5, 0);
        Assert.Equal("-ball | -volume", Both());
        body.Destroy(); // what stands still is reported too
        Loop.Frame(0);
        ball.Position = volume.Position;
        // The ball has only its collider left. Three seconds may bring no second enter and no
        // exit.
        Assert.Equal("+ball = | +volume =", Both(3));
        sphere.Radius = 0.1f;
        // The centres are now 0.5 apart, more than the radii of 0.1 and 0.2 together. Growing the
        // sphere back to 1 makes them touch again, though neither has moved.
        volume.Position += new Vector3(0.5f, 0, 0);
        Assert.Equal("-ball | -volume", Both());
        sphere.Radius = 1;
        Assert.Equal("+ball = | +volume =", Both());
        // Off and on without a step in between still ends the touch and begins a new one, for both
        // sides.
        ball.Active = false;
        ball.Active = true;
        Assert.Equal("-ball +ball = | -volume +volume =", Both());
        ball.Active = false;
        // The ball's own witness is inactive with it and hears nothing; only the volume is told.
        Assert.Equal("-ball | ", Both());
        ball.Active = true;
        ball.Layer = GameLayers.Ragdoll; // touches nothing but the map
        volume.Layer = GameLayers.Bot;
        Assert.Equal(" | ", Both());
    }

    [Fact]
    public void ACollisionIsReportedToBothOnce()
    {
        Witness floor = Box(new(0, -0.5f, 0), new(10, 1, 10)).Add<Witness>();
        Node ball = Ball(new(0, 1, 0));
        Witness witness = ball.Add<Witness>();
        Loop.Run(2);
        // The ball falls 0.8 m and lands at √(2 * 9.81 * 0.8) = 3.96, written as 4. Resting on the
        // floor afterwards adds no further report.
        Assert.Equal("!ball4 | !box4", $"{floor.Take()} | {witness.Take()}");
    }

    /// <summary>A chest with a head and two arms of two parts each, held by its node above the floor.</summary>
    private Node Figure(Vector3 at)
    {
        // Made from the chest outwards, because Tie looks for the Body on the parent. A limb's
        // node sits at its joint, and up moves the capsule away from it: the arm reaches from 0 to
        // -0.3, where the forearm begins.
        Node chest = Limb("chest", null, at, 0.15f, 0.5f, 20);
        Tie<BallJoint>(Limb("head", chest, new(0, 0.25f, 0), 0.11f, 0.26f, 5, up: 0.15f), j => j.Axis = Vector3.UnitY);
        foreach (float side in (float[])[-1, 1])
        {
            Node arm = Limb("arm", chest, new(side * 0.24f, 0.2f, 0), 0.05f, 0.3f, 2.5f, up: -0.15f);
            Tie<BallJoint>(arm, j => j.Swing = 80);
            Tie<HingeJoint>(Limb("forearm", arm, new(0, -0.3f, 0), 0.045f, 0.3f, 2, up: -0.15f), _ => { });
        }
        return chest;

        Node Limb(string name, Node? above, Vector3 place, float radius, float height, float mass, float up = 0)
        {
            var limb = new Node(name, above ?? _root) { LocalPosition = place, Layer = GameLayers.Ragdoll };
            limb.Add<CapsuleCollider>(c =>
            {
                c.Radius = radius;
                c.Height = height;
                c.Center = new(0, up, 0);
                // With the collider off and the body kinematic, the limb keeps the pose its node
                // is given until a test releases it.
                c.Enabled = false;
            });
            limb.Add<Body>(b =>
            {
                b.Mass = mass;
                b.IsKinematic = true;
            });
            return limb;
        }
        void Tie<T>(Node limb, Action<T> set)
            where T : Joint, new() =>
            limb.Add<T>(j =>
            {
                j.Connected = limb.Parent!.Get<Body>();
                set(j);
            });
    }

    [Fact]
    public void ARagdollFallsTogetherAndComesToRest()
    {
        Floor();
        Node chest = Figure(new(0, 1.3f, 0));
        // The chest itself comes first in this list, so index k here belongs to k - 1 in apart.
        List<Body> limbs = chest.GetAllBelow<Body>();
        // The length of a limb's local position is its distance from the parent's node. It stays
        // the same while the joint holds, however the limbs turn.
        float[] apart = [.. limbs.Skip(1).Select(b => b.Node.LocalPosition.Length())];
        chest.Find("arm")!.LocalEuler = new(-70, 0, 0); // animated until now
        Loop.Run(0.5f);
        Assert.Equal(1.3f, chest.Position.Y);
        foreach (Body limb in limbs)
        {
            limb.Get<Collider>()!.Enabled = true;
            limb.IsKinematic = false;
        }
        // -70 degrees read back as 290. No step has run since the release, so this shows that the
        // bodies took over the pose.
        Assert.InRange(chest.Find("arm")!.LocalEuler.X, 289, 291);
        // Shared by the 34 kg of the figure, 200 gives nearly 6 m/s along X; applied 0.1 above the
        // chest's node, it tips the figure as well.
        limbs[0].AddImpulse(new(200, 50, 0), chest.Position + new Vector3(0, 0.1f, 0));
        for (int i = 0; i < 500; i++)
        {
            Loop.Frame(Clock.FixedStep);
            for (int k = 1; k < limbs.Count; k++)
                Assert.True(
                    MathF.Abs(limbs[k].Node.LocalPosition.Length() - apart[k - 1]) < 0.06f,
                    $"step {i}: {limbs[k].Node} {limbs[k].Node.LocalPosition}"
                );
        }
        Assert.All(
            limbs,
            limb =>
                Assert.True(
                    limb.IsSleeping && limb.Node.Position.Y is > 0 and < 0.6f && limb.Node.Position.X > 1,
                    $"{limb} {limb.Node.Position} {limb.Velocity}"
                )
        );
    }

    [Fact]
    public void AStepLeavesNoGarbage()
    {
        Floor();
        // Without angular drag the balls roll on for longer, which keeps contacts coming and going
        // while memory is measured.
        for (int i = 0; i < 20; i++)
            Ball(new(i * 0.5f, 1 + i * 0.2f, 0), bounce: 0.5f).Get<Body>()!.AngularDrag = 0;
        new Node("volume", _root) { Position = new(3, 0, 0) }.Add<SphereCollider>(s =>
        {
            s.Radius = 2;
            s.IsTrigger = true;
        });
        Runner runner = Run(new(-5, 0, 1), new(2, 0, 0), 1);
        // The runner adds an entry in each frame. Room for 1000 keeps the list from growing, which
        // would count as garbage of the step.
        runner.Steps.Capacity = 1000;
        var found = new Collider[20];
        long before = 0,
            least = long.MaxValue;
        for (int i = 0; i <= 800; i++) // contacts are kept for reuse: now and then there are more than ever before
        {
            if (i % 100 == 0)
            {
                long now = GC.GetAllocatedBytesForCurrentThread();
                // The first 400 frames are for warming up, and the zero in before makes the very
                // first difference meaningless. That leaves four stretches of 100 frames.
                if (i > 400)
                    least = Math.Min(least, now - before);
                before = now;
            }
            Loop.Frame(Clock.FixedStep);
            Physics.Ray(runner.Node.Position, Vector3.UnitX);
            Physics.SphereCast(runner.Node.Position, 0.3f, Vector3.UnitX, out _);
            Physics.OverlapSphere(runner.Node.Position, 3, found);
        }
        // One stretch without any allocation is enough, since garbage made in every step would
        // show in all four.
        Assert.Equal(0, least);
    }
}
