/*
 * Draws a white 64 by 64 texture whose alpha carries the shape, and sets it on the node's material
 * on waking. A shape is drawn on first use and then shared by all instances through a static
 * array.
 */
namespace Grimwall;

/// <summary>
/// Generates the mask texture of a screen effect: a vignette, or a soft spot that can be moved to one side.
/// </summary>
public sealed class VeilMask : Component
{
    public enum Shape
    {
        Rim,
        Spot,
    }

    private const int WIDTH = 64;
    private const int HEIGHT = 64;
    /// <summary>
    /// Indexed by the value of Shape, so another shape would need a longer array.
    /// </summary>
    private static readonly Texture?[] _made = new Texture?[2];

    [FromTemplate]
    private Shape _shape;

    protected override void OnWake() =>
        Get<Renderer>()!.Material.SetTexture("_MaskTex", _made[(int)_shape] ??= Draw(_shape));

    private static Texture Draw(Shape shape)
    {
        byte[] pixels = new byte[WIDTH * HEIGHT * 4];
        for (int i = 0; i < WIDTH * HEIGHT; i++)
        {
            // The pixel's centre on a scale from -1 to 1: column 0 gives about -0.98 and column 63
            // about 0.98.
            float x = (i % WIDTH + 0.5f) / WIDTH * 2 - 1,
                y = (i / WIDTH + 0.5f) / HEIGHT * 2 - 1;
            // The rim is clear up to a distance of 0.55 and would be opaque from 1.15; its cubic
            // distance makes a rounded square. The spot fades from the centre to nothing at
            // distance 1.
            float part =
                shape == Shape.Rim
                    ? Smooth(
                        (MathF.Pow(MathF.Pow(MathF.Abs(x), 3) + MathF.Pow(MathF.Abs(y), 3), 1 / 3f) - 0.55f) / 0.6f
                    )
                    : Smooth(1 - MathF.Sqrt(x * x + y * y));
            pixels.AsSpan(i * 4, 3).Fill(255);
            pixels[i * 4 + 3] = (byte)(part * 255);
        }
        return new(WIDTH, HEIGHT, pixels);
        static float Smooth(float t)
        {
            t = Math.Clamp(t, 0, 1);
            return t * t * (3 - 2 * t);
        }
    }
}
