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

    ~Texture() { if (Handle != 0) Device.Release(this); }
}
