/*
 * Describes a bundle with optional checksums; 0 or an empty array tells AssetBundlesLoader to
 * leave that check out.
 */
using System.Globalization;

namespace Grimwall;

/// <summary>One bundle of the build's list.</summary>
public sealed class AssetBundleData
{
    public string Name { get; set; } = "";
    public long Size { get; set; }
    public string? Crc { get; set; }
    public string? HashString { get; set; }

    /// <summary>
    /// Only plain digits within uint count: "-5", " 5" and "4294967296" all give 0.
    /// </summary>
    public uint GetCrc() => uint.TryParse(Crc, NumberStyles.None, CultureInfo.InvariantCulture, out uint crc) ? crc : 0;

    public byte[] GetHash() => string.IsNullOrEmpty(HashString) ? [] : Convert.FromHexString(HashString);
}
