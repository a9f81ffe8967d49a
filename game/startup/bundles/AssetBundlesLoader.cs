/*
 * Gets bundles from the game's own files or from a server, and records their contents so that
 * assets can be found by path. LoadBundlesByPrefix picks entries from Config, which must be filled
 * first, and LoadBundle opens each one and enters its files in Assets. Download prefers a kept
 * copy and checks new data before storing it. The static collections are shared with the progress
 * display and with components that wait for a prefix.
 */
using System.Globalization;
using System.Security.Cryptography;
using System.Text;

namespace Grimwall;

/// <summary>A file that came with a bundle.</summary>
public sealed record DownloadedAsset(
    string AssetPathWithExtension,
    string AssetPath,
    string BundleName,
    string AssetName
)
{
    /// <summary>The loaded asset; null until it is first asked for.</summary>
    public object? Object { get; internal set; }
}

/// <summary>Loads and downloads asset bundles. A bundle's assets take precedence over the game's own.</summary>
public static class AssetBundlesLoader
{
    private const string RESOURCES = "assets/grimwall/loadedresources/";
    private const string SCENES = "Scenes/";

    public static readonly Dictionary<string, Content.Bundle> Bundles = [];
    public static readonly List<string> LoadedPrefix = [];
    public static readonly Dictionary<string, DownloadedAsset> Assets = [];
    public static List<AssetBundleData> Config = [];

    /// <summary>
    /// Loads an asset from the bundles. Returns true whenever the path exists, even if the asset is no T.
    /// </summary>
    public static bool TryLoadAsset<T>(string path, out T? asset)
        where T : class
    {
        asset = null;
        // The keys are in lower case, so "Icons/Sword" is looked up as
        // "assets/grimwall/loadedresources/icons/sword".
        if (!Assets.TryGetValue(RESOURCES + path.ToLowerInvariant(), out DownloadedAsset? found))
            return false;
        found.Object = asset = Content.Load<T>(path);
        return true;
    }

    public static bool IsAssetInBundle(string name) => Content.IsAssetInBundle(name);

    /// <summary>Loads every bundle whose name contains the text.</summary>
    public static async Task LoadBundlesByPrefix(string part)
    {
        if (LoadedPrefix.Contains(part))
        {
            ZQDebug.LogWarning($"Bundle {part} already loaded", LogContext.General);
            return;
        }
        // The array fixes the selection before the first await. Bundles already loaded are left
        // out, so a repetition after a failure continues where the last attempt stopped.
        foreach (
            AssetBundleData data in Config
                .Where(data => data.Name.Contains(part) && !Bundles.ContainsKey(data.Name))
                .ToArray()
        )
        {
            await LoadBundle(data);
            AssetBundlesLoaderUI.SetLoadindBundles();
        }
        // Entered only after all its bundles are loaded, because others take the entry as the sign
        // that they are there. It is checked again since another call may have added it during the
        // awaits.
        if (!LoadedPrefix.Contains(part))
            LoadedPrefix.Add(part);
    }

    public static async Task LoadBundle(AssetBundleData data)
    {
        Content.Bundle bundle = GameSettings.StreamingAssetsBundles
            ? Content.LoadBundle(data.Name)
                ?? throw new FileNotFoundException($"The game has no bundle \"{data.Name}\"")
            : Content.LoadBundle(data.Name, await Download(data));
        Bundles[data.Name] = bundle;
        foreach (ContentFile file in bundle.Assets)
        {
            string name = file.Name.ToLowerInvariant();
            bool isScene = file.Path.StartsWith(SCENES);
            // Scenes are keyed by their bare name, other files by the lower-case path that
            // TryLoadAsset builds. A file with the same key in a later bundle replaces the earlier
            // entry.
            string key = isScene ? file.Name : RESOURCES + file.Path.ToLowerInvariant();
            Assets[key] = new(isScene ? key : key + file.Extension, key, data.Name, name);
        }
        ZQDebug.Log($"ASSET BUNDLES: Loaded bundle {data.Name}", LogContext.AssetBundles);
    }

    // ---- downloads, kept as long as their address and the build's version stay

    private static async Task<byte[]> Download(AssetBundleData data)
    {
        string address = $"{DB.Config.GetValue("AssetBundlesURL", "")}{App.Version}/Android/{data.Name}";
        // Turns the address into a file name of fixed length without separators: 32 of the 64 hex
        // digits, which is 128 bits.
        string hash = Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(address)))[..32];
        // Part of the kept file's name, so a new version misses the old copy and downloads again.
        // It must be a whole number, or the parsing throws.
        int version = int.Parse(GameSettings.Settings.bundleVersion, CultureInfo.InvariantCulture);
        string kept = Path.Combine(App.DataFolder, "bundles", $"{hash}-{version}");
        if (SafeFile.Read(kept, bytes => Verified(bytes, data)) is { } known)
            return known;
        Log.Info($"ASSET BUNDLES: Loading bundle {address}...");
        (byte[] bytes, string? error) = await Web.GetBytes(address);
        if (error is not null)
        {
            Log.Error($"AssetBundles: [{address}]   error:{error}");
            throw new IOException(error);
        }
        // Comes before the writing, so that a download with a wrong checksum is never kept.
        Verified(bytes, data);
        try
        {
            SafeFile.Write(kept, bytes);
        }
        catch (IOException full)
        {
            // A failed write costs only the copy: the bundle is used from memory, and the next
            // start has to download it again.
            Log.Warning($"The bundle {data.Name} isn't kept: {full.Message}");
        }
        return bytes;
    }

    /// <summary>
    /// Returns the same bytes, so it can serve as the reader's conversion for kept files. A listed
    /// CRC of 0 or an empty hash skips that check, and the hash is computed only when the CRC
    /// raised no objection.
    /// </summary>
    private static byte[] Verified(byte[] bytes, AssetBundleData data)
    {
        bool HasWrongCrc() => data.GetCrc() is > 0 and var crc && crc != Crc32(bytes);
        bool HasWrongHash() =>
            data.GetHash() is { Length: > 0 } hash && !MD5.HashData(bytes).AsSpan().SequenceEqual(hash);
        if (HasWrongCrc() || HasWrongHash())
            throw new InvalidDataException($"The bundle \"{data.Name}\" isn't the one that was listed");
        return bytes;
    }

    /// <summary>
    /// Computes the common reflected CRC-32, bit by bit. The text "123456789" gives 0xCBF43926, and
    /// empty input gives 0.
    /// </summary>
    private static uint Crc32(byte[] bytes)
    {
        uint crc = uint.MaxValue;
        foreach (byte b in bytes)
        {
            crc ^= b;
            // The negated lowest bit is a mask: 1 becomes 0xFFFFFFFF and applies the polynomial, 0
            // stays 0 and leaves only the shift.
            for (int bit = 0; bit < 8; bit++)
                crc = (crc >> 1) ^ (0xEDB88320 & (uint)-(int)(crc & 1));
        }
        return ~crc;
    }
}
