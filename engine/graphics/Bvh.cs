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
        Build(triangles, new float[count], 0, 0, count);
        _corner = Array.ConvertAll(triangles, t => t.A);
        _edge1 = Array.ConvertAll(triangles, t => t.B - t.A);
        _edge2 = Array.ConvertAll(triangles, t => t.C - t.A);
    }

    private void Build((Vector3 A, Vector3 B, Vector3 C)[] triangles, float[] keys, int box, int from, int to)
    {
        Vector3 min = new(1e9f), max = new(-1e9f);
        for (int i = from; i < to; i++)
        {
            min = Vector3.Min(min, Vector3.Min(triangles[i].A, Vector3.Min(triangles[i].B, triangles[i].C)));
            max = Vector3.Max(max, Vector3.Max(triangles[i].A, Vector3.Max(triangles[i].B, triangles[i].C)));
        }
        (_boxes[box].Min, _boxes[box].Max) = (min, max);
        if (to - from <= 4) { (_boxes[box].A, _boxes[box].B) = (from, from - to); return; }
        Vector3 size = max - min;
        int axis = size.X > size.Y && size.X > size.Z ? 0 : size.Y > size.Z ? 1 : 2;
        for (int i = from; i < to; i++) keys[i] = triangles[i].A[axis] + triangles[i].B[axis] + triangles[i].C[axis];
        keys.AsSpan(from, to - from).Sort(triangles.AsSpan(from, to - from));
        int middle = Split(triangles, keys, from, to), left = _used++, right = _used++;
        (_boxes[box].A, _boxes[box].B) = (left, right);
        Build(triangles, keys, left, from, middle);
        Build(triangles, keys, right, middle, to);
    }

    /// Where two boxes are the smallest for what they hold, but not at the very ends.
    private static int Split((Vector3 A, Vector3 B, Vector3 C)[] triangles, float[] sizes, int from, int to)
    {
        Vector3 min = new(1e9f), max = new(-1e9f);
        for (int i = to - 1; i > from; i--) { Grow(triangles[i], ref min, ref max); sizes[i] = Surface(max - min) * (to - i); }
        (min, max) = (new(1e9f), new(-1e9f));
        int best = (from + to) / 2, edge = (to - from) / 6;
        float least = float.MaxValue;
        for (int i = from + 1; i < to - edge; i++)
        {
            Grow(triangles[i - 1], ref min, ref max);
            float cost = Surface(max - min) * (i - from) + sizes[i];
            if (cost < least && i > from + edge) (least, best) = (cost, i);
        }
        return best;
        static float Surface(Vector3 size) => size.X * size.Y + size.Y * size.Z + size.Z * size.X;
        static void Grow(in (Vector3 A, Vector3 B, Vector3 C) t, ref Vector3 min, ref Vector3 max) =>
            (min, max) = (Vector3.Min(min, Vector3.Min(t.A, Vector3.Min(t.B, t.C))), Vector3.Max(max, Vector3.Max(t.A, Vector3.Max(t.B, t.C))));
    }

    /// The distance to the first triangle, or `reach` when there is none before it. Without backs a ray leaves the solid in which it begins.
    /// Called a million times before it would be found worth optimising.
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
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
