namespace Engine;

/// <summary>
/// A pattern of notes, one step per word: "C3 . E3+G3! x?". <c>.</c> is a rest, <c>+</c> joins notes into a chord,
/// <c>!</c> is loud, <c>?</c> is soft, <c>x</c> is a hit without pitch, and <c>|</c> is ignored.
/// </summary>
public sealed class Notes : IParsable<Notes>
{
    internal readonly record struct Note(float Pitch, float Loudness);

    private readonly Note[][] _steps;

    private Notes(Note[][] steps) => _steps = steps;

    internal Note[] this[int step] => _steps[step % _steps.Length];

    public static Notes Parse(string text, IFormatProvider? format = null)
    {
        string[] steps = text.Split([' ', '|', '\n', '\t'], StringSplitOptions.RemoveEmptyEntries);
        if (steps.Length == 0)
            throw new FormatException("there are no notes");
        return new([.. steps.Select(step => step == "." ? [] : step.Split('+').Select(Read).ToArray())]);
    }

    private static Note Read(string text)
    {
        string note = text.TrimEnd('!', '?');
        float loud =
            text.EndsWith('!') ? 1.4f
            : text.EndsWith('?') ? 0.5f
            : 1;
        if (note == "x")
            return new(0, loud);
        int tone = note == "" ? -1 : "C D EF G A B".IndexOf(note[0]);
        string height = note.Length > 1 && note[1] is '#' or 'b' ? note[2..] : note[Math.Min(1, note.Length)..];
        if (tone < 0 || height.Length != 1 || !char.IsAsciiDigit(height[0]))
            throw new FormatException($"\"{text}\" is no note such as C3 or F#2");
        if (note.Length == 3)
            tone += note[1] == '#' ? 1 : -1;
        return new(440 * MathF.Pow(2, (tone - 9) / 12f + height[0] - '0' - 4), loud);
    }

    public static bool TryParse(string? text, IFormatProvider? format, out Notes result)
    {
        result = null!;
        try
        {
            result = Parse(text ?? "");
            return true;
        }
        catch (FormatException)
        {
            return false;
        }
    }
}
