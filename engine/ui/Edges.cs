/*
 * Holds the four side distances of a box and reads them from text split at spaces or commas. Parse
 * wraps TryParse and turns its false into a FormatException. Numbers are read in the invariant
 * culture, whatever format is passed.
 */
using System.Globalization;
using System.Numerics;

namespace Engine;

/// <summary>
/// Distances from the four sides. Templates give one number for all, two (horizontal, vertical) or four (left, top,
/// right, bottom).
/// </summary>
public readonly record struct Edges(float Left, float Top, float Right, float Bottom) : IParsable<Edges>
{
    public static implicit operator Edges(float all) => new(all, all, all, all);

    /// <summary>
    /// The total taken from a width and a height, not the size of a box.
    /// </summary>
    public Vector2 Size => new(Left + Right, Top + Bottom);

    public static Edges Parse(string text, IFormatProvider? format = null) =>
        TryParse(text, format, out Edges edges)
            ? edges
            : throw new FormatException($"\"{text}\" should be 1, 2 or 4 numbers");

    public static bool TryParse(string? text, IFormatProvider? format, out Edges edges)
    {
        edges = default;
        string[] parts = (text ?? "").Split([' ', ','], StringSplitOptions.RemoveEmptyEntries);
        Span<float> n = stackalloc float[4];
        // Checked before the loop, so that the index stays within the four slots of n.
        if (parts.Length is not (1 or 2 or 4))
            return false;
        for (int i = 0; i < parts.Length; i++)
            if (!float.TryParse(parts[i], NumberStyles.Float, CultureInfo.InvariantCulture, out n[i]))
                return false;
        // "8 4" becomes left 8, top 4, right 8, bottom 4.
        edges = parts.Length switch
        {
            1 => (Edges)n[0],
            2 => new(n[0], n[1], n[0], n[1]),
            _ => new(n[0], n[1], n[2], n[3]),
        };
        return true;
    }
}
