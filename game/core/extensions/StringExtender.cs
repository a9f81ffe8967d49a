using System.Text.RegularExpressions;

namespace Grimwall;

public static partial class StringExtender
{
    /// <summary>Removes all tags in square brackets.</summary>
    public static string CleanBBCode(this string? text) => text is null ? "" : Tag().Replace(text, "");

    [GeneratedRegex(@"\[[^]]+\]")]
    private static partial Regex Tag();

    /// <summary>Parses an enum by name or number, ignoring case. Throws on an unknown name.</summary>
    public static T ToEnum<T>(this string text)
        where T : struct, Enum => Enum.Parse<T>(text, ignoreCase: true);

    /// <summary>Counts the consecutive placeholders {0}, {1}, ... of a format string.</summary>
    public static int GetArgumentsCount(this string text)
    {
        int count = 0;
        while (text.Contains($"{{{count}}}"))
            count++;
        return count;
    }
}
