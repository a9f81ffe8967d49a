using System.Numerics;
using System.Runtime.CompilerServices;

namespace Engine;

/// Triangles in nested boxes: how far a ray gets. For baking shade.
internal sealed class Bvh
{
    private struct Box { public Vector3 Min, Max; public int A, B; }     // B below 0: a leaf with the triangles A to A - B

    private readonly Box[] _boxes;
    private int _used = 1;
    private readonly Vector3[] _corner, _edge1, _edge2;

    public Bvh(params ReadOnlySpan<MeshBuilder> solids)
    {
        int count = 0, at = 0;
        foreach (MeshBuilder solid in solids) count += solid.Triangles;
        var triangles = new (Vector3 A, Vector3 B, Vector3 C)[count];
        foreach (MeshBuilder solid in solids)
            for (int i = 0; i < solid.Indices.Count; i += 3)
                triangles[at++] = (solid.Resting(solid.Corners[solid.Indices[i]]), solid.Resting(solid.Corners[solid.Indices[i + 1]]), solid.Resting(solid.Corners[solid.Indices[i + 2]]));
        _boxes = new Box[count * 2 + 2];
        Build(triangles, 0, 0, count, 0);
        _corner = Array.ConvertAll(triangles, t => t.A);
        _edge1 = Array.ConvertAll(triangles, t => t.B - t.A);
        _edge2 = Array.ConvertAll(triangles, t => t.C - t.A);
    }

    /// Halves are chosen so that a ray has the least to look at.
    private void Build((Vector3 A, Vector3 B, Vector3 C)[] triangles, int box, int from, int to, int depth)
    {
        Vector3 min = new(1e9f), max = new(-1e9f), low = min, high = max;
        for (int i = from; i < to; i++)
        {
            Vector3 middle = Middle(triangles[i]);
            min = Vector3.Min(min, Vector3.Min(triangles[i].A, Vector3.Min(triangles[i].B, triangles[i].C)));
            max = Vector3.Max(max, Vector3.Max(triangles[i].A, Vector3.Max(triangles[i].B, triangles[i].C)));
            (low, high) = (Vector3.Min(low, middle), Vector3.Max(high, middle));
        }
        (_boxes[box].Min, _boxes[box].Max) = (min, max);
        if (to - from <= 4) { (_boxes[box].A, _boxes[box].B) = (from, from - to); return; }
        Vector3 size = high - low;
        int axis = size.X > size.Y && size.X > size.Z ? 0 : size.Y > size.Z ? 1 : 2;
        int half = depth < Deepest && size[axis] > 1e-5f ? Divide(triangles, from, to, axis, low[axis], Slices / size[axis]) : (from + to) / 2;
        int left = _used++, right = _used++;
        (_boxes[box].A, _boxes[box].B) = (left, right);
        Build(triangles, left, from, half, depth + 1);
        Build(triangles, right, half, to, depth + 1);
    }
    private const int Slices = 16, Deepest = 40;
    private static Vector3 Middle((Vector3 A, Vector3 B, Vector3 C) triangle) => (triangle.A + triangle.B + triangle.C) / 3;

    /// Puts what lies below the best cut first, and says where the rest begins.
    private static int Divide((Vector3 A, Vector3 B, Vector3 C)[] triangles, int from, int to, int axis, float low, float scale)
    {
        Span<(Vector3 Min, Vector3 Max, int Count)> slices = stackalloc (Vector3, Vector3, int)[Slices];
        Span<float> below = stackalloc float[Slices];
        slices.Fill((new(1e9f), new(-1e9f), 0));
        int Slice((Vector3 A, Vector3 B, Vector3 C) t) => Math.Min((int)((Middle(t)[axis] - low) * scale), Slices - 1);
        for (int i = from; i < to; i++)
        {
            ref var slice = ref slices[Slice(triangles[i])];
            (Vector3 a, Vector3 b, Vector3 c) = triangles[i];
            slice = (Vector3.Min(slice.Min, Vector3.Min(a, Vector3.Min(b, c))), Vector3.Max(slice.Max, Vector3.Max(a, Vector3.Max(b, c))), slice.Count + 1);
        }
        (Vector3 Min, Vector3 Max, int Count) sum = (new(1e9f), new(-1e9f), 0);
        for (int i = 0; i < Slices; i++) below[i] = Add(ref sum, slices[i]);
        sum = (new(1e9f), new(-1e9f), 0);
        (float Cost, int Cut) best = (float.MaxValue, Slices / 2);
        for (int i = Slices - 1; i > 0; i--) if (Add(ref sum, slices[i]) + below[i - 1] is var cost && cost < best.Cost) best = (cost, i);
        int at = from;
        for (int i = from; i < to; i++) if (Slice(triangles[i]) < best.Cut) { (triangles[at], triangles[i]) = (triangles[i], triangles[at]); at++; }
        return at > from && at < to ? at : (from + to) / 2;

        static float Add(ref (Vector3 Min, Vector3 Max, int Count) sum, (Vector3 Min, Vector3 Max, int Count) slice)
        {
            sum = (Vector3.Min(sum.Min, slice.Min), Vector3.Max(sum.Max, slice.Max), sum.Count + slice.Count);
            Vector3 size = sum.Max - sum.Min;
            return sum.Count == 0 ? 0 : (size.X * size.Y + size.Y * size.Z + size.Z * size.X) * sum.Count;
        }
    }

    /// The distance to the first triangle, or `reach` when there is none before it. Without backs a ray leaves the solid in which it begins.
    /// Called a million times before it would be found worth optimising.
    [MethodImpl(MethodImplOptions.AggressiveOptimization), SkipLocalsInit]
    public float Hit(Vector3 from, Vector3 way, float reach, bool backs)
    {
        Span<(int Box, float Near)> open = stackalloc (int, float)[128];
        int count = 0;
        Vector3 inverse = Vector3.One / way;
        Open(0, open, ref count);
        while (count > 0)
        {
            (int number, float near) = open[--count];
            if (near > reach) continue;
            ref Box box = ref _boxes[number];
            if (box.B > 0)
            {
                Open(box.A, open, ref count);
                Open(box.B, open, ref count);
                if (count > 1 && open[count - 1].Near > open[count - 2].Near) (open[count - 1], open[count - 2]) = (open[count - 2], open[count - 1]);      // the nearer one first
                continue;
            }
            for (int i = box.A; i < box.A - box.B; i++)
            {
                Vector3 p = Vector3.Cross(way, _edge2[i]);
                float area = Vector3.Dot(_edge1[i], p);
                if (area < 1e-12f && (!backs || area > -1e-12f)) continue;
                float scale = 1 / area;
                Vector3 s = from - _corner[i];
                float u = Vector3.Dot(s, p) * scale;
                if (u < 0 || u > 1) continue;
                Vector3 q = Vector3.Cross(s, _edge1[i]);
                float v = Vector3.Dot(way, q) * scale;
                if (v < 0 || u + v > 1) continue;
                float distance = Vector3.Dot(_edge2[i], q) * scale;
                if (distance > 0 && distance < reach) reach = distance;
            }
        }
        return reach;

        [MethodImpl(MethodImplOptions.AggressiveOptimization | MethodImplOptions.AggressiveInlining)]
        void Open(int number, Span<(int, float)> list, ref int length)
        {
            ref Box box = ref _boxes[number];
            Vector3 a = (box.Min - from) * inverse, b = (box.Max - from) * inverse;
            Vector3 near = Vector3.Min(a, b), far = Vector3.Max(a, b);
            float enters = MathF.Max(MathF.Max(near.X, near.Y), MathF.Max(near.Z, 0));
            if (enters <= MathF.Min(MathF.Min(far.X, far.Y), MathF.Min(far.Z, reach))) list[length++] = (number, enters);
        }
    }
}
