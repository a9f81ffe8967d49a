using System.Text.RegularExpressions;

namespace Grimwall;

public static partial class StringExtender
{
    /// Without what stands in square brackets.
    public static string CleanBBCode(this string? text) => text is null ? "" : Tag().Replace(text, "");
    [GeneratedRegex(@"\[[^]]+\]")] private static partial Regex Tag();

    /// By name or number, upper or lower case; a name that doesn't exist is an error.
    public static T ToEnum<T>(this string text) where T : struct, Enum => Enum.Parse<T>(text, ignoreCase: true);

    /// How many of {0}, {1}, ... it has without a gap.
    public static int GetArgumentsCount(this string text)
    {
        int count = 0;
        while (text.Contains($"{{{count}}}")) count++;
        return count;
    }
}
