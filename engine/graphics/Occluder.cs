using System.Numerics;

namespace Engine;

/// <summary>A box that lies wholly inside an opaque solid of the scenery: what is behind it needn't be drawn.</summary>
internal readonly struct Occluder
{
    /// <summary>Metres that a solid must measure in two directions to hide anything worth the trouble.</summary>
    private const float LeastSide = 1;

    /// <summary>The height below which a solid is ground, under which there is nothing to hide.</summary>
    private const float Ground = 0.5f;

    /// <summary>From the space in which the box spans -1 to 1 to the world, and back.</summary>
    public readonly Matrix4x4 ToWorld;
    public readonly Matrix4x4 ToBox;

    public readonly Vector3 Min;
    public readonly Vector3 Max;

    private Occluder(Matrix4x4 toWorld, Matrix4x4 toBox)
    {
        ToWorld = toWorld;
        ToBox = toBox;
        Vector3 reach = (Vector4.Abs(toWorld.X) + Vector4.Abs(toWorld.Y) + Vector4.Abs(toWorld.Z)).AsVector3();
        Min = toWorld.Translation - reach;
        Max = toWorld.Translation + reach;
    }

    /// <summary>The occluder inside a bevelled box, or null if the box hides too little.</summary>
    public static Occluder? Inside(Matrix4x4 place, Vector3 middle, Vector3 size, float bevel)
    {
        int longSides = (size.X >= LeastSide ? 1 : 0) + (size.Y >= LeastSide ? 1 : 0) + (size.Z >= LeastSide ? 1 : 0);
        // a corner is cut off by two thirds of the bevel; the rest keeps the box's own faces in front of it
        Vector3 half = size / 2 - new Vector3(bevel * 0.7f + 0.002f);
        if (longSides < 2 || MathF.Min(half.X, MathF.Min(half.Y, half.Z)) <= 0)
            return null;
        Matrix4x4 toWorld = Matrix4x4.CreateScale(half) * Matrix4x4.CreateTranslation(middle) * place;
        if (!Matrix4x4.Invert(toWorld, out Matrix4x4 toBox))
            return null;
        var occluder = new Occluder(toWorld, toBox);
        return occluder.Max.Y > Ground ? occluder : null;
    }

    /// <summary>Whether the straight line from one point to the other passes through the box.</summary>
    public bool IsBetween(Vector3 from, Vector3 to)
    {
        Vector3 start = Vector3.Transform(from, ToBox);
        Vector3 way = Vector3.Transform(to, ToBox) - start;
        Vector3 lowSides = (-Vector3.One - start) / way;
        Vector3 highSides = (Vector3.One - start) / way;
        Vector3 entries = Vector3.Min(lowSides, highSides);
        Vector3 exits = Vector3.Max(lowSides, highSides);
        float entry = MathF.Max(entries.X, MathF.Max(entries.Y, entries.Z));
        float exit = MathF.Min(exits.X, MathF.Min(exits.Y, exits.Z));
        return entry > 0 && entry < exit && exit < 1;
    }
}
