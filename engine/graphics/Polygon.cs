/*
 * Cuts a polygon into triangles of point indices: Triangles keeps clipping the first convex corner
 * that holds no other remaining point, with Side as the orientation test both there and in
 * HoldsAny.
 */
using System.Numerics;

namespace Engine;

internal static class Polygon
{
    /// <summary>Triangulates an anticlockwise polygon without holes by ear clipping.</summary>
    public static List<(int, int, int)> Triangles(ReadOnlySpan<Vector2> points)
    {
        var left = new List<int>();
        var found = new List<(int, int, int)>();
        for (int i = 0; i < points.Length; i++)
            left.Add(i);
        // Each pass clips at most one corner; a pass that finds none ends the loop, so degenerate
        // input can't hang it.
        for (bool any = true; any && left.Count > 3; )
        {
            any = false;
            for (int i = 0; i < left.Count; i++)
            {
                int a = left[(i + left.Count - 1) % left.Count],
                    b = left[i],
                    c = left[(i + 1) % left.Count];
                if (Side(points[a], points[b], points[c]) <= 1e-9f || HoldsAny(points, left, a, b, c))
                    continue;
                found.Add((a, b, c));
                left.RemoveAt(i);
                any = true;
                break;
            }
        }
        if (left.Count >= 3)
            found.Add((left[0], left[1], left[2]));
        return found;
    }

    private static bool HoldsAny(ReadOnlySpan<Vector2> points, List<int> left, int a, int b, int c)
    {
        Vector2 p = points[a],
            q = points[b],
            r = points[c];
        foreach (int i in left)
        {
            Vector2 point = points[i];
            // Compared by position, not index, so points that repeat one of the ear's own corners
            // don't block it.
            if (point == p || point == q || point == r)
                continue;
            if (Side(p, q, point) > 1e-7f && Side(q, r, point) > 1e-7f && Side(r, p, point) > 1e-7f)
                return true;
        }
        return false;
    }

    /// <summary>
    /// Twice the signed area: (0,0), (1,0), (0,1) gives 1, and the clockwise order gives -1.
    /// </summary>
    private static float Side(Vector2 a, Vector2 b, Vector2 c) => (b.X - a.X) * (c.Y - a.Y) - (b.Y - a.Y) * (c.X - a.X);
}
