/*
 * Stores two corners and derives size, emptiness and overlap from them, without forcing Max above
 * Min.
 */
using System.Numerics;

namespace Engine;

/// <summary>An axis-aligned rectangle.</summary>
public struct Box(Vector2 min, Vector2 max)
{
    public Vector2 Min = min;
    public Vector2 Max = max;
    /// <summary>
    /// Inverted, so that the first Add sets both corners to its point.
    /// </summary>
    public static readonly Box None = new(new(float.MaxValue), new(float.MinValue));
    public readonly Vector2 Size => Max - Min;
    public readonly bool IsEmpty => Max.X <= Min.X || Max.Y <= Min.Y;

    public void Add(Vector2 point)
    {
        Min = Vector2.Min(Min, point);
        Max = Vector2.Max(Max, point);
    }

    /// <summary>
    /// Boxes that don't overlap give an inverted or flat one, for which IsEmpty holds.
    /// </summary>
    public readonly Box And(Box other) => new(Vector2.Max(Min, other.Min), Vector2.Min(Max, other.Max));

    /// <summary>
    /// Max is excluded, so adjoining boxes share no point.
    /// </summary>
    public readonly bool Contains(Vector2 point) =>
        point.X >= Min.X && point.Y >= Min.Y && point.X < Max.X && point.Y < Max.Y;
}
