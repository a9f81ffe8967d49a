using System.Numerics;

namespace Engine;

/// <summary>
/// Finds the triangles of a mesh that can colour a pixel. Most lie outside the view or behind a wall, face away or
/// fall between pixel centres, and a software renderer takes far longer to find that out than we do.
/// </summary>
internal sealed class TriangleCuller
{
    /// <summary>Pixels by which the rasteriser's rounding may move a corner.</summary>
    private const float Rounding = 1 / 128f;

    [Flags]
    private enum Outside
    {
        Left = 1,
        Right = 2,
        Below = 4,
        Above = 8,
        Near = 16,

        /// <summary>A blend shape moves the corner, so its place is not known here.</summary>
        Unknown = 32,
    }

    private readonly record struct Point(Vector3 Position, byte Bone, bool IsBlended);

    private struct Projected
    {
        public Vector2 Pixel;
        public float Depth;
        public Outside Outside;
    }

    private static readonly Matrix4x4[] Bones = new Matrix4x4[GraphicsDevice.MostBones];
    private static Projected[] _projected = [];
    private static int[] _kept = [];
    private static OcclusionBuffer? _occlusion;
    private static Vector2 _pixelSize;

    private readonly int[] _indices;

    /// <summary>The distinct positions; with hard edges, several vertices share each.</summary>
    private readonly Point[] _points;
    private readonly int[] _pointOfVertex;

    public TriangleCuller(Mesh mesh)
    {
        var numbers = new Dictionary<Point, int>();
        _pointOfVertex = new int[mesh.Vertices.Length];
        for (int i = 0; i < _pointOfVertex.Length; i++)
        {
            var point = new Point(mesh.Vertices[i].Position, mesh.Vertices[i].Bone, mesh.Moves?[i].W > 0);
            numbers.TryAdd(point, numbers.Count);
            _pointOfVertex[i] = numbers[point];
        }
        _points = [.. numbers.Keys];
        _indices = mesh.Indices;
    }

    /// <summary>
    /// The indices of the triangles worth drawing, wound for the graphics library and valid until the next call.
    /// <c>rows</c> holds three rows for each bone, and is empty for scenery.
    /// </summary>
    public ReadOnlySpan<int> Cull(
        in Matrix4x4 viewProjection,
        ReadOnlySpan<Vector4> rows,
        Vector2 targetSize,
        OcclusionBuffer? occlusion
    )
    {
        _occlusion = occlusion;
        _pixelSize = Vector2.One / targetSize;
        Project(viewProjection, rows, targetSize);
        if (_kept.Length < _indices.Length)
            _kept = new int[_indices.Length];
        ReadOnlySpan<Projected> projected = _projected;
        ReadOnlySpan<int> points = _pointOfVertex;
        Span<int> kept = _kept;
        int count = 0;
        for (int i = 0; i + 2 < _indices.Length; i += 3)
        {
            int a = _indices[i];
            int b = _indices[i + 1];
            int c = _indices[i + 2];
            if (!CanShow(projected[points[a]], projected[points[b]], projected[points[c]]))
                continue;
            kept[count++] = a;
            kept[count++] = c;
            kept[count++] = b;
        }
        return kept[..count];
    }

    private void Project(in Matrix4x4 viewProjection, ReadOnlySpan<Vector4> rows, Vector2 targetSize)
    {
        Bones[0] = viewProjection;
        for (int row = 0; row < rows.Length; row += 3)
        {
            var transposed = Matrix4x4.Create(rows[row], rows[row + 1], rows[row + 2], Vector4.UnitW);
            Bones[row / 3] = Matrix4x4.Transpose(transposed) * viewProjection;
        }
        if (_projected.Length < _points.Length)
            _projected = new Projected[_points.Length];
        Vector2 half = targetSize / 2;
        for (int i = 0; i < _points.Length; i++)
        {
            ref readonly Point point = ref _points[i];
            Vector4 clip = Vector4.Transform(point.Position, Bones[point.Bone]);
            // whole numbers are the centres of pixels
            _projected[i].Pixel = clip.AsVector2() / clip.W * half + half - new Vector2(0.5f);
            _projected[i].Depth = clip.W;
            _projected[i].Outside = point.IsBlended ? Outside.Unknown : Classify(clip);
        }
    }

    private static Outside Classify(Vector4 clip) =>
        (clip.X < -clip.W ? Outside.Left : 0)
        | (clip.X > clip.W ? Outside.Right : 0)
        | (clip.Y < -clip.W ? Outside.Below : 0)
        | (clip.Y > clip.W ? Outside.Above : 0)
        | (clip.Z < -clip.W ? Outside.Near : 0);

    private static bool CanShow(in Projected a, in Projected b, in Projected c)
    {
        bool isBeyondOneSide = (a.Outside & b.Outside & c.Outside & ~Outside.Unknown) != 0;
        if (isBeyondOneSide)
            return false;
        bool hasNoPlaceOnScreen = ((a.Outside | b.Outside | c.Outside) & (Outside.Near | Outside.Unknown)) != 0;
        if (hasNoPlaceOnScreen)
            return true;
        Vector2 min = Vector2.MinNative(a.Pixel, Vector2.MinNative(b.Pixel, c.Pixel)) - new Vector2(Rounding);
        Vector2 max = Vector2.MaxNative(a.Pixel, Vector2.MaxNative(b.Pixel, c.Pixel)) + new Vector2(Rounding);
        Vector2 size = max - min;
        bool facesAway = Vector2.Cross(b.Pixel - a.Pixel, c.Pixel - a.Pixel) > (size.X + size.Y) * Rounding;
        if (facesAway)
            return false;
        Vector2 first = new(MathF.Ceiling(min.X), MathF.Ceiling(min.Y));
        if (first.X > max.X || first.Y > max.Y)
            return false; // no pixel's centre lies in its box
        bool hasOneCentre = first.X + 1 > max.X && first.Y + 1 > max.Y;
        if (hasOneCentre && Misses(a.Pixel - first, b.Pixel - first, c.Pixel - first))
            return false;
        if (_occlusion is null)
            return true;
        float nearest = float.MinNative(a.Depth, float.MinNative(b.Depth, c.Depth));
        var centre = new Vector2(0.5f);
        return !_occlusion.Hides((min + centre) * _pixelSize, (max + centre) * _pixelSize, nearest);
    }

    /// <summary>Whether a triangle of less than two pixels a side clearly misses the origin.</summary>
    private static bool Misses(Vector2 a, Vector2 b, Vector2 c) =>
        float.MaxNative(Vector2.Cross(a, b), float.MaxNative(Vector2.Cross(b, c), Vector2.Cross(c, a))) > 4 * Rounding;
}
