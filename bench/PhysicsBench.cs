/*
 * Builds a map of boxes, then times queries on it and at last a simulated battle, printing one
 * figure for each. Raycasts and navigation come first, while only the fixed map exists; the
 * fighters, trigger volumes and grenades are added afterwards. Measure gives the mean time of a
 * run, and most figures follow an unprinted Measure of the same action that warms it up. All
 * random places come from Dice, so their order of use decides the layout.
 */
using System.Diagnostics;

/// <summary>
/// Measures raycasts, pathfinding and a battle's bodies on a map of 100 by 80 metres with 1,000 solids.
/// </summary>
internal static class PhysicsBench
{
    /// <summary>
    /// A fixed seed gives the same map and sights on each run, which keeps figures comparable. One
    /// more draw anywhere shifts all that follow.
    /// </summary>
    private static readonly Random Dice = new(7);

    /// <summary>
    /// Keeps 2 metres from the map's edges: x lies between 2 and 98, z between 2 and 78.
    /// </summary>
    private static Vector3 Somewhere(float height = 0) =>
        new(2 + 96 * Dice.NextSingle(), height, 2 + 76 * Dice.NextSingle());

    private static Node Box(Vector3 at, Vector3 size, float yaw = 0)
    {
        var node = new Node("box") { Position = at, Euler = new(0, yaw, 0) };
        node.Add<BoxCollider>(b => b.Size = size);
        return node;
    }

    private static void Map()
    {
        // The ground is 80 tiles with their tops at height 0, since each is 1 metre thick and
        // centred at -0.5.
        for (int x = 0; x < 10; x++)
        for (int z = 0; z < 8; z++)
            Box(new(x * 10 + 5, -0.5f, z * 10 + 5), new(10, 1, 10));
        foreach (float x in (float[])[20, 70]) // two houses: a floor on walls with doors, stairs up to it
        {
            Box(new(x, 3.15f, 40), new(12, 0.3f, 12));
            // Sides 0 and 1 run along z and are 10 long, sides 2 and 3 run along x and are 9 long;
            // the house measures 12 each way, which leaves the gaps for doors.
            for (int side = 0; side < 4; side++)
                Box(
                    new(x + (side < 2 ? side * 11.6f - 5.8f : 0), 1.5f, 40 + (side < 2 ? -1 : side * 11.6f - 28.8f)),
                    side < 2 ? new(0.4f, 3, 10) : new(9, 3, 0.4f)
                );
            // Each step stands on the ground, half its height above it at the centre. The eleventh
            // is 3.3 metres high, level with the top of the upper floor at 3.15 + 0.15.
            for (int i = 0; i < 11; i++)
                Box(new(x + 8, 0.15f * (i + 1), 34 + 0.4f * i), new(4, 0.3f * (i + 1), 0.4f));
            Box(new(x + 8, 3.15f, 41), new(4, 0.3f, 5));
        }
        // With the 80 tiles and 17 boxes for each house, this makes 984 solids.
        for (int i = 0; i < 870; i++)
            Box(Somewhere(0.6f), new(0.4f + Dice.NextSingle(), 1.2f, 0.4f + Dice.NextSingle()), Dice.Next(4) * 90);
    }

    private sealed class Fighter : Component
    {
        private readonly Node[] _limbs = new Node[12];
        private Vector3 _to = Somewhere();

        protected override void OnWake()
        {
            for (int i = 0; i < 12; i++)
                (
                    _limbs[i] = new("limb", Node) { LocalPosition = new(0, 0.15f * i, 0), Layer = GameLayers.Bot }
                ).Add<CapsuleCollider>(c =>
                {
                    c.Radius = 0.1f;
                    c.Height = 0.4f;
                    c.IsHitBox = true;
                });
        }

        protected override void OnFixedStep()
        {
            // True for about one step in every three seconds: with a step of 0.02, a time of 3.00
            // leaves 0 and passes, 3.02 leaves 0.02 and doesn't.
            if (Clock.FixedTime % 3 < Clock.FixedStep)
                _to = Somewhere();
            Motor motor = Get<Motor>()!;
            // Height is removed before normalising, so a target above or below doesn't slow the
            // walk. The vertical speed is kept, or falling would be cancelled at each step.
            motor.Velocity =
                Space.Normal((_to - Node.Position) with { Y = 0 }) * 6 + new Vector3(0, motor.Velocity.Y, 0);
        }

        protected override void OnFrame()
        {
            // Moves each hit box in every frame, out of phase with the others, so the colliders
            // never rest.
            for (int i = 0; i < 12; i++)
                _limbs[i].LocalPosition = new(0.1f * MathF.Sin((float)Clock.Time * 5 + i), 0.15f * i, 0);
            // Thirty rays all round from 1.5 metres up; ten fighters make 300 a frame.
            for (int i = 0; i < 30; i++)
                Physics.Ray(
                    Node.Position + new Vector3(0, 1.5f, 0),
                    new(MathF.Sin(i), 0.02f, MathF.Cos(i)),
                    out _,
                    100
                );
        }
    }

    public static void Run()
    {
        Tasks.Enter();
        Map();
        var sights = new (Vector3 From, Vector3 To)[500];
        foreach (ref var sight in sights.AsSpan())
            sight = (
                Somewhere(1.5f),
                new(Dice.NextSingle() - 0.5f, (Dice.NextSingle() - 0.5f) * 0.1f, Dice.NextSingle() - 0.5f)
            );
        // The very first query is timed alone and without a warm-up, so it bears whatever is done
        // only once.
        Print("physics.load", Measure(1, () => Physics.Ray(Vector3.Zero, Vector3.UnitY)) * 1e3, "ms");
        Action rays = () =>
        {
            foreach ((Vector3 from, Vector3 to) in sights)
                Physics.Ray(from, to, out _, 300);
        };
        Measure(2000, rays);
        Print("physics.rays500", Measure(2000, rays) * 1e3, "ms");

        Print(
            "navigation.build",
            Measure(
                1,
                () =>
                {
                    // The path is timed along with the build, so work left until the first query
                    // is counted too.
                    Navigation.Build();
                    Navigation.Path(Somewhere(), Somewhere(), []);
                }
            ) * 1e3,
            "ms"
        );
        Print(
            "navigation.rebuild",
            Measure(
                3,
                () =>
                {
                    Navigation.Build();
                    Navigation.Path(Somewhere(), Somewhere(), []);
                }
            ) * 1e3,
            "ms"
        );
        var corners = new List<Vector3>();
        // Goes from one corner of the map to the opposite one, with one list for all runs.
        Action way = () =>
        {
            Navigation.Path(new(3, 0, 3), new(97, 0, 77), corners);
        };
        Measure(2000, way);
        Print("navigation.path", Measure(2000, way) * 1e6, "us");

        for (int i = 0; i < 10; i++)
        {
            var fighter = new Node("fighter") { Position = Somewhere(2), Layer = GameLayers.Player };
            fighter.Add<CapsuleCollider>(c =>
            {
                c.Radius = 0.4f;
                c.Height = 1.8f;
                c.Center = new(0, 0.9f, 0);
            });
            fighter.Add<Motor>();
            fighter.Add<Fighter>();
        }
        for (int i = 0; i < 40; i++)
            new Node("volume") { Position = Somewhere(0.5f) }.Add<SphereCollider>(s =>
            {
                s.Radius = 1;
                s.IsTrigger = true;
            });
        for (int i = 0; i < 20; i++)
            Throw();
        // A frame lasts exactly one fixed step, so the figures can be read per step.
        Action step = () => Loop.Frame(Clock.FixedStep);
        Measure(3000, step);
        // Fresh grenades put bodies in flight into the measured part; the ten steps after them
        // keep the cost of their arrival out of it.
        for (int i = 0; i < 20; i++)
            Throw();
        Measure(10, step);
        long garbage = GC.GetAllocatedBytesForCurrentThread();
        double seconds = Measure(1000, step);
        Print("physics.battle", seconds * 1e3, "ms/step");
        Print("physics.garbage", (GC.GetAllocatedBytesForCurrentThread() - garbage) / 1000.0, "bytes/step");

        static void Throw()
        {
            var grenade = new Node("grenade") { Position = Somewhere(4) };
            grenade.Add<SphereCollider>(s => s.Radius = 0.06f);
            grenade
                .Add<Body>(b =>
                {
                    b.Mass = 0.6f;
                    b.Bounce = 0.4f;
                    b.AngularDrag = 12;
                })
                .Velocity = new(14 * Dice.NextSingle(), 3, 14 * Dice.NextSingle());
        }
    }

    /// <summary>Seconds that one run takes.</summary>
    private static double Measure(int runs, Action run)
    {
        long start = Stopwatch.GetTimestamp();
        for (int i = 0; i < runs; i++)
            run();
        return Stopwatch.GetElapsedTime(start).TotalSeconds / runs;
    }

    /// <summary>
    /// Own.RunAll passes on only lines that match Own.Figure, such as "physics.load 12.5 ms", so
    /// the key needs a dot and the number no exponent or comma.
    /// </summary>
    private static void Print(string key, double value, string unit) =>
        Console.WriteLine(FormattableString.Invariant($"{key} {value:0.###} {unit}"));
}
