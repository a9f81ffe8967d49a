using System.Globalization;

namespace Backend;

/// <summary>
/// A line of the host's <c>promo-codes.txt</c>: the code, its reward's id and, if it ends, its last day. The codes stay
/// out of the catalogs, which every player receives.
/// </summary>
public sealed record PromoCode(string Code, short RewardId, DateOnly LastDay)
{
    public const int Longest = 32;

    /// <summary>
    /// The code that a player typed, in any case, or null. The file is read anew, so it needs no restart.
    /// </summary>
    public static PromoCode? Find(Settings settings, string typed)
    {
        string file = Path.Combine(settings.Data, "promo-codes.txt");
        string code = typed.Trim().ToUpperInvariant();
        return File.Exists(file)
            ? File.ReadLines(file).Select(Read).FirstOrDefault(promo => promo?.Code == code)
            : null;
    }

    /// <summary>
    /// Null for a comment and for a line that can't be read: a mistyped date must not make a code endless.
    /// </summary>
    private static PromoCode? Read(string line)
    {
        string[] words = line.Split('#')[0].Split([' ', '\t'], StringSplitOptions.RemoveEmptyEntries);
        if (words.Length is not (2 or 3) || !short.TryParse(words[1], out short rewardId))
            return null;
        DateOnly lastDay = DateOnly.MaxValue;
        if (
            words.Length == 3
            && !DateOnly.TryParseExact(
                words[2],
                "yyyy-MM-dd",
                CultureInfo.InvariantCulture,
                DateTimeStyles.None,
                out lastDay
            )
        )
            return null;
        return new(words[0].ToUpperInvariant(), rewardId, lastDay);
    }
}
