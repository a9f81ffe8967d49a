using System.Numerics;

namespace Engine;

/// <summary>A mesh rasterised in software: for each pixel, the nearest triangle and how near it is.</summary>
internal sealed class DepthPicture(int width, int height)
{
    private const int Bands = 16;

    public int Width => width;
    public int Height => height;

    /// <summary>Greater is nearer; 0 where there is nothing.</summary>
    public readonly float[] Nearness = new float[width * height];

    /// <summary>The position of the triangle in the mesh's indices.</summary>
    public readonly int[] Triangle = new int[width * height];

    /// <summary>
    /// <c>view</c> turns the mesh so that it is seen along +z; what lies before z = <c>near</c> is cut off.
    /// <c>project</c> takes a point of that space to its pixel and its nearness.
    /// </summary>
    public void Draw(Mesh mesh, Matrix4x4 view, float near, Func<Vector3, Vector3> project)
    {
        var flat = new List<(Vector3 A, Vector3 B, Vector3 C, int Number)>();
        Span<Vector3> kept = stackalloc Vector3[4];
        for (int number = 0; number < mesh.Indices.Length; number += 3)
        {
            int count = 0;
            for (int i = 0; i < 3; i++)
            {
                Vector3 from = Vector3.Transform(mesh.Vertices[mesh.Indices[number + i]].Position, view);
                Vector3 to = Vector3.Transform(mesh.Vertices[mesh.Indices[number + (i + 1) % 3]].Position, view);
                if (from.Z >= near)
                    kept[count++] = project(from);
                if (from.Z >= near != to.Z >= near)
                    kept[count++] = project(Vector3.Lerp(from, to, (near - from.Z) / (to.Z - from.Z)));
            }
            for (int i = 2; i < count; i++)
                if (Side(kept[0], kept[i - 1], kept[i].X, kept[i].Y) > 0)
                    flat.Add((kept[0], kept[i - 1], kept[i], number));
        }
        Parallel.For(
            0,
            Bands,
            band =>
            {
                foreach ((Vector3 a, Vector3 b, Vector3 c, int number) in flat)
                    Fill(a, b, c, number, band * height / Bands, (band + 1) * height / Bands);
            }
        );
    }

    /// <summary>Twice the area of a triangle; above 0 if it faces the viewer.</summary>
    private static double Side(Vector3 a, Vector3 b, double x, double y) =>
        ((double)b.X - a.X) * (y - a.Y) - ((double)b.Y - a.Y) * (x - a.X);

    private void Fill(Vector3 a, Vector3 b, Vector3 c, int number, int top, int bottom)
    {
        top = (int)MathF.Max(top, MathF.Min(a.Y, MathF.Min(b.Y, c.Y)));
        bottom = (int)MathF.Min(bottom, MathF.Max(a.Y, MathF.Max(b.Y, c.Y)) + 1);
        if (top >= bottom)
            return;
        double area = Side(a, b, c.X, c.Y);
        double slope = ((b.Y - c.Y) * (double)a.Z + (c.Y - a.Y) * (double)b.Z + (a.Y - b.Y) * (double)c.Z) / area;
        for (int y = top; y < bottom; y++)
        {
            double left = 0;
            double right = width - 1;
            Narrow(a, b, y, ref left, ref right);
            Narrow(b, c, y, ref left, ref right);
            Narrow(c, a, y, ref left, ref right);
            double first = (Side(b, c, 0, y) * a.Z + Side(c, a, 0, y) * b.Z + Side(a, b, 0, y) * c.Z) / area;
            for (int x = (int)Math.Ceiling(Math.Min(left, width)); x <= right; x++)
            {
                float nearness = (float)(first + slope * x);
                if (nearness <= Nearness[y * width + x])
                    continue;
                Nearness[y * width + x] = nearness;
                Triangle[y * width + x] = number;
            }
        }
    }

    /// <summary>Cuts a row's span down to what lies inside one edge.</summary>
    private static void Narrow(Vector3 from, Vector3 to, int y, ref double left, ref double right)
    {
        double atZero = Side(from, to, 0, y);
        double rise = (double)from.Y - to.Y;
        if (rise > 0)
            left = Math.Max(left, -atZero / rise);
        else if (rise < 0)
            right = Math.Min(right, -atZero / rise);
        else if (atZero < 0)
            right = -1;
    }
}
