/*
 * Paints every effect shape once into one sheet of 4 by 3 cells, so that quads of different shapes
 * share a texture and can share a draw call. The first read of Sheet runs Draw, which moves the
 * canvas to each shape's cell, paints it there and turns the bitmap into a texture. Part works out
 * the same cell as texture coordinates from 0 to 1. Both find the cell from the enum's number, so
 * the order of EffectShape and the sheet's layout belong together.
 */
using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>The texture atlas of all small effect shapes, so that they can be drawn in one batch.</summary>
internal static class EffectShapes
{
    /// <summary>
    /// Side of a cell in texels, which makes the sheet 1024 by 768.
    /// </summary>
    private const int Cell = 256;
    /// <summary>
    /// Columns times Rows must be at least the number of shapes: the twelve values fill the sheet,
    /// and a thirteenth would land below the bitmap.
    /// </summary>
    private const int Columns = 4;
    private const int Rows = 3;

    public static readonly Texture Blank = new(1, 1, [255, 255, 255, 255]);
    /// <summary>
    /// Drawn at the first read and then kept, so that EffectBatch sees one and the same texture for
    /// all shapes.
    /// </summary>
    public static Texture Sheet => field ??= Draw();

    /// <summary>Left, top, width and height of a shape on the sheet.</summary>
    public static Vector4 Part(EffectShape shape)
    {
        // Cuts 1.5 texels from each side of a cell, so that smooth filtering can't reach a
        // neighbour. Ring has the number 5, so it is in column 1 and row 1, and its part starts at
        // (1 + 0.00586) / 4 = 0.25146, which is texel 257.5, and is 253 texels wide.
        const float inset = 1.5f / Cell;
        return new(
            ((int)shape % Columns + inset) / Columns,
            ((int)shape / Columns + inset) / Rows,
            (1 - 2 * inset) / Columns,
            (1 - 2 * inset) / Rows
        );
    }

    private static Texture Draw()
    {
        // Rgba8888 gives four bytes a pixel with alpha last, which the loop over the pixels below
        // relies on.
        using var sheet = new SKBitmap(
            new SKImageInfo(Cell * Columns, Cell * Rows, SKColorType.Rgba8888, SKAlphaType.Premul)
        );
        using var canvas = new SKCanvas(sheet);
        using var paint = new SKPaint { IsAntialias = true };
        canvas.Clear(SKColors.Transparent);
        foreach (EffectShape shape in Enum.GetValues<EffectShape>())
        {
            // Each shape starts from the untouched transform; without the restore below the moves
            // and scales would add up.
            canvas.Save();
            // Puts the origin in the middle of the cell: 384, 384 for Ring.
            canvas.Translate((int)shape % Columns * Cell + Cell / 2, (int)shape / Columns * Cell + Cell / 2);
            // The scale is 125 instead of 128, so a shape that reaches 1 keeps 3 clear texels to
            // the cell's edge, and the inset of Part ends within them.
            canvas.Scale(Cell / 2 - 3); // from -1 to 1
            Draw(canvas, paint, shape);
            canvas.Restore();
        }
        Texture texture = Texture.From(sheet);
        // This has to happen before the first upload, because GraphicsDevice.Handle then sets the
        // pixels to null.
        for (int i = 0; i < texture.Pixels!.Length; i += 4) // clear pixels are white too, or dark seams show
            if (texture.Pixels[i + 3] == 0)
                texture.Pixels.AsSpan(i, 3).Fill(255);
        return texture;
    }

    /// <summary>
    /// Paints one shape around the origin. The paint is shared by all shapes, so each case must
    /// leave it filling, white and without a shader.
    /// </summary>
    private static void Draw(SKCanvas canvas, SKPaint paint, EffectShape shape)
    {
        // Steps run from 0 in the middle to 1 at the radius. Beyond it the last step goes on, so a
        // last alpha of 0 keeps the corners of the square clear.
        void Glow(float radius, params (float At, byte Alpha)[] steps)
        {
            paint.Shader = SKShader.CreateRadialGradient(
                default,
                radius,
                [.. steps.Select(s => SKColors.White.WithAlpha(s.Alpha))],
                [.. steps.Select(s => s.At)],
                SKShaderTileMode.Clamp
            );
            canvas.DrawRect(-1, -1, 2, 2, paint);
            paint.Shader = null;
        }
        // Fills a closed polygon with one gray tone; later calls paint over earlier ones, so
        // layers go from the outermost to the innermost.
        void Fill(byte gray, byte alpha, params (float X, float Y)[] points)
        {
            using var outline = new SKPathBuilder();
            outline.AddPoly([.. points.Select(p => new SKPoint(p.X, p.Y))], true);
            using SKPath path = outline.Detach();
            paint.Color = new(gray, gray, gray, alpha);
            canvas.DrawPath(path, paint);
            paint.Color = SKColors.White;
        }
        (float, float)[] Round(int count, float radius, float wobble, int seed, float x = 0, float y = 0)
        {
            // A fixed seed gives the same outline whenever the sheet is drawn.
            var random = new Random(seed);
            return
            [
                .. Enumerable
                    .Range(0, count)
                    .Select(i =>
                    {
                        (float sin, float cos) = MathF.SinCos(i * MathF.Tau / count + 0.2f);
                        // The wobble only pulls points inwards, so the radius is the outer limit:
                        // 0.98 with a wobble of 0.14 gives 0.84 to 0.98.
                        float r = radius * (1 - wobble * random.NextSingle());
                        return (x + cos * r, y + sin * r);
                    }),
            ];
        }
        paint.Color = SKColors.White;
        switch (shape)
        {
            case EffectShape.Soft:
                Glow(1, (0, 255), (0.28f, 110), (1, 0));
                break;
            case EffectShape.Puff: // a cut lump: dark below, light where the sun comes from
                Fill(205, 255, Round(9, 0.98f, 0.14f, 3));
                Fill(232, 255, Round(8, 0.74f, 0.16f, 5, -0.10f, -0.12f));
                Fill(255, 255, Round(7, 0.46f, 0.18f, 8, -0.20f, -0.24f));
                break;
            case EffectShape.Spark:
                Fill(255, 255, (-1, 0), (-0.1f, -0.34f), (1, 0), (-0.1f, 0.34f));
                break;
            case EffectShape.Chip:
                Fill(215, 255, (-0.9f, 0.3f), (-0.2f, -0.9f), (0.9f, -0.1f), (0.3f, 0.9f));
                Fill(255, 255, (-0.9f, 0.3f), (-0.2f, -0.9f), (0.9f, -0.1f), (0, 0.05f));
                break;
            case EffectShape.Drop:
                Fill(225, 255, Round(8, 0.95f, 0.1f, 2));
                Fill(255, 255, Round(6, 0.5f, 0.1f, 4, -0.2f, -0.2f));
                break;
            case EffectShape.Ring:
                paint.Style = SKPaintStyle.Stroke;
                paint.StrokeWidth = 0.16f;
                // With the stroke's width the ring covers radii from 0.80 to 0.96 and so stays
                // within the cell.
                canvas.DrawCircle(0, 0, 0.88f, paint);
                paint.Style = SKPaintStyle.Fill;
                break;
            case EffectShape.Hole: // light chipped rim, dark middle
                Fill(255, 150, Round(9, 0.96f, 0.4f, 11));
                Fill(120, 255, Round(8, 0.56f, 0.25f, 7));
                Fill(30, 255, Round(7, 0.36f, 0.15f, 5));
                break;
            case EffectShape.Splat:
                Fill(255, 255, Round(13, 0.66f, 0.4f, 21));
                // Five droplets around the blot. Each takes its seed from its x, as 0.76 gives
                // 168, so their outlines differ.
                foreach (
                    (float x, float y, float r) in new[]
                    {
                        (0.76f, 0.1f, 0.12f),
                        (-0.6f, 0.62f, 0.15f),
                        (-0.5f, -0.74f, 0.1f),
                        (0.42f, -0.72f, 0.13f),
                        (0.3f, 0.8f, 0.09f),
                    }
                )
                    Fill(255, 255, Round(7, r, 0.2f, (int)(x * 90 + 100), x, y));
                break;
            case EffectShape.Dent: // in metal: a dark dish with a bright lip
                Fill(255, 255, Round(12, 0.72f, 0.12f, 9));
                Fill(70, 255, Round(12, 0.54f, 0.08f, 6, 0.05f, 0.05f));
                Fill(25, 255, Round(8, 0.26f, 0.1f, 3, 0.08f, 0.08f));
                break;
            case EffectShape.Star:
                Fill(
                    255,
                    255,
                    [
                        .. Enumerable
                            .Range(0, 10)
                            .Select(i =>
                            {
                                (float sin, float cos) = MathF.SinCos(i * MathF.PI / 5);
                                // Ten points, 36 degrees apart, lie in turn on the radii 1 and
                                // 0.26, which makes five rays.
                                float r = i % 2 == 0 ? 1 : 0.26f;
                                return (cos * r, sin * r);
                            }),
                    ]
                );
                break;
            case EffectShape.Square:
                // Fills all but the clear margin of 3 texels; EffectBatch.Streak avoids that
                // margin lengthwise by taking a single column from the middle.
                canvas.DrawRect(-1, -1, 2, 2, paint);
                break;
            case EffectShape.Split: // in wood: torn along the grain
                Fill(
                    255,
                    190,
                    (-0.95f, 0.05f),
                    (-0.5f, -0.3f),
                    (0.2f, -0.24f),
                    (0.9f, -0.1f),
                    (0.5f, 0.2f),
                    (-0.2f, 0.34f)
                );
                Fill(60, 255, (-0.6f, 0.02f), (-0.2f, -0.2f), (0.3f, -0.12f), (0.55f, 0), (0.2f, 0.16f), (-0.2f, 0.2f));
                break;
        }
    }
}
