using System.Numerics;

namespace Engine;

/// <summary>An opaque box for occlusion culling: what lies wholly behind it needn't be drawn.</summary>
internal readonly struct Occluder
{
    /// <summary>The visible solid may be a little smaller than its collision box.</summary>
    private const float Margin = 0.12f;
    private const float Buried = 3;

    /// <summary>Transforms world space to the space in which the box spans -1 to 1.</summary>
    private readonly Matrix4x4 _toBox;

    private Occluder(Matrix4x4 toBox) => _toBox = toBox;

    /// <summary>
    /// The occluder of a collision box. Null if the box is too small to hide a figure, or so high that it may be an
    /// invisible wall.
    /// </summary>
    public static Occluder? From(TouchBox box)
    {
        Vector3 half = box.Size / 2 - new Vector3(Margin),
            middle = box.Middle;
        bool isTooLowOrHigh = box.Size.Y is < 2 or > 6;
        bool isTooNarrow = MathF.Max(half.X, half.Z) < 1;
        bool isTooThin = MathF.Min(half.X, half.Z) < 0.02f;
        if (isTooLowOrHigh || isTooNarrow || isTooThin)
            return null;
        // nobody looks below what stands on the ground
        if (Vector3.Transform(middle, box.Place).Y - box.Size.Y / 2 < 0.1f)
        {
            half.Y += Buried / 2;
            middle.Y -= Buried / 2;
        }
        Matrix4x4 place = Matrix4x4.CreateScale(half) * Matrix4x4.CreateTranslation(middle) * box.Place;
        return Matrix4x4.Invert(place, out Matrix4x4 toBox) ? new(toBox) : null;
    }

    /// <summary>
    /// Whether the bounds are wholly hidden from the eye. The hidden region is convex, so the corners decide.
    /// </summary>
    public bool Hides(Vector3 eye, Vector3 min, Vector3 max)
    {
        Vector3 from = Vector3.Transform(eye, _toBox),
            size = Vector3.Abs(from);
        if (MathF.Max(size.X, MathF.Max(size.Y, size.Z)) <= 1)
            return false; // the eye is in it
        for (int i = 0; i < 8; i++)
        {
            Vector3 way =
                Vector3.Transform(
                    new((i & 1) > 0 ? max.X : min.X, (i & 2) > 0 ? max.Y : min.Y, (i & 4) > 0 ? max.Z : min.Z),
                    _toBox
                ) - from;
            Vector3 a = (-Vector3.One - from) / way,
                b = (Vector3.One - from) / way,
                near = Vector3.Min(a, b),
                far = Vector3.Max(a, b);
            float enters = MathF.Max(near.X, MathF.Max(near.Y, near.Z)),
                leaves = MathF.Min(far.X, MathF.Min(far.Y, far.Z));
            if (!(enters <= leaves && enters is >= 0 and <= 1))
                return false;
        }
        return true;
    }
}
