/*
 * Gives a colour for any position by mixing the two keys around it. Keys come from code, from a
 * single colour or from text through Parse, and the indexer reads them in their given order, so
 * positions must ascend.
 */
using System.Globalization;

namespace Engine;

/// <summary>
/// A colour gradient from 0 to 1. Templates list its colours with spaces between, evenly spread or each with a
/// position: "#FFFFFF 0.3:#FFC93180 #FFC93100".
/// </summary>
public sealed class Gradient : IParsable<Gradient>
{
    /// <summary>
    /// Never empty when made by the constructor, which puts in white; the indexer needs at least
    /// one key.
    /// </summary>
    public (float At, Color Color)[] Keys;

    public Gradient(params (float At, Color Color)[] keys) => Keys = keys.Length > 0 ? keys : [(0, Color.White)];

    public static implicit operator Gradient(Color color) => new((0, color));

    /// <summary>
    /// The copy has its own array, so changing a key of one leaves the other alone.
    /// </summary>
    public Gradient Copy() => new([.. Keys]);

    public Color this[float at]
    {
        get
        {
            if (at <= Keys[0].At)
                return Keys[0].Color;
            // In the example above, 0.65 lies between 0.3 and 1 and mixes the last two colours by
            // 0.35 / 0.7 = 0.5. Two keys at one position make a hard step, without a division by
            // zero.
            for (int i = 1; i < Keys.Length; i++)
                if (at < Keys[i].At)
                    return Color.Mix(
                        Keys[i - 1].Color,
                        Keys[i].Color,
                        (at - Keys[i - 1].At) / (Keys[i].At - Keys[i - 1].At)
                    );
            return Keys[^1].Color;
        }
    }

    public static Gradient Parse(string text, IFormatProvider? format = null)
    {
        string[] parts = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var keys = new (float, Color)[parts.Length];
        for (int i = 0; i < parts.Length; i++)
        {
            // Without a colon this is -1, so the colour below starts at 0.
            int colon = parts[i].IndexOf(':');
            float at =
                colon > 0 ? float.Parse(parts[i].AsSpan(0, colon), NumberStyles.Float, CultureInfo.InvariantCulture)
                : parts.Length == 1 ? 0
                : i / (parts.Length - 1f);
            keys[i] = (at, Color.Parse(parts[i][(colon + 1)..]));
        }
        return keys.Length > 0 ? new(keys) : throw new FormatException("A gradient needs a colour");
    }

    public static bool TryParse(string? text, IFormatProvider? format, out Gradient result)
    {
        try
        {
            result = Parse(text ?? "", format);
            return true;
        }
        catch (FormatException)
        {
            // Null and empty text end here too.
            result = Color.White;
            return false;
        }
    }
}
