using SkiaSharp;

namespace Engine;

/// <summary>The UI font's metrics, as fractions of the font size.</summary>
internal static class FontMetrics
{
    public const float Ascent = 0.969f;
    public const float Descent = 0.241f;
    public const float LineHeight = 1.25f;
    public const float Heavier = 0.035f;
    private static readonly SKTypeface[] Faces = [Fonts.Regular, Fonts.Medium, Fonts.SemiBold, Fonts.Bold];
    private static readonly SKFont[] Measures =
    [
        .. Faces.Select(f => new SKFont(f, 1000)
        {
            Hinting = SKFontHinting.None,
            LinearMetrics = true,
            Subpixel = true,
        }),
    ];
    private static readonly Dictionary<char, float>[] Widths =
    [
        [],
        [],
        [],
        [],
    ];

    /// <summary>Digits are as wide as each other, so that counting numbers stand still.</summary>
    private static readonly float[] DigitWidths =
    [
        .. Measures.Select(m => "0123456789".Max(c => m.MeasureText(c.ToString())) / 1000),
    ];

    private static int FaceOf(Weight weight) => Math.Min((int)weight, 3);

    public static float Width(char c, Weight weight)
    {
        int face = FaceOf(weight);
        if (c is >= '0' and <= '9')
            return DigitWidths[face];
        if (!Widths[face].TryGetValue(c, out float width))
            Widths[face][c] = width = char.IsLowSurrogate(c) ? 0 : Measures[face].MeasureText(Shown(c)) / 1000;
        return width;
    }

    /// <summary>The offset that centres a digit in the common width of all digits; 0 for other characters.</summary>
    public static float Inset(char c, Weight weight) =>
        c is >= '0' and <= '9'
            ? (DigitWidths[FaceOf(weight)] - Measures[FaceOf(weight)].MeasureText(Shown(c)) / 1000) / 2
            : 0;

    /// <summary>The letter spacing for a font size: larger text is set tighter.</summary>
    public static float Tracking(float size) => -0.0223f + 0.185f * MathF.Exp(-0.1745f * size);

    public static string Shown(char c) => char.IsSurrogate(c) ? "\uFFFD" : c.ToString();

    public static SKFont At(Weight weight, float pixels) =>
        new(Faces[FaceOf(weight)], pixels)
        {
            Edging = SKFontEdging.Antialias,
            Subpixel = true,
            Hinting = SKFontHinting.None,
        };
}
