using System.Buffers.Binary;
using System.IO.Compression;
using System.Text;

namespace Records;

/// <summary>Compresses text to a Base64-encoded zlib stream and back.</summary>
public static class Zip
{
    public static string Decompress(string text) => Decompress(Convert.FromBase64String(text));

    public static string Decompress(byte[] bytes)
    {
        using var inflated = new MemoryStream();
        using (var stream = new ZLibStream(new MemoryStream(bytes), CompressionMode.Decompress))
            stream.CopyTo(inflated);
        ReadOnlySpan<byte> text = inflated.GetBuffer().AsSpan(0, (int)inflated.Length);
        // ZLibStream reads a truncated archive without an error, so the checksum is compared here
        if (bytes.Length < 8 || BinaryPrimitives.ReadUInt32BigEndian(bytes.AsSpan(^4..)) != Adler32(text))
            throw new InvalidDataException("The archive is damaged.");
        return Encoding.UTF8.GetString(text);
    }

    public static byte[] Compress(string text)
    {
        if (text.Length == 0)
            return [0x78, 0x9C, 3, 0, 0, 0, 0, 1]; // an empty archive, for which ZLibStream would write nothing
        using var deflated = new MemoryStream();
        using (var stream = new ZLibStream(deflated, CompressionLevel.Optimal))
            stream.Write(Encoding.UTF8.GetBytes(text));
        return deflated.ToArray();
    }

    public static string CompressToString(string text) => Convert.ToBase64String(Compress(text));

    private static uint Adler32(ReadOnlySpan<byte> bytes)
    {
        const int prime = 65521;
        const int longestRun = 5552; // sums of a longer run could overflow
        uint a = 1,
            b = 0;
        while (!bytes.IsEmpty)
        {
            int run = Math.Min(bytes.Length, longestRun);
            foreach (byte value in bytes[..run])
                b += a += value;
            a %= prime;
            b %= prime;
            bytes = bytes[run..];
        }
        return b << 16 | a;
    }
}
