namespace Engine;

/// <summary>
/// A face's colour and finish. A string such as "#D9983A" converts to a plain coat of enamel. Gloss: cloth 0.06,
/// plaster 0.12, enamel 0.35, metal 0.6, glass 0.9. Glow 1 shows the colour unlit. Edge: how far bevels are mixed
/// towards white.
/// </summary>
public readonly record struct Paint(Color Color, float Gloss = 0.25f, float Glow = 0, float Edge = 0.22f)
{
    /// <summary>
    /// If above 0, the index of the renderer's material that tints the face, overriding the builder's slot.
    /// </summary>
    public byte Slot { get; init; }

    public static implicit operator Paint(string color) => new(Color.Parse(color));

    public static implicit operator Paint(Color color) => new(color);

    /// <summary>This paint mixed towards white, or towards black if <c>by</c> is negative.</summary>
    public Paint Lit(float by) =>
        this with
        {
            Color = Color.Mix(Color, by > 0 ? Color.White : Color.Black, MathF.Abs(by)),
        };

    public Paint Mix(Paint other, float part) => this with { Color = Color.Mix(Color, other.Color, part) };
}
