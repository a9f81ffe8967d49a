using System.Security.Cryptography;

namespace Halcyon.Auth;

/// <summary>The form of an account id of the game services: 128 random bits in hexadecimal.</summary>
public static class AccountIds
{
    private const int Length = 32;

    public static string New() => RandomNumberGenerator.GetHexString(Length, lowercase: true);

    public static bool IsWellFormed(string? id) => id is { Length: Length } && id.All(char.IsAsciiHexDigitLower);
}
