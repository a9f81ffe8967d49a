/*
 * Sorts triangles into a binary tree of axis-aligned boxes, so that a ray tests only triangles
 * whose boxes it crosses. The public constructors turn their source into corner positions; the
 * private one lets Build reorder the triangles in place and then derives the corner and edge
 * arrays from that order, which the leaves' index ranges rely on. Both Hit methods walk the tree
 * from box 0 with a stack of box numbers and shorten the reach at each hit, one for eight rays
 * from a point, the other for one ray and its normal. They change no field.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.Intrinsics;

namespace Engine;

/// <summary>A bounding volume hierarchy of triangles, for raycasts: those that bake light, and those of shots.</summary>
internal sealed class Bvh
{
    /// <summary>
    /// In an inner box, A and B are the numbers of its two children, which are above 0 because the
    /// root is box 0. A leaf with A = 12 and B = -3 holds triangles 12, 13 and 14. An empty mesh
    /// gives a root with B = 0, which is read as a leaf without triangles.
    /// </summary>
    private struct Box
    {
        public Vector3 Min;
        public Vector3 Max;
        public int A;
        public int B;
    } // B below 0: a leaf with the triangles A to A - B

    private readonly Box[] _boxes;
    /// <summary>
    /// Starts at 1 because the root takes box 0 without being counted.
    /// </summary>
    private int _used = 1;
    private readonly Vector3[] _corner;
    private readonly Vector3[] _edge1;
    private readonly Vector3[] _edge2;

    public Bvh(MeshBuilder solid)
        : this(solid.Indices, corner => solid.Resting(solid.Corners[corner])) { }

    public Bvh(Mesh mesh)
        : this(mesh.Indices, corner => mesh.Vertices[corner].Position) { }

    private Bvh(IReadOnlyList<int> indices, Func<int, Vector3> positionOf)
    {
        var triangles = new (Vector3 A, Vector3 B, Vector3 C)[indices.Count / 3];
        for (int i = 0; i < triangles.Length; i++)
            triangles[i] = (positionOf(indices[i * 3]), positionOf(indices[i * 3 + 1]), positionOf(indices[i * 3 + 2]));
        // Each split leaves both halves filled, so n triangles need at most 2n - 1 boxes; the
        // surplus covers the root of an empty mesh.
        _boxes = new Box[triangles.Length * 2 + 2];
        Build(triangles, 0, 0, triangles.Length, 0);
        Array.Resize(ref _boxes, _used);
        // These arrays must be filled after Build, which has moved the triangles to where the
        // leaves expect them.
        _corner = Array.ConvertAll(triangles, t => t.A);
        _edge1 = Array.ConvertAll(triangles, t => t.B - t.A);
        _edge2 = Array.ConvertAll(triangles, t => t.C - t.A);
    }

    /// <summary>Builds a subtree, split by the surface area heuristic.</summary>
    private void Build((Vector3 A, Vector3 B, Vector3 C)[] triangles, int box, int from, int to, int depth)
    {
        // The first pair bounds the whole triangles, the second only their centres. Both start
        // inside out, so that the first triangle replaces them.
        Vector3 min = new(1e9f),
            max = new(-1e9f),
            low = min,
            high = max;
        for (int i = from; i < to; i++)
        {
            Vector3 middle = Middle(triangles[i]);
            min = Vector3.Min(min, Vector3.Min(triangles[i].A, Vector3.Min(triangles[i].B, triangles[i].C)));
            max = Vector3.Max(max, Vector3.Max(triangles[i].A, Vector3.Max(triangles[i].B, triangles[i].C)));
            low = Vector3.Min(low, middle);
            high = Vector3.Max(high, middle);
        }
        _boxes[box].Min = min;
        _boxes[box].Max = max;
        if (to - from <= 4)
        {
            _boxes[box].A = from;
            _boxes[box].B = from - to;
            return;
        }
        // The split follows the spread of the centres, since Divide sorts by centre; large
        // triangles could stretch the full box along an axis where the centres coincide.
        Vector3 size = high - low;
        int axis =
            size.X > size.Y && size.X > size.Z ? 0
            : size.Y > size.Z ? 1
            : 2;
        // Centres that almost coincide can't be sliced, as the scale would grow without bound, so
        // the range is halved by count.
        int half =
            depth < Deepest && size[axis] > 1e-5f
                ? Divide(triangles, from, to, axis, low[axis], Slices / size[axis])
                : (from + to) / 2;
        int left = _used++,
            right = _used++;
        _boxes[box].A = left;
        _boxes[box].B = right;
        Build(triangles, left, from, half, depth + 1);
        Build(triangles, right, half, to, depth + 1);
    }

    private const int Slices = 16;
    /// <summary>
    /// From this depth on, Build halves by count, which adds only about log2(n) further levels. A
    /// walk keeps at most one waiting box per level, so this limit is what lets the stacks of 128
    /// in the Hit methods suffice.
    /// </summary>
    private const int Deepest = 40;

    private static Vector3 Middle((Vector3 A, Vector3 B, Vector3 C) triangle) =>
        (triangle.A + triangle.B + triangle.C) / 3;

    /// <summary>Partitions the triangles at the cheapest split and returns where the second half begins.</summary>
    private static int Divide(
        (Vector3 A, Vector3 B, Vector3 C)[] triangles,
        int from,
        int to,
        int axis,
        float low,
        float scale
    )
    {
        Span<(Vector3 Min, Vector3 Max, int Count)> slices = stackalloc (Vector3, Vector3, int)[Slices];
        Span<float> below = stackalloc float[Slices];
        slices.Fill((new(1e9f), new(-1e9f), 0));
        // With low = 2 and a size of 4, the scale is 4: a centre at 5 falls into slice 12. The one
        // at 6 would give 16, so it is held at 15.
        int Slice((Vector3 A, Vector3 B, Vector3 C) t) => Math.Min((int)((Middle(t)[axis] - low) * scale), Slices - 1);
        for (int i = from; i < to; i++)
        {
            ref var slice = ref slices[Slice(triangles[i])];
            (Vector3 a, Vector3 b, Vector3 c) = triangles[i];
            slice = (
                Vector3.Min(slice.Min, Vector3.Min(a, Vector3.Min(b, c))),
                Vector3.Max(slice.Max, Vector3.Max(a, Vector3.Max(b, c))),
                slice.Count + 1
            );
        }
        (Vector3 Min, Vector3 Max, int Count) sum = (new(1e9f), new(-1e9f), 0);
        // After this pass, below[i] is the cost of slices 0 to i together.
        for (int i = 0; i < Slices; i++)
            below[i] = Add(ref sum, slices[i]);
        sum = (new(1e9f), new(-1e9f), 0);
        (float Cost, int Cut) best = (float.MaxValue, Slices / 2);
        // Runs down from the top, so that sum covers slices i to 15 while below[i - 1] covers the
        // rest. Cut i puts the slices below i into the first half.
        for (int i = Slices - 1; i > 0; i--)
            if (Add(ref sum, slices[i]) + below[i - 1] is var cost && cost < best.Cost)
                best = (cost, i);
        int at = from;
        // All triangles before at belong to the first half; each further one found is swapped to
        // that place.
        for (int i = from; i < to; i++)
            if (Slice(triangles[i]) < best.Cut)
            {
                (triangles[at], triangles[i]) = (triangles[i], triangles[at]);
                at++;
            }
        // If one side came out empty, the range is cut in the middle, since an empty half would
        // leave the other as large as before.
        return at > from && at < to ? at : (from + to) / 2;

        static float Add(ref (Vector3 Min, Vector3 Max, int Count) sum, (Vector3 Min, Vector3 Max, int Count) slice)
        {
            sum = (Vector3.Min(sum.Min, slice.Min), Vector3.Max(sum.Max, slice.Max), sum.Count + slice.Count);
            Vector3 size = sum.Max - sum.Min;
            // Half the box's surface times its triangles, a measure of the expected work: 4
            // triangles in a box of 2 by 3 by 1 cost (6 + 3 + 2) * 4 = 44.
            return sum.Count == 0 ? 0 : (size.X * size.Y + size.Y * size.Z + size.Z * size.X) * sum.Count;
        }
    }

    /// <summary>
    /// Casts eight rays from one point and returns each one's hit distance, at most <c>reach</c>. Without <c>backs</c>,
    /// back faces are ignored, so a ray leaves the solid in which it starts. Optimised from the first call: tiered
    /// compilation would come a million calls too late.
    /// </summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization), SkipLocalsInit]
    public Vector256<float> Hit(Vector3 from, in RayPacket ways, float reach, bool backs)
    {
        Vector256<float> x = ways.X;
        Vector256<float> y = ways.Y;
        Vector256<float> z = ways.Z;
        // Holds each ray's nearest hit so far. Distances count in lengths of the ray's direction,
        // so they are metres only for unit vectors.
        Vector256<float> far = Vector256.Create(reach),
            byX = Vector256<float>.One / x,
            byY = Vector256<float>.One / y,
            byZ = Vector256<float>.One / z;
        Span<int> open = stackalloc int[128];
        int count = 1;
        open[0] = 0;
        while (count > 0)
        {
            ref Box box = ref _boxes[open[--count]];
            Vector3 min = box.Min - from,
                max = box.Max - from;
            Vector256<float> ax = byX * min.X,
                bx = byX * max.X,
                ay = byY * min.Y,
                by = byY * max.Y,
                az = byZ * min.Z,
                bz = byZ * max.Z;
            // A ray is inside the box from the last of its three entries to the first of its three
            // exits. The zero drops boxes behind the start, and far drops those beyond a hit
            // already found.
            Vector256<float> enters = Vector256.MaxNative(
                Vector256.MaxNative(Vector256.MinNative(ax, bx), Vector256.MinNative(ay, by)),
                Vector256.MaxNative(Vector256.MinNative(az, bz), Vector256<float>.Zero)
            );
            Vector256<float> leaves = Vector256.MinNative(
                Vector256.MinNative(Vector256.MaxNative(ax, bx), Vector256.MaxNative(ay, by)),
                Vector256.MinNative(Vector256.MaxNative(az, bz), far)
            );
            // The eight rays share one walk, so a box is skipped only if all of them miss it.
            if (!Vector256.LessThanOrEqualAny(enters, leaves))
                continue;
            if (box.B > 0)
            {
                // The box pushed last is popped first. Opening the nearer one early shortens far
                // sooner; the order affects speed, not which boxes may hold a hit.
                bool turned = Away(box.A) < Away(box.B); // the nearer one is opened first
                open[count++] = turned ? box.B : box.A;
                open[count++] = turned ? box.A : box.B;
                continue;
            }
            for (int i = box.A; i < box.A - box.B; i++)
            {
                // all that the rays share is done once
                Vector3 edge1 = _edge1[i],
                    edge2 = _edge2[i],
                    s = from - _corner[i],
                    q = Vector3.Cross(s, edge1),
                    r = Vector3.Cross(edge2, s),
                    face = Vector3.Cross(edge2, edge1);
                // Positive where the ray meets the front, negative at the back. Dividing by it
                // keeps u, v and distance right for both signs, so backs only has to change the
                // test of its size.
                Vector256<float> area = x * face.X + y * face.Y + z * face.Z;
                Vector256<float> scale = Vector256<float>.One / area,
                    u = (x * r.X + y * r.Y + z * r.Z) * scale,
                    v = (x * q.X + y * q.Y + z * q.Z) * scale,
                    distance = scale * Vector3.Dot(edge2, q);
                // A ray from (0.25, 0.25, 1) along (0, 0, -1) onto the triangle (0, 0, 0), (1, 0,
                // 0), (0, 1, 0) has area 1, u = v = 0.25 and distance 1, so it hits if far is
                // above 1.
                Vector256<float> hits =
                    Vector256.GreaterThan(backs ? Vector256.Abs(area) : area, Vector256.Create(1e-12f))
                    & Vector256.GreaterThanOrEqual(u, Vector256<float>.Zero)
                    & Vector256.GreaterThanOrEqual(v, Vector256<float>.Zero)
                    & Vector256.LessThanOrEqual(u + v, Vector256<float>.One)
                    & Vector256.GreaterThan(distance, Vector256<float>.Zero)
                    & Vector256.LessThan(distance, far);
                far = Vector256.ConditionalSelect(hits, distance, far);
            }
        }
        return far;

        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        float Away(int box) => Vector3.DistanceSquared((_boxes[box].Min + _boxes[box].Max) * 0.5f, from);
    }

    /// <summary>Finds the first face that a ray meets from the front, within <c>reach</c>.</summary>
    [SkipLocalsInit]
    public bool Hit(Vector3 from, Vector3 way, float reach, out float distance, out Vector3 normal)
    {
        // Stays at reach if nothing is hit, and meanwhile serves as the limit for boxes and
        // triangles.
        distance = reach;
        Vector3 face = default;
        Vector3 by = Vector3.One / way;
        Span<int> open = stackalloc int[128];
        int count = 1;
        open[0] = 0;
        while (count > 0)
        {
            ref readonly Box box = ref _boxes[open[--count]];
            Vector3 a = (box.Min - from) * by;
            Vector3 b = (box.Max - from) * by;
            Vector3 near = Vector3.Min(a, b);
            Vector3 far = Vector3.Max(a, b);
            float enters = MathF.Max(MathF.Max(near.X, near.Y), MathF.Max(near.Z, 0));
            float leaves = MathF.Min(MathF.Min(far.X, far.Y), MathF.Min(far.Z, distance));
            if (enters > leaves)
                continue;
            if (box.B > 0)
            {
                open[count++] = box.A;
                open[count++] = box.B;
                continue;
            }
            for (int i = box.A; i < box.A - box.B; i++)
            {
                Vector3 outward = Vector3.Cross(_edge1[i], _edge2[i]);
                float area = -Vector3.Dot(way, outward);
                // Leaves out back faces, faces seen edge-on and triangles without area, which also
                // keeps the division below away from zero.
                if (area < 1e-12f)
                    continue;
                Vector3 start = from - _corner[i];
                Vector3 turned = Vector3.Cross(start, way);
                float u = Vector3.Dot(_edge2[i], turned);
                float v = -Vector3.Dot(_edge1[i], turned);
                float at = Vector3.Dot(start, outward) / area;
                // Here u and v are still multiplied by area, so they are compared with area
                // instead of 1.
                if (u < 0 || v < 0 || u + v > area || at < 0 || at > distance)
                    continue;
                distance = at;
                face = outward;
            }
        }
        // The cross product of short edges is tiny: edges of 1 mm at a right angle give a length
        // of 1e-6, so it is enlarged before it is normalised. An accepted face is never zero, so a
        // zero face means a miss.
        normal = Space.Normal(face * 1e4f);
        return face != default;
    }
}
