using System.Text.RegularExpressions;

namespace Grimwall;

public static partial class StringExtender
{
    /// Removes all tags in square brackets.
    public static string CleanBBCode(this string? text) => text is null ? "" : Tag().Replace(text, "");
    [GeneratedRegex(@"\[[^]]+\]")] private static partial Regex Tag();

    /// Parses an enum by name or number, ignoring case. Throws on an unknown name.
    public static T ToEnum<T>(this string text) where T : struct, Enum => Enum.Parse<T>(text, ignoreCase: true);

    /// Counts the consecutive placeholders {0}, {1}, ... of a format string.
    public static int GetArgumentsCount(this string text)
    {
        int count = 0;
        while (text.Contains($"{{{count}}}")) count++;
        return count;
    }
}
