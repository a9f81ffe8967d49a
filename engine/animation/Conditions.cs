/*
 * Turns a comma-separated text into conditions on animator parameters and tests them. Parse stores
 * a parameter hash, a kind character and a number for each part; Hold requires all of them at
 * once, and Use looks only at plain names, which may be triggers. An empty text gives no
 * conditions, so Hold is then true.
 */
namespace Engine;

/// <summary>
/// A transition's conditions, parsed from "IsReload, !IsDead, speed > 0.9, done". "done" is the clip's end.
/// </summary>
public sealed class Conditions : IParsable<Conditions>
{
    /// <summary>
    /// Kind is '.' for "done", ' ' for a plain name, '!' for a negated one, or the comparison sign
    /// itself. Only comparisons use Value.
    /// </summary>
    private readonly record struct Condition(int Parameter, char Kind, float Value);

    private Condition[] _all = [];

    internal bool Hold(Animator animator, bool done)
    {
        foreach (Condition c in _all)
        {
            // "done" has no parameter, so the animator isn't asked for one.
            float value = c.Kind == '.' ? 0 : animator.Get(c.Parameter);
            if (
                !(
                    c.Kind switch
                    {
                        '.' => done,
                        '>' => value > c.Value,
                        '<' => value < c.Value,
                        '=' => value == c.Value,
                        '!' => value == 0,
                        _ => value != 0,
                    }
                )
            )
                return false;
        }
        return true;
    }

    /// <summary>Whether any condition is a trigger. With <c>spend</c>, those triggers are consumed.</summary>
    internal bool Use(Animator animator, bool spend)
    {
        bool any = false;
        // The operator |= doesn't short-circuit, so with spend every trigger in the list is
        // consumed, not just the first.
        foreach (Condition c in _all)
            any |= c.Kind == ' ' && animator.IsTrigger(c.Parameter, spend);
        return any;
    }

    public static Conditions Parse(string text, IFormatProvider? format = null) =>
        new()
        {
            _all =
            [
                .. text.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries)
                    .Select(part =>
                    {
                        if (part == "done")
                            return new Condition(0, '.', 0);
                        // Empty parts were removed by Split, so a first character exists.
                        if (part[0] == '!')
                            return new(Animator.Hash(part[1..].Trim()), '!', 0);
                        // "speed > 0.9" has its sign at index 6, which gives the hash of "speed",
                        // the kind '>' and the value 0.9.
                        int at = part.IndexOfAny(['>', '<', '=']);
                        return at < 0
                            ? new(Animator.Hash(part), ' ', 0)
                            : new(Animator.Hash(part[..at].Trim()), part[at], TextValue.Float(part[(at + 1)..].Trim()));
                    }),
            ],
        };

    public static bool TryParse(string? text, IFormatProvider? format, out Conditions result)
    {
        result = null!;
        try
        {
            // Null counts as empty text. Only a FormatException becomes false, with result left
            // null.
            result = Parse(text ?? "");
            return true;
        }
        catch (FormatException)
        {
            return false;
        }
    }
}
