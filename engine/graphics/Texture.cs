using SkiaSharp;

namespace Engine;

/// A picture for the graphics library. Made on any thread; uploaded when first drawn.
public sealed class Texture
{
    public int Width { get; }
    public int Height { get; }
    /// A camera draws into it.
    public bool IsTarget { get; }
    /// Sharp pixels when off.
    public bool Smooth = true;

    /// Rows from the top: red, green, blue, opacity (not multiplied in).
    internal byte[]? Pixels;
    internal int Handle, Buffer, DepthBuffer;

    /// For a camera to draw into.
    public Texture(int width, int height) { (Width, Height, IsTarget) = (Math.Max(width, 1), Math.Max(height, 1), true); }
    public Texture(int width, int height, byte[] pixels) { (Width, Height, Pixels) = (width, height, pixels); }

    public static Texture From(SKBitmap picture)
    {
        using var straight = new SKBitmap(new SKImageInfo(picture.Width, picture.Height, SKColorType.Rgba8888, SKAlphaType.Unpremul));
        using (SKPixmap from = picture.PeekPixels()) from.ReadPixels(straight.Info, straight.GetPixels(), straight.RowBytes);
        return new(picture.Width, picture.Height, straight.Bytes);
    }

    /// A picture of the interface, for whoever wants it elsewhere: three pixels a unit.
    internal static Texture? Read(ContentFile file)
    {
        if (Content.Load<Sprite>(file.Path) is not { } sprite) return null;
        using var picture = new SKBitmap(new SKImageInfo((int)(sprite.Size.X * 3), (int)(sprite.Size.Y * 3), SKColorType.Rgba8888, SKAlphaType.Premul));
        using (var canvas = new SKCanvas(picture)) { canvas.Clear(); sprite.Draw(canvas, picture.Width, picture.Height); }
        return From(picture);
    }

    ~Texture() { if (Handle != 0) Device.Release(this); }
}
