/*
 * Computes ambient occlusion by casting packets of eight rays from points on a mesh into a Bvh,
 * and stores the result in each vertex's Color.W. Bake does this once for the vertices as they
 * are. BakeFine first drops hidden triangles, then alternates between baking and cutting edges,
 * since the choice of edges depends on the values just baked. All paths share Spread for the ray
 * directions and Sky for the light at one point. Vertices are handled in parallel, so the corner
 * list must not grow or shrink during a bake.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Runtime.Intrinsics;
using static System.MathF;

namespace Engine;

/// <summary>Bakes ambient occlusion into vertices: how much of the sky each one sees.</summary>
internal static class AmbientOcclusion
{
    /// <summary>
    /// Bakes every vertex. <c>reach</c> is the occlusion radius in metres: 3.2 on maps, 0.22 on figures, 0.07 on
    /// weapons.
    /// </summary>
    public static void Bake(MeshBuilder solid, Bvh around, float reach, int rays, float power = 1, float least = 0)
    {
        RayPacket[] ways = Spread(rays);
        Parallel.For(
            0,
            solid.Corners.Count,
            i =>
            {
                // The reference is taken inside the loop body because a lambda can't capture a
                // span. Each iteration writes only its own corner.
                ref MeshBuilder.Corner corner = ref CollectionsMarshal.AsSpan(solid.Corners)[i];
                // The floor is applied before the power, so the darkest result is least raised to
                // power, not least itself.
                corner.Color.W = Pow(
                    Max(Sky(around, solid.Resting(corner), corner.Normal, ways, reach, backs: true), least),
                    power
                );
            }
        );
    }

    /// <summary>Bakes large faces, whose few vertices often lie in a nook or inside another solid.</summary>
    private static void BakeWide(MeshBuilder solid, Bvh around, float reach, int rays, float power, int from)
    {
        RayPacket[] ways = Spread(rays);
        Vector3[] inward = Inward(solid);
        Parallel.For(
            from,
            solid.Corners.Count,
            i =>
            {
                ref MeshBuilder.Corner corner = ref CollectionsMarshal.AsSpan(solid.Corners)[i];
                // Removes the part along the normal, so that the sample point slides within the
                // surface and does not leave it.
                Vector3 step = inward[i] - corner.Normal * Vector3.Dot(inward[i], corner.Normal);
                // Moves at most 30% of the way to the face centres and at most a tenth of the
                // reach. With a reach of 3.2, an offset of 0.5 m gives a step of 0.15 m, and one
                // of 2 m gives 0.32 m. The tiny addend avoids a division by zero.
                step *= Math.Min(0.3f, reach * 0.1f / (step.Length() + 1e-9f));
                corner.Color.W = Pow(
                    Sky(around, solid.Resting(corner) + step, corner.Normal, ways, reach, backs: false),
                    power
                );
            }
        );
    }

    /// <summary>For each vertex, the mean offset to the centres of its faces.</summary>
    public static Vector3[] Inward(MeshBuilder solid)
    {
        var inward = new Vector3[solid.Corners.Count];
        var faces = new int[inward.Length];
        Span<MeshBuilder.Corner> corners = CollectionsMarshal.AsSpan(solid.Corners);
        Span<int> indices = CollectionsMarshal.AsSpan(solid.Indices);
        for (int i = 0; i < indices.Length; i += 3)
        {
            Vector3 middle =
                (corners[indices[i]].Position + corners[indices[i + 1]].Position + corners[indices[i + 2]].Position)
                / 3;
            for (int j = i; j < i + 3; j++)
            {
                inward[indices[j]] += middle - corners[indices[j]].Position;
                faces[indices[j]]++;
            }
        }
        // A vertex that no face uses has a count of 0; dividing by 1 instead leaves its offset at
        // zero.
        for (int i = 0; i < inward.Length; i++)
            inward[i] /= Math.Max(faces[i], 1);
        return inward;
    }

    /// <summary>Cosine-weighted ray directions over a hemisphere, in packets of eight.</summary>
    private static RayPacket[] Spread(int rays)
    {
        // The count is rounded down to whole packets: 20 rays give 2 packets, and the last 4
        // directions, the flattest ones, are left out. Below 8 there are no packets, and Sky then
        // returns its minimum.
        var ways = new RayPacket[rays / 8];
        for (int i = 0; i < ways.Length; i++)
            ways[i] = new(Eight(i, way => way.X), Eight(i, way => way.Y), Eight(i, way => way.Z));
        return ways;

        Vector256<float> Eight(int first, Func<Vector3, float> part) =>
            Vector256.Create([.. Enumerable.Range(first * 8, 8).Select(i => part(Way(i)))]);
        Vector3 Way(int i)
        {
            // Directions spiral outwards, from close to the normal (z) down to the horizon. With
            // 16 rays, the first has u = 0.031 and z = 0.98, the last u = 0.969 and z = 0.18.
            // Taking the root of u spreads the points evenly over the disc, which yields the
            // cosine weighting, so Sky can count all rays alike.
            float u = (i + 0.5f) / rays,
                r = Sqrt(u),
                angle = i * 2.39996f;
            return new(r * Cos(angle), r * Sin(angle), Sqrt(1 - u));
        }
    }

    /// <summary>The fraction of the sky visible from a point. Stops early once it reaches <c>enough</c>.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static float Sky(
        Bvh around,
        Vector3 at,
        Vector3 normal,
        RayPacket[] ways,
        float reach,
        bool backs,
        float enough = 1
    )
    {
        // The start is lifted off the surface so that rays don't hit the face they leave from. The
        // helper axis changes for steep normals, because a cross product with a nearly parallel
        // axis would be close to zero. The normal must have unit length.
        Vector3 start = at + normal * 0.004f,
            side = Vector3.Normalize(Vector3.Cross(normal, Abs(normal.Y) < 0.9f ? Vector3.UnitY : Vector3.UnitX)),
            up = Vector3.Cross(normal, side);
        float light = 0;
        foreach (RayPacket way in ways)
        {
            Vector256<float> distance = around.Hit(
                start,
                new(
                    way.X * side.X + way.Y * up.X + way.Z * normal.X,
                    way.X * side.Y + way.Y * up.Y + way.Z * normal.Y,
                    way.X * side.Z + way.Y * up.Z + way.Z * normal.Z
                ),
                reach,
                backs
            );
            // A ray that meets nothing within reach counts 1. A hit counts 0.6 at most, in
            // proportion to its distance: at half the reach it adds 0.3.
            light +=
                Vector256.Sum(
                    Vector256.ConditionalSelect(
                        Vector256.LessThan(distance, Vector256.Create(reach)),
                        distance * (0.6f / reach),
                        Vector256<float>.One
                    )
                ) / (8 * ways.Length);
            // The sum only grows, so once it reaches enough, further packets can't bring it back
            // below.
            if (light >= enough)
                break;
        }
        return Math.Clamp(light, 0.06f, 1);
    }

    /// <summary>
    /// Bakes, then repeatedly splits the edges along which the occlusion changes much. The rule looks only at the edge,
    /// so neighbouring faces agree and no cracks open. High and distant faces are split less.
    /// </summary>
    public static void BakeFine(
        MeshBuilder solid,
        Bvh around,
        float reach,
        int rays,
        float power,
        float longest,
        float shortest,
        float step,
        Func<Vector3, bool> isNear
    )
    {
        DropBuried(solid, around, reach);
        BakeWide(solid, around, reach, rays, power, 0);
        // Five passes halve an edge at most five times, to 1/32 of its length. New corners are
        // appended after the old ones, so only those from done onwards need baking; it replaces
        // the Color.W that the cut interpolated.
        for (int pass = 0; pass < 5; pass++)
        {
            int done = solid.Corners.Count;
            if (!Cut(solid, IsUneven))
                return;
            BakeWide(solid, around, reach, rays, power, done);
        }

        bool IsUneven(in MeshBuilder.Corner p, in MeshBuilder.Corner q)
        {
            float length = Vector3.Distance(p.Position, q.Position);
            Vector3 at = (p.Position + q.Position) / 2;
            // Near and up to a height of 2.2 the limit is shortest itself; at a height of 6.2 it
            // is 2.4 times that, and away from the near area 4 times.
            float least = shortest * (isNear(at) ? 1 + Max(0, at.Y - 2.2f) * 0.35f : 4);
            // Tested first, so an edge below the limit stays whole however much its ends differ.
            if (length < least)
                return false;
            // One dark end is enough to bring the permitted length down to a third.
            float most = Min(p.Color.W, q.Color.W) < 0.5f ? longest / 3 : longest;
            return length >= most || Abs(p.Color.W - q.Color.W) >= step;
        }
    }

    public delegate bool EdgeRule(in MeshBuilder.Corner a, in MeshBuilder.Corner b);

    /// <summary>Halves every edge that the rule picks. False if it picked none.</summary>
    public static bool Cut(MeshBuilder solid, EdgeRule needsCut) =>
        CutAt(solid, (in MeshBuilder.Corner a, in MeshBuilder.Corner b) => needsCut(a, b) ? 0.5f : null);

    /// <summary>The part of the way from a to b at which their edge is cut, or null to leave it whole.</summary>
    public delegate float? CutRule(in MeshBuilder.Corner a, in MeshBuilder.Corner b);

    /// <summary>Cuts every edge where the rule says. False if it cut none.</summary>
    public static bool CutAt(MeshBuilder solid, CutRule where)
    {
        List<MeshBuilder.Corner> corners = solid.Corners;
        var cuts = new Dictionary<(int, int), int>();
        var cut = new List<int>(solid.Indices.Count + 1024);
        void Add(int a, int b, int c)
        {
            cut.Add(a);
            cut.Add(b);
            cut.Add(c);
        }
        int Middle(int a, int b)
        {
            // Fetched anew on each call, because adding a corner can move the list's storage.
            ref MeshBuilder.Corner p = ref CollectionsMarshal.AsSpan(corners)[a];
            ref MeshBuilder.Corner q = ref CollectionsMarshal.AsSpan(corners)[b];
            if (where(p, q) is not { } part)
                return -1;
            (int, int) key = a < b ? (a, b) : (b, a);
            if (cuts.TryGetValue(key, out int middle))
                return middle;
            cuts[key] = middle = corners.Count;
            // Fields that aren't blended here are copied from p.
            corners.Add(
                p with
                {
                    Position = Vector3.Lerp(p.Position, q.Position, part),
                    Normal = Vector3.Normalize(Vector3.Lerp(p.Normal, q.Normal, part)),
                    Color = Vector4.Lerp(p.Color, q.Color, part),
                    Lamplight = Vector3.Lerp(p.Lamplight, q.Lamplight, part),
                }
            );
            return middle;
        }
        List<int> old = solid.Indices;
        for (int i = 0; i < old.Count; i += 3)
        {
            int a = old[i],
                b = old[i + 1],
                c = old[i + 2];
            int ab = Middle(a, b),
                bc = Middle(b, c),
                ca = Middle(c, a);
            // One bit per cut edge: 1 for ab, 2 for bc, 4 for ca. With ab and bc cut the sum is 3:
            // the tip at b becomes one triangle, and the remaining quad a, ab, bc, c is split from
            // a to bc. Each case keeps the winding of the old triangle.
            switch ((ab >= 0 ? 1 : 0) + (bc >= 0 ? 2 : 0) + (ca >= 0 ? 4 : 0))
            {
                case 0:
                    Add(a, b, c);
                    break;
                case 1:
                    Add(a, ab, c);
                    Add(ab, b, c);
                    break;
                case 2:
                    Add(a, b, bc);
                    Add(a, bc, c);
                    break;
                case 4:
                    Add(a, b, ca);
                    Add(ca, b, c);
                    break;
                case 3:
                    Add(ab, b, bc);
                    Add(a, ab, bc);
                    Add(a, bc, c);
                    break;
                case 6:
                    Add(bc, c, ca);
                    Add(a, b, bc);
                    Add(a, bc, ca);
                    break;
                case 5:
                    Add(a, ab, ca);
                    Add(ab, b, c);
                    Add(ab, c, ca);
                    break;
                default:
                    Add(a, ab, ca);
                    Add(ab, b, bc);
                    Add(ca, bc, c);
                    Add(ab, bc, ca);
                    break;
            }
        }
        // Refilled only now, since the loop was still reading it.
        old.Clear();
        old.AddRange(cut);
        return cuts.Count > 0;
    }

    /// <summary>Removes the triangles that lie inside other solids or flat against them.</summary>
    public static void DropBuried(MeshBuilder solid, Bvh around, float reach)
    {
        RayPacket[] ways = Spread(16);
        bool[] buried = new bool[solid.Triangles];
        Parallel.For(
            0,
            buried.Length,
            i =>
            {
                Span<MeshBuilder.Corner> corners = CollectionsMarshal.AsSpan(solid.Corners);
                Span<int> indices = CollectionsMarshal.AsSpan(solid.Indices);
                Vector3 a = solid.Resting(corners[indices[i * 3]]),
                    b = solid.Resting(corners[indices[i * 3 + 1]]),
                    c = solid.Resting(corners[indices[i * 3 + 2]]);
                Vector3 middle = (a + b + c) / 3,
                    normal = Vector3.Normalize(Vector3.Cross(b - a, c - a));
                // Each of the 16 rays that gets clear adds 0.0625, so two of them make 0.125 and
                // the point counts as lit. Stopping at the same threshold does not change the
                // answer.
                bool Dark(Vector3 at) => Sky(around, at, normal, ways, reach, backs: true, enough: 0.12f) < 0.12f;
                if (!Dark(middle))
                    return;
                // Samples from near the corners inwards, then the edge middles. A single lit point
                // keeps the triangle, so a partly covered face survives whole.
                foreach (float part in (ReadOnlySpan<float>)[0.96f, 0.88f, 0.77f, 0.65f, 0.45f])
                    if (
                        !Dark(Vector3.Lerp(middle, a, part))
                        || !Dark(Vector3.Lerp(middle, b, part))
                        || !Dark(Vector3.Lerp(middle, c, part))
                    )
                        return;
                buried[i] = Dark((a + b) / 2) && Dark((b + c) / 2) && Dark((c + a) / 2);
            }
        );
        // Packs the list in place; kept never gets ahead of the position being read, so nothing is
        // overwritten too early.
        int kept = 0;
        for (int i = 0; i < buried.Length; i++)
            if (!buried[i])
                for (int j = 0; j < 3; j++)
                    solid.Indices[kept++] = solid.Indices[i * 3 + j];
        solid.Indices.RemoveRange(kept, solid.Indices.Count - kept);
        // corners that nobody uses any more
        int[] at = new int[solid.Corners.Count];
        // Minus one marks a corner not yet met. Corners are renumbered in order of first use:
        // indices 5, 2, 5 become 0, 1, 0.
        Array.Fill(at, -1);
        var corners = new List<MeshBuilder.Corner>();
        for (int i = 0; i < solid.Indices.Count; i++)
        {
            int corner = solid.Indices[i];
            if (at[corner] < 0)
            {
                at[corner] = corners.Count;
                corners.Add(solid.Corners[corner]);
            }
            solid.Indices[i] = at[corner];
        }
        solid.Corners.Clear();
        solid.Corners.AddRange(corners);
    }
}
