/*
 * Tests how solids are built, baked and used to hide things. A broken recipe must be logged and
 * still give a mesh, a recipe wanted by several tasks must run once, boxes must face outwards even
 * when mirrored, and the occlusion buffer may hide only what is wholly covered.
 */
using Xunit;

public sealed class SolidsTests
{
    [Fact]
    public void ABrokenRecipeNamesItsLineAndLeavesABox()
    {
        LoggedErrors.Expect("no such bolt");
        int errors = Log.Errors;
        string last = "";
        // A named local function, so that the same handler can be taken off the static event
        // again.
        void RecordLine(LogLevel level, string line) => last = line;
        Log.Written += RecordLine;
        Mesh mesh = MeshBuilder.Make(
            "Crooked",
            m =>
            {
                m.Push(5, 0, 0).Box("#FFFFFF", 0, 0, 0, 1, 1, 1);
                throw new InvalidOperationException("no such bolt");
            }
        );
        Log.Written -= RecordLine;
        Assert.True(Log.Errors > errors);
        Assert.Matches(@"SolidsTests\.cs\(\d+\).*Crooked.*no such bolt", last);
        // The recipe's own box stands around x = 5, so a minimum below 0 shows that the mesh is
        // the substitute and not the half-built one.
        Assert.True(mesh.Min.X < 0 && mesh.Indices.Length > 0);
    }

    public sealed class Peg : Recipe
    {
        /// <summary>
        /// Counts constructed recipes. It is static and never reset, so the test relies on nothing
        /// else in the process baking a Peg.
        /// </summary>
        public static int Bakings;

        public Peg() => Interlocked.Increment(ref Bakings);

        public void Solid(MeshBuilder m)
        {
            // Keeps the first baking busy long enough for the other three tasks to ask for the
            // same mesh meanwhile.
            Thread.Sleep(10);
            m.Box("#FFFFFF", 0, 0, 0, 1, 1, 1);
        }
    }

    [Fact]
    public async Task AMeshThatSeveralWantAtOnceIsBakedOnce()
    {
        TypeRegistry.Add(typeof(Peg).Assembly);
        Mesh[] meshes = await Task.WhenAll(
            Enumerable.Repeat(0, 4).Select(_ => Task.Run(() => Recipe.Mesh("Peg.Solid")))
        );
        Assert.Single(meshes.Distinct());
        Assert.Equal(1, Peg.Bakings);
    }

    /// <summary>
    /// Seen from 1.6 m above the ground, with a container turned by 90 degrees at z 5: who can be seen must never be
    /// left away.
    /// </summary>
    [Theory]
    [InlineData(0, 0.9f, 9, true)]
    [InlineData(0, 0.9f, 3, false)] // before it
    [InlineData(0, 3.5f, 9, false)] // on a roof behind it
    [InlineData(7, 0.9f, 9, false)] // half beside it
    [InlineData(0, 0.9f, -9, false)] // behind the eye
    public void OnlyWhoIsWhollyBehindASolidIsHidden(float x, float y, float z, bool hidden)
    {
        // The quarter turn swaps length and depth: the box covers x from -3 to 3, z from 3.8 to
        // 6.2 and y from 0 to 2.5. A figure at x 7, z 9 spans x 6.1 to 7.9; seen at z 3.8 that is
        // about 2.6 to 3.3, so part of it shows past the edge at 3.
        TouchBox container = new(
            "Metal",
            Matrix4x4.CreateRotationY(MathF.PI / 2) * Matrix4x4.CreateTranslation(0, 0, 5),
            new(0, 1.25f, 0),
            new(2.4f, 2.5f, 6)
        );
        Vector3 eye = new(0, 1.6f, 0),
            figure = new(x, y, z),
            reach = new(0.9f);
        Assert.Equal(hidden, IsHidden(eye, figure));
        // An eye in the middle of the container must not have anything hidden from it.
        Assert.False(IsHidden(new(0, 1.6f, 5), figure));
        // A post only 0.3 wide gives no occluder at all.
        Assert.Null(Occluder.Inside(Matrix4x4.Identity, new(0, 1, 0), new(0.3f, 6, 0.3f), 0));

        bool IsHidden(Vector3 from, Vector3 middle)
        {
            Camera camera = new Node("Eye") { Position = from }.Add<Camera>();
            camera.Node.Forward = middle - from;
            var buffer = new OcclusionBuffer();
            buffer.Fill(camera, [Occluder.Inside(container.Place, container.Middle, container.Size, 0.05f)!.Value]);
            Vector2 screen = new(Screen.Width, Screen.Height);
            // The corners lie in the plane across the line of sight, so both have the same depth
            // and low.Z can speak for the whole square.
            Vector3 corner = (camera.Node.Right + camera.Node.Up) * reach.X;
            Vector3 low = camera.WorldToScreen(middle - corner);
            Vector3 high = camera.WorldToScreen(middle + corner);
            return buffer.Hides(new Vector2(low.X, low.Y) / screen, new Vector2(high.X, high.Y) / screen, low.Z);
        }
    }

    /// <summary>Light must fall on the outside, whatever the place a solid is built in.</summary>
    [Theory]
    [InlineData(1, 1)]
    [InlineData(-1, 1)]
    [InlineData(1, -2)]
    public void SolidsFaceOutwards(float x, float z)
    {
        var m = new MeshBuilder();
        // A negative scale on one axis mirrors the box, which would turn the winding of its
        // triangles inside out if the builder did not allow for it.
        m.Push(Matrix4x4.CreateScale(x, 1, z)).Box("#FFFFFF", 0, 0, 0, 2, 2, 2, 0.1f).Pop();
        Mesh mesh = m.Build();
        for (int i = 0; i < mesh.Indices.Length; i += 3)
        {
            Vector3 a = mesh.Vertices[mesh.Indices[i]].Position,
                b = mesh.Vertices[mesh.Indices[i + 1]].Position,
                c = mesh.Vertices[mesh.Indices[i + 2]].Position;
            // The box is centred on the origin, so a + b + c, three times the middle of the
            // triangle, points outwards. A positive product means that the winding faces the same
            // way.
            Assert.True(Vector3.Dot(Vector3.Cross(b - a, c - a), a + b + c) > 0);
            Assert.True(Vector3.Dot(mesh.Vertices[mesh.Indices[i]].Normal, a) > 0);
        }
    }
}
