using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.Intrinsics;

namespace Engine;

/// <summary>
/// A coarse depth buffer of a camera's occluders. A tile counts only where one occluder covers all of it, so nothing
/// that could be seen is ever taken for hidden.
/// </summary>
internal sealed class OcclusionBuffer
{
    private const int Columns = 192;
    private const int Rows = 108;
    private const int Lanes = 8;

    /// <summary>A row has room for one more vector, so that the last tiles need no loop of their own.</summary>
    private const int Stride = Columns + Lanes;

    /// <summary>For each tile, the metres ahead beyond which everything is hidden.</summary>
    private readonly float[] _depths = new float[Stride * Rows];

    /// <summary>Where the rays through two rows of tile corners enter the occluder.</summary>
    private float[] _below = new float[Stride + Lanes];
    private float[] _above = new float[Stride + Lanes];

    public void Fill(Camera camera, ReadOnlySpan<Occluder> occluders)
    {
        Array.Fill(_depths, float.PositiveInfinity);
        Matrix4x4 viewProjection = camera.View * camera.Projection;
        var frustum = new Frustum(viewProjection);
        foreach (ref readonly Occluder occluder in occluders)
        {
            if (!frustum.Sees(occluder.Min, occluder.Max))
                continue;
            (Vector2 min, Vector2 max) = BoundsOnScreen(occluder.ToWorld * viewProjection);
            Add(occluder, camera, Column(min.X), Row(min.Y), Column(max.X), Row(max.Y));
        }
    }

    /// <summary>
    /// Whether all that lies <c>depth</c> metres ahead or farther is hidden in a rectangle of the screen, which runs
    /// from 0 to 1.
    /// </summary>
    public bool Hides(Vector2 min, Vector2 max, float depth)
    {
        int left = Column(min.X);
        int right = Column(max.X);
        int bottom = Row(min.Y);
        for (int row = Row(max.Y); row >= bottom; row--)
        for (int column = left; column <= right; column++)
            if (_depths[row * Stride + column] >= depth)
                return false;
        return true;
    }

    private static int Column(float x) => Math.Clamp((int)(x * Columns), 0, Columns - 1);

    private static int Row(float y) => Math.Clamp((int)(y * Rows), 0, Rows - 1);

    private static (Vector2 Min, Vector2 Max) BoundsOnScreen(in Matrix4x4 boxToClip)
    {
        Vector2 min = new(float.MaxValue);
        Vector2 max = new(float.MinValue);
        for (int i = 0; i < 8; i++)
        {
            var corner = new Vector3((i & 1) * 2 - 1, (i & 2) - 1, (i & 4) / 2 - 1);
            Vector4 clip = Vector4.Transform(corner, boxToClip);
            if (clip.W <= 0)
                return (Vector2.Zero, Vector2.One); // it reaches behind the eye
            Vector2 onScreen = (clip.AsVector2() / clip.W + Vector2.One) / 2;
            min = Vector2.Min(min, onScreen);
            max = Vector2.Max(max, onScreen);
        }
        return (min, max);
    }

    /// <summary>
    /// Casts a ray through each corner of the tiles. A box is convex: where all four hit, it covers the tile, and is
    /// nowhere farther than at one of them.
    /// </summary>
    private void Add(in Occluder occluder, Camera camera, int left, int bottom, int right, int top)
    {
        if (right - left < 2 || top - bottom < 2)
            return;
        float halfHeight = MathF.Tan(camera.FieldOfView / 2 * Space.Radians);
        float halfWidth = halfHeight * camera.PixelWidth / camera.PixelHeight;
        Vector3 eye = Vector3.Transform(camera.Node.Position, occluder.ToBox);
        Vector3 across = Vector3.TransformNormal(camera.Node.Right * halfWidth, occluder.ToBox);
        Vector3 up = Vector3.TransformNormal(camera.Node.Up * halfHeight, occluder.ToBox);
        Vector3 lowerLeft = Vector3.TransformNormal(camera.Node.Forward, occluder.ToBox) - across - up;
        for (int row = bottom; row <= top + 1; row++)
        {
            (_below, _above) = (_above, _below);
            CastRow(eye, lowerLeft + up * (2f * row / Rows), across * (2f / Columns), camera.Near, left, right + 1);
            if (row > bottom)
                CoverRow(row - 1, left, right);
        }
    }

    private void CastRow(Vector3 eye, Vector3 first, Vector3 step, float near, int left, int right)
    {
        for (int column = left; column <= right + Lanes - 1; column += Lanes)
        {
            Vector256<float> columns = Vector256.CreateSequence((float)column, 1);
            Vector256<float> enters = Vector256.Create(float.NegativeInfinity);
            Vector256<float> leaves = Vector256.Create(float.PositiveInfinity);
            Clip(eye.X, Vector256.Create(first.X) + columns * step.X, ref enters, ref leaves);
            Clip(eye.Y, Vector256.Create(first.Y) + columns * step.Y, ref enters, ref leaves);
            Clip(eye.Z, Vector256.Create(first.Z) + columns * step.Z, ref enters, ref leaves);
            var hits = Vector256.LessThan(enters, leaves) & Vector256.GreaterThan(enters, Vector256.Create(near));
            Vector256.ConditionalSelect(hits, enters, Vector256.Create(float.PositiveInfinity)).CopyTo(_above, column);
        }
    }

    /// <summary>Narrows the rays' stretches to where they lie between the box's two faces on one axis.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private static void Clip(float from, Vector256<float> way, ref Vector256<float> enters, ref Vector256<float> leaves)
    {
        Vector256<float> inverse = Vector256<float>.One / way;
        Vector256<float> a = inverse * (-1 - from);
        Vector256<float> b = inverse * (1 - from);
        enters = Vector256.MaxNative(enters, Vector256.MinNative(a, b));
        leaves = Vector256.MinNative(leaves, Vector256.MaxNative(a, b));
    }

    private void CoverRow(int row, int left, int right)
    {
        for (int column = left; column <= right; column += Lanes)
        {
            Vector256<float> farthest = Vector256.MaxNative(
                Vector256.MaxNative(Vector256.Create(_below, column), Vector256.Create(_below, column + 1)),
                Vector256.MaxNative(Vector256.Create(_above, column), Vector256.Create(_above, column + 1))
            );
            int at = row * Stride + column;
            Vector256.MinNative(Vector256.Create(_depths, at), farthest).CopyTo(_depths, at);
        }
    }
}
