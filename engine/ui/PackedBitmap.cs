using System.IO.Compression;
using SkiaSharp;

namespace Engine;

/// <summary>
/// A bitmap that is kept compressed. The arsenal's icons would take tens of megabytes, and each is read only when it
/// is put into the atlas.
/// </summary>
internal sealed class PackedBitmap
{
    private readonly SKImageInfo _info;
    private readonly byte[] _packed;

    public PackedBitmap(SKBitmap bitmap)
    {
        _info = bitmap.Info;
        using var packed = new MemoryStream();
        using (var packer = new DeflateStream(packed, CompressionLevel.Fastest, leaveOpen: true))
            packer.Write(bitmap.GetPixelSpan());
        _packed = packed.ToArray();
    }

    public SKBitmap Unpack()
    {
        var bitmap = new SKBitmap(_info);
        using var unpacker = new DeflateStream(new MemoryStream(_packed), CompressionMode.Decompress);
        unpacker.ReadExactly(bitmap.GetPixelSpan());
        bitmap.SetImmutable(); // an image of it then needs no copy
        return bitmap;
    }
}
