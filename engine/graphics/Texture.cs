using SkiaSharp;

namespace Engine;

/// <summary>A GPU texture. Can be created on any thread; uploaded when first drawn.</summary>
public sealed class Texture
{
    public int Width { get; }
    public int Height { get; }

    /// <summary>Whether this is a render target for a camera.</summary>
    public bool IsTarget { get; }

    /// <summary>Whether to filter bilinearly; if false, the nearest pixel is used.</summary>
    public bool Smooth = true;

    /// <summary>RGBA bytes with straight alpha, top row first. Null after the upload.</summary>
    internal byte[]? Pixels;
    internal int Handle;
    internal int Buffer;

    /// <summary>Creates a render target for a camera.</summary>
    public Texture(int width, int height)
    {
        Width = Math.Max(width, 1);
        Height = Math.Max(height, 1);
        IsTarget = true;
    }

    public Texture(int width, int height, byte[] pixels)
    {
        Width = width;
        Height = height;
        Pixels = pixels;
    }

    public static Texture From(SKBitmap picture)
    {
        using var straight = new SKBitmap(
            new SKImageInfo(picture.Width, picture.Height, SKColorType.Rgba8888, SKAlphaType.Unpremul)
        );
        using (SKPixmap from = picture.PeekPixels())
            from.ReadPixels(straight.Info, straight.GetPixels(), straight.RowBytes);
        return new(picture.Width, picture.Height, straight.Bytes);
    }

    /// <summary>Loads a UI sprite as a texture, at three pixels per UI unit.</summary>
    internal static Texture? Read(ContentFile file)
    {
        if (Content.Load<Sprite>(file.Path) is not { } sprite)
            return null;
        using var picture = new SKBitmap(
            new SKImageInfo(
                (int)(sprite.Size.X * 3),
                (int)(sprite.Size.Y * 3),
                SKColorType.Rgba8888,
                SKAlphaType.Premul
            )
        );
        using (var canvas = new SKCanvas(picture))
        {
            canvas.Clear();
            sprite.Draw(canvas, picture.Width, picture.Height);
        }
        return From(picture);
    }

    ~Texture()
    {
        if (Handle != 0)
            GraphicsDevice.Release(this);
    }
}
