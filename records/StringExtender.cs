using System.Text.RegularExpressions;

namespace Records;

public static partial class StringExtender
{
    /// <summary>
    /// What a player wrote, fit to be shown to others: single spaces, no tags, no symbols beyond the basic plane.
    /// </summary>
    public static string PrepareForPublication(this string text)
    {
        if (string.IsNullOrWhiteSpace(text))
            return text;
        text = NeedlessSpace().Replace(text, "");
        text = Space().Replace(text, " ");
        text = Tag().Replace(text, "");
        return Surrogate().Replace(text, "");
    }

    [GeneratedRegex(@"^\s+|\s+$|\s+(?=\s)")]
    private static partial Regex NeedlessSpace();

    [GeneratedRegex(@"\s+")]
    private static partial Regex Space();

    [GeneratedRegex("<[^>]*>")]
    private static partial Regex Tag();

    [GeneratedRegex(@"\p{Cs}")]
    private static partial Regex Surrogate();
}
