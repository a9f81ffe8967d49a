namespace Engine;

/// What a face is painted with. Written as "#D9983A" wherever a plain coat of enamel will do.
/// Gloss: cloth 0.06, plaster 0.12, enamel 0.35, metal 0.6, glass 0.9. Glow 1 shows the colour itself, whatever the light.
/// Edge: how far bevels are mixed towards white.
public readonly record struct Paint(Color Color, float Gloss = 0.25f, float Glow = 0, float Edge = 0.22f)
{
    /// Above 0: tinted by the renderer's material of that number, whatever the builder says.
    public byte Slot { get; init; }

    public static implicit operator Paint(string color) => new(Color.Parse(color));
    public static implicit operator Paint(Color color) => new(color);

    /// Lighter (towards white) or, below 0, darker.
    public Paint Lit(float by) => this with { Color = Color.Mix(Color, by > 0 ? Color.White : Color.Black, MathF.Abs(by)) };
    public Paint Mix(Paint other, float part) => this with { Color = Color.Mix(Color, other.Color, part) };
}
