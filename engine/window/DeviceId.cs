using System.Security.Cryptography;
using System.Text;

namespace Engine;

/// <summary>
/// The random id that leads to the player's profile. It lies in two files, and each mends the other. The copy has a
/// checksum, so it decides when they differ.
/// </summary>
internal static class DeviceId
{
    private const int Length = 32;

    public static string ReadOrMake(string folder)
    {
        string file = Path.Combine(folder, "device");
        string copy = file + ".copy";
        string inFile = Digits(file);
        string inCopy = Digits(copy);
        string id =
            inCopy.Length > Length && inCopy == WithChecksum(inCopy[..Length]) ? inCopy[..Length]
            : inFile.Length >= Length ? inFile[..Length]
            : Guid.NewGuid().ToString("N");
        if (inFile != id)
            Save(file, id);
        if (inCopy != WithChecksum(id))
            Save(copy, WithChecksum(id));
        return id;
    }

    private static string WithChecksum(string id) =>
        id + Convert.ToHexStringLower(SHA256.HashData(Encoding.ASCII.GetBytes(id)))[..8];

    /// <summary>Line ends, blanks and whatever else an editor adds don't count.</summary>
    private static string Digits(string file) =>
        File.Exists(file) ? string.Concat(File.ReadAllText(file).Where(char.IsAsciiHexDigit)).ToLowerInvariant() : "";

    /// <summary>An id that can't be saved still serves this run.</summary>
    private static void Save(string file, string text)
    {
        try
        {
            SafeFile.Write(file, text);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Error($"{file} can't be saved: {failure.Message}");
        }
    }
}
