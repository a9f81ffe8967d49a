using System.Numerics;
using System.Xml;
using SkiaSharp;
using Svg.Skia;

namespace Engine;

/// <summary>A picture for the UI: a vector drawing, a bitmap or a texture that something else renders into.</summary>
public sealed class Sprite
{
    private readonly string? _svg;
    private SKPicture? _picture;
    private readonly PackedBitmap? _pixels;

    public string Name { get; init; } = "";

    /// <summary>The natural size in UI units.</summary>
    public Vector2 Size { get; private set; }

    /// <summary>
    /// The nine-slice borders, which keep their size when the sprite stretches. Read from the SVG's <c>data-slice</c>.
    /// </summary>
    public Edges Slice { get; private init; }

    /// <summary>The texture that the sprite shows, or null if the sprite is rasterised into the atlas.</summary>
    public Texture? Texture { get; }

    public Sprite(Texture texture)
    {
        Texture = texture;
        Size = new(texture.Width, texture.Height);
    }

    /// <summary>Creates a sprite from a copy of a bitmap; <c>scale</c> is in UI units per pixel.</summary>
    public Sprite(SKBitmap pixels, float scale = 1)
    {
        _pixels = new(pixels);
        Size = new Vector2(pixels.Width, pixels.Height) * scale;
    }

    private Sprite(string svg, Vector2 size)
    {
        _svg = svg;
        Size = size;
    }

    /// <summary>Reads size and slices only; the drawing itself waits until it is shown.</summary>
    internal static Sprite Read(ContentFile file)
    {
        string text = file.ReadText();
        using var xml = XmlReader.Create(new StringReader(text), new() { DtdProcessing = DtdProcessing.Prohibit });
        xml.MoveToContent();
        float[] box =
        [
            .. (xml.GetAttribute("viewBox") ?? throw new FormatException("a picture needs a viewBox"))
                .Split([' ', ','], StringSplitOptions.RemoveEmptyEntries)
                .Select(n => float.Parse(n, System.Globalization.CultureInfo.InvariantCulture)),
        ];
        return new Sprite(text, new(box[2], box[3]))
        {
            Name = file.Path,
            Slice = Edges.TryParse(xml.GetAttribute("data-slice"), null, out Edges slice) ? slice : default,
        };
    }

    internal void Draw(SKCanvas canvas, int width, int height)
    {
        if (_pixels is not null)
        {
            using SKBitmap pixels = _pixels.Unpack();
            using SKImage image = SKImage.FromBitmap(pixels);
            canvas.DrawImage(
                image,
                new SKRect(0, 0, width, height),
                new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear)
            );
            return;
        }
        if (_picture is null)
        {
            using var svg = SKSvg.CreateFromSvg(_svg!);
            _picture = svg.Picture is { } drawn ? Keep(drawn) : throw new FormatException($"{Name} shows nothing");
        }
        canvas.Save();
        canvas.Scale(width / Size.X, height / Size.Y);
        canvas.DrawPicture(_picture);
        canvas.Restore();
    }

    /// <summary>Copies a picture, because the SVG reader disposes of its own.</summary>
    private static SKPicture Keep(SKPicture picture)
    {
        using var recorder = new SKPictureRecorder();
        recorder.BeginRecording(picture.CullRect).DrawPicture(picture);
        return recorder.EndRecording();
    }
}
