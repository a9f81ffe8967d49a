/*
 * Draws glyphs and sprites with Skia into small bitmaps, uploads them and hands out the texture
 * coordinates. Glyph and Picture look in a dictionary first; on a miss they go through AddGlyph or
 * AddPicture to Add, which puts the bitmap on a shared page found by Room, or in a texture of its
 * own if it is large. Tidy has to run before the first drawing, because it creates White and the
 * first page. Clear unloads every texture at once, so regions kept from before must be fetched
 * again when Version has changed.
 */
using System.Runtime.InteropServices;
using Raylib_cs;
using SkiaSharp;

namespace Engine;

/// <summary>
/// The UI's texture atlas: glyphs and vector sprites, rasterised once for each size at which they are shown.
/// </summary>
internal static class Atlas
{
    private const int Side = 1024;
    /// <summary>
    /// A picture with a side above this many pixels gets its own texture. Room relies on the limit:
    /// anything smaller fits on an empty page.
    /// </summary>
    private const int Large = 500;

    /// <summary>Pictures grow with the screen, and so does the room that one window needs.</summary>
    private static int MostTextures => (int)(24 * MathF.Max(1, UiSystem.Scale * UiSystem.Scale));

    /// <summary>
    /// A page is filled in rows from left to right. X and Y are the next free place, and RowHeight
    /// is the tallest piece in the current row, which tells where the next row starts.
    /// </summary>
    private sealed class Page
    {
        public uint Texture;
        public int X;
        public int Y;
        public int RowHeight;
    }

    private static readonly List<Page> Pages = [];
    private static readonly List<uint> Own = [];
    /// <summary>
    /// The key is the character, the weight, the size in quarter pixels and the shift in quarter
    /// pixels.
    /// </summary>
    private static readonly Dictionary<(char, Weight, int, int), AtlasRegion> Glyphs = [];
    private static readonly Dictionary<(object, int, int, bool), AtlasRegion> Pictures = [];
    private static readonly SKPaint Paint = new() { IsAntialias = true, Color = SKColors.White };

    /// <summary>Increases when the atlas is cleared, which makes all earlier regions invalid.</summary>
    public static int Version { get; private set; }

    /// <summary>A white texel, for untextured shapes.</summary>
    public static AtlasRegion White { get; private set; }

    /// <summary>Clears the atlas if it has too many textures. Call it before drawing a frame.</summary>
    public static void Tidy()
    {
        // Having no pages means a first call or an earlier Clear, and then White has to be made
        // even though the limit isn't reached.
        if (Pages.Count + Own.Count <= MostTextures && Pages.Count > 0)
            return;
        Clear();
        White = Add(4, 4, static canvas => canvas.Clear(SKColors.White));
        // Both corners of the region move to the middle of the 4 by 4 square, two texels in, so
        // that smooth filtering blends white with white only.
        float inset = 2f / Side;
        White = White with { U = White.U + inset, V = White.V + inset, U2 = White.U + inset, V2 = White.V + inset };
    }

    public static void Clear()
    {
        foreach (Page page in Pages)
            Rlgl.UnloadTexture(page.Texture);
        foreach (uint texture in Own)
            Rlgl.UnloadTexture(texture);
        Pages.Clear();
        Own.Clear();
        Glyphs.Clear();
        Pictures.Clear();
        Version++;
    }

    /// <summary>
    /// Returns a glyph's region at a size in pixels, shifted right by <c>quarter</c> quarters of a pixel. The region's
    /// Left and Top are offsets from the glyph's origin on the baseline.
    /// </summary>
    public static AtlasRegion Glyph(char c, Weight weight, float pixels, int quarter)
    {
        // Sizes are rounded to quarter pixels, so 13.1 becomes 52 and is drawn at 13. The rounded
        // size is both the key and the size drawn, so equal keys have equal pictures.
        int size = (int)MathF.Round(pixels * 4); // animated sizes would fill the textures
        if (!Glyphs.TryGetValue((c, weight, size, quarter), out AtlasRegion piece))
            Glyphs[(c, weight, size, quarter)] = piece = AddGlyph(c, weight, size, quarter);
        return piece;
    }

    private static AtlasRegion AddGlyph(char c, Weight weight, int size, int quarter)
    {
        using SKFont font = FontMetrics.At(weight, size / 4f);
        // Paint is shared by all glyphs, so both values are set each time, and before measuring,
        // as the outline of heavy letters widens the bounds.
        Paint.Style = weight == Weight.Heavy ? SKPaintStyle.StrokeAndFill : SKPaintStyle.Fill;
        Paint.StrokeWidth = weight == Weight.Heavy ? size / 4f * FontMetrics.Heavier : 0;
        string text = FontMetrics.Shown(c);
        _ = font.MeasureText(text, out SKRect bounds, Paint);
        // Leaves a margin around the ink, with one more pixel on the right for the shift of up to
        // three quarters. Bounds from 0.6 to 7.2 give left -1 and a width of 10 + 1 = 11.
        int left = (int)MathF.Floor(bounds.Left - 1),
            top = (int)MathF.Floor(bounds.Top - 1);
        int width = (int)MathF.Ceiling(bounds.Right + 2) - left,
            height = (int)MathF.Ceiling(bounds.Bottom + 1) - top;
        // A character without ink, like a space, gives an empty region. It is cached as well, and
        // its Width of 0 tells Brush.Glyph to draw nothing.
        if (bounds.Width <= 0)
            return default;
        AtlasRegion piece = Add(
            width,
            height,
            canvas => canvas.DrawText(text, quarter / 4f - left, -top, SKTextAlign.Left, font, Paint)
        );
        return piece with { Left = left, Top = top };
    }

    /// <summary>
    /// Returns a sprite's region at a size in pixels; with <c>flat</c>, that of its white silhouette.
    /// </summary>
    public static AtlasRegion Picture(Sprite sprite, int width, int height, bool flat)
    {
        if (!Pictures.TryGetValue((sprite, width, height, flat), out AtlasRegion piece))
            Pictures[(sprite, width, height, flat)] = piece = AddPicture(sprite, width, height, flat);
        return piece;
    }

    private static AtlasRegion AddPicture(Sprite sprite, int width, int height, bool flat)
    {
        using SKPaint? outline = flat
            ? new() { ColorFilter = SKColorFilter.CreateBlendMode(SKColors.White, SKBlendMode.SrcIn) }
            : null;
        return Add(
            width,
            height,
            canvas =>
            {
                // The sprite is drawn into a layer, and Restore puts that back through the filter,
                // which keeps the alpha and turns every colour white. The vertex colour can then
                // tint it freely.
                if (flat)
                    canvas.SaveLayer(outline);
                sprite.Draw(canvas, width, height);
                if (flat)
                    canvas.Restore();
            }
        );
    }

    private static unsafe AtlasRegion Add(int width, int height, Action<SKCanvas> draw)
    {
        using var bitmap = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using (var canvas = new SKCanvas(bitmap))
        {
            canvas.Clear(SKColors.Transparent);
            draw(canvas);
        }
        if (width > Large || height > Large)
        {
            uint own = Load((void*)bitmap.GetPixels(), width, height);
            Own.Add(own);
            return new(own, 0, 0, 1, 1, 0, 0, width, height);
        }
        // The extra pixel leaves a transparent gap to the right and below, so that smooth
        // filtering doesn't pick up a neighbour.
        Page page = Room(width + 1, height + 1);
        Rlgl.UpdateTexture(
            page.Texture,
            page.X,
            page.Y,
            width,
            height,
            PixelFormat.UncompressedR8G8B8A8,
            (void*)bitmap.GetPixels()
        );
        const float part = 1f / Side;
        var piece = new AtlasRegion(
            page.Texture,
            page.X * part,
            page.Y * part,
            (page.X + width) * part,
            (page.Y + height) * part,
            0,
            0,
            width,
            height
        );
        // Room only finds the place; it is taken here, after the region has been computed from the
        // old X.
        page.X += width + 1;
        return piece;
    }

    private static unsafe Page Room(int width, int height)
    {
        // Only the last page is filled; space left on earlier ones stays unused until Clear. With
        // X at 900 and RowHeight 30, a piece 200 wide starts a new row at X 0, 30 further down.
        Page? page = Pages.Count > 0 ? Pages[^1] : null;
        if (page is not null && page.X + width > Side)
        {
            page.X = 0;
            page.Y += page.RowHeight;
            page.RowHeight = 0;
        }
        if (page is null || page.Y + height > Side)
        {
            // Zeroed memory makes the gaps between pieces transparent. The upload copies it, so it
            // can be freed at once.
            void* empty = NativeMemory.AllocZeroed(Side * Side * 4);
            page = new() { Texture = Load(empty, Side, Side) };
            NativeMemory.Free(empty);
            Pages.Add(page);
        }
        page.RowHeight = Math.Max(page.RowHeight, height);
        return page;
    }

    private static unsafe uint Load(void* pixels, int width, int height)
    {
        uint id = Rlgl.LoadTexture(pixels, width, height, PixelFormat.UncompressedR8G8B8A8, 1);
        GraphicsDevice.Filter(id, smooth: true);
        return id;
    }
}
