/*
 * Holds a colour as four floats and converts it from hex text and to bytes for drawing. Parse and
 * the conversion from string both end in the span overload of TryParse, which does the decoding.
 * Arithmetic doesn't clamp, so components may leave 0 to 1 until Byte limits them on output.
 */
using System.Globalization;

namespace Engine;

/// <summary>An RGBA colour with components from 0 to 1. Templates write "#RRGGBB" or "#RRGGBBAA".</summary>
public readonly record struct Color(float R, float G, float B, float A = 1) : IParsable<Color>
{
    public static readonly Color White = new(1, 1, 1);
    public static readonly Color Black = new(0, 0, 0);
    public static readonly Color Clear = default;

    public Color WithAlpha(float alpha) => new(R, G, B, alpha);

    /// <summary>
    /// Blends each component linearly, alpha included; t outside 0 to 1 extrapolates.
    /// </summary>
    public static Color Mix(Color a, Color b, float t) =>
        new(a.R + (b.R - a.R) * t, a.G + (b.G - a.G) * t, a.B + (b.B - a.B) * t, a.A + (b.A - a.A) * t);

    public static Color operator *(Color a, Color b) => new(a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A);

    /// <summary>The colour as "RRGGBB", for colour tags in texts.</summary>
    public string Hex => $"{Byte(R):X2}{Byte(G):X2}{Byte(B):X2}";

    /// <summary>
    /// Clamps before scaling, so that the cast can't wrap: 1.2 gives 255, and 0.5 gives 128.
    /// </summary>
    private static byte Byte(float part) => (byte)MathF.Round(Math.Clamp(part, 0, 1) * 255);

    /// <summary>
    /// Throws a FormatException if the text is malformed.
    /// </summary>
    public static implicit operator Color(string hex) => Parse(hex);

    public static implicit operator Raylib_cs.Color(Color c) => new(Byte(c.R), Byte(c.G), Byte(c.B), Byte(c.A));

    public static Color Parse(string text, IFormatProvider? format = null) =>
        TryParse(text, format, out Color color)
            ? color
            : throw new FormatException($"\"{text}\" is no colour: write #RRGGBB or #RRGGBBAA");

    public static bool TryParse(string? text, IFormatProvider? format, out Color color) =>
        TryParse(text.AsSpan(), out color);

    public static bool TryParse(ReadOnlySpan<char> text, out Color color)
    {
        color = default;
        // The length is tested first, so empty text never reaches the index.
        bool hasHexForm = text.Length is 7 or 9 && text[0] == '#';
        if (
            !hasHexForm
            || !uint.TryParse(text[1..], NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out uint all)
        )
            return false;
        // Appends an opaque alpha, so that both forms decode alike: FF8000 becomes FF8000FF.
        if (text.Length == 7)
            all = all << 8 | 255;
        color = new((all >> 24) / 255f, (all >> 16 & 255) / 255f, (all >> 8 & 255) / 255f, (all & 255) / 255f);
        return true;
    }
}
