/*
 * Paints a square tile on the first read of Handle and keeps it in a static field for later reads.
 * Draw lays large soft patches first and groups of thin lines over them, passing each shape to
 * Everywhere, which repeats it across the borders so that opposite edges match. For a software
 * renderer, WithLevels then packs ever smaller copies beside the full tile; otherwise the tile is
 * uploaded alone.
 */
using SkiaSharp;

namespace Engine;

/// <summary>
/// The seamless brush-stroke texture laid over static scenery: broad strokes, warmer and cooler patches. Middle grey
/// leaves the paint as it is.
/// </summary>
internal static class Brushwork
{
    private const int Size = 512;

    private static Texture? _sheet;

    /// <summary>The uploaded texture: with mipmaps, or for a software renderer with its levels side by side.</summary>
    public static uint Handle =>
        GraphicsDevice.IsSoftware ? GraphicsDevice.Handle(_sheet ??= Draw()) : GraphicsDevice.Tiling(_sheet ??= Draw());

    private static Texture WithLevels(SKBitmap sheet)
    {
        // Twice the width is enough for the whole row of copies: 512 + 256 + ... + 1 = 1023.
        using var levels = new SKBitmap(sheet.Info.WithSize(2 * Size, Size));
        using var canvas = new SKCanvas(levels);
        using SKImage image = SKImage.FromBitmap(sheet);
        // The mipmap mode lets a strongly shrunken copy average the tile's pixels instead of
        // skipping most of them.
        var sampling = new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Nearest);
        // A copy with side s starts at x = 2 * (512 - s): 512 at 0, 256 at 512, 128 at 768, and so
        // on.
        for (int side = Size; side > 0; side /= 2)
            canvas.DrawImage(image, SKRect.Create(2 * (Size - side), 0, side, side), sampling);
        return Texture.From(levels);
    }

    private static Texture Draw()
    {
        using var sheet = new SKBitmap(new SKImageInfo(Size, Size, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(sheet);
        using var paint = new SKPaint { IsAntialias = true };
        canvas.Clear(new SKColor(128, 128, 128));
        // With a fixed seed, the order of the calls to Between shapes the picture: an added or
        // moved call changes everything drawn after it.
        var random = new Random(5);
        float Between(float least, float most) => least + (most - least) * random.NextSingle();
        // whatever leaves at one side comes in at the other
        void Everywhere(float x, float y, float reach, Action draw)
        {
            for (int i = -1; i <= 1; i++)
            for (int j = -1; j <= 1; j++)
            {
                float left = x + i * Size;
                float top = y + j * Size;
                // A copy counts only if it can touch the tile. With x = 500 and reach 100, the
                // copies at -12 and 500 are drawn, but 1012 lies beyond 612 and is skipped.
                bool isOutsideX = left < -reach || left > Size + reach;
                bool isOutsideY = top < -reach || top > Size + reach;
                if (isOutsideX || isOutsideY)
                    continue;
                // Restore also undoes the rotation that a stroke's callback applies, so turns
                // don't add up.
                canvas.Save();
                canvas.Translate(left, top);
                draw();
                canvas.Restore();
            }
        }

        for (int i = 0; i < 90; i++) // patches
        {
            float radius = Between(50, 130);
            SKColor tone = (i % 4) switch
            {
                0 => new(196, 140, 92),
                1 => new(84, 104, 120),
                2 => new(176, 168, 150),
                _ => new(76, 66, 62),
            };
            paint.Shader = SKShader.CreateRadialGradient(
                default,
                radius,
                [tone.WithAlpha(44), tone.WithAlpha(0)],
                SKShaderTileMode.Clamp
            );
            Everywhere(Between(0, Size), Between(0, Size), radius, () => canvas.DrawCircle(0, 0, radius, paint));
        }
        // A shader would take the place of the strokes' own colour.
        paint.Shader = null;
        paint.StrokeCap = SKStrokeCap.Round;
        for (int i = 0; i < 420; i++) // strokes of a few bristles each
        {
            float length = Between(30, 110),
                turn = Between(-24, 24) + (i % 3 == 0 ? 90 : 0),
                width = Between(5, 16);
            byte tone = (byte)(i % 2 == 0 ? 235 : 30),
                strength = (byte)Between(5, 17);
            // The bristles are rolled before Everywhere runs, because its callback may draw
            // several copies, and these must be identical to join at the edges.
            var bristles = new (float Side, float From, float To, float Width)[5];
            for (int b = 0; b < bristles.Length; b++)
                bristles[b] = (
                    (b - 2) * width / 4,
                    Between(-0.5f, -0.36f) * length,
                    Between(0.3f, 0.5f) * length,
                    width * Between(0.2f, 0.5f)
                );
            Everywhere(
                Between(0, Size),
                Between(0, Size),
                length,
                () =>
                {
                    canvas.RotateDegrees(turn);
                    foreach ((float side, float from, float to, float thick) in bristles)
                    {
                        paint.Color = new(tone, tone, tone, strength);
                        paint.StrokeWidth = thick;
                        canvas.DrawLine(side, from, side, to, paint);
                    }
                }
            );
        }
        return GraphicsDevice.IsSoftware ? WithLevels(sheet) : Texture.From(sheet);
    }
}
