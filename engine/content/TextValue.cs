/*
 * Turns text from content files into typed values. IsText tells the template reader which types
 * belong here, and Parse converts them: types with special rules come first, the rest go through
 * their own static Parse method, found by reflection. Text that doesn't fit is refused with a
 * FormatException, which the reader reports with its place. Numbers are read with the invariant
 * culture, so a file means the same on each machine.
 */
using System.Collections.Concurrent;
using System.Globalization;
using System.Numerics;
using System.Reflection;

namespace Engine;

/// <summary>
/// Parses values in content: numbers with a point, vectors as "1 0 2.5", rotations as angles in degrees.
/// </summary>
internal static class TextValue
{
    /// <summary>
    /// Null is stored as well, so a type without a parser isn't searched again. Concurrent, as
    /// content may be preloaded on another thread.
    /// </summary>
    private static readonly ConcurrentDictionary<Type, MethodInfo?> Parsers = [];

    public static bool IsText(Type type)
    {
        // A nullable type is written like the type it wraps; Parse unwraps it the same way.
        type = Nullable.GetUnderlyingType(type) ?? type;
        bool isScalar = type == typeof(string) || type.IsPrimitive || type.IsEnum;
        bool isVector = type == typeof(Vector2) || type == typeof(Vector3) || type == typeof(Vector4);
        return isScalar || isVector || type == typeof(Quaternion) || Parser(type) is not null;
    }

    /// <summary>Parses a text as the given type. Throws a FormatException that says what was expected.</summary>
    public static object Parse(Type type, string text)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (type == typeof(string))
            return text;
        if (type == typeof(bool))
            return bool.TryParse(text, out bool flag)
                ? flag
                : throw new FormatException($"\"{text}\" is neither true nor false");
        // Comes before the general parser, because float.Parse would accept "NaN" and "Infinity",
        // which Float refuses.
        if (type == typeof(float))
            return Float(text);
        if (type == typeof(Vector3))
            return Vector(text);
        if (type == typeof(Vector2))
        {
            float[] n = Floats(text, 2);
            return new Vector2(n[0], n[1]);
        }
        if (type == typeof(Vector4))
        {
            float[] n = Floats(text, 4);
            return new Vector4(n[0], n[1], n[2], n[3]);
        }
        if (type == typeof(Quaternion))
            return Space.Rotation(Vector(text));
        // Enum.TryParse would turn "7" into a value even if no name has it, so text that starts
        // with a digit is refused. Names joined by commas are combined, as for flags.
        if (type.IsEnum)
            return !char.IsAsciiDigit(text.FirstOrDefault()) && Enum.TryParse(type, text, out object? value)
                ? value!
                : throw new FormatException(
                    $"{type.Name} has no \"{text}\"{TypeRegistry.Nearest(text, Enum.GetNames(type))}"
                );
        // The last character decides, so "-5" is still a number, while text that ends otherwise is
        // read as layer names.
        if (type == typeof(int) && text != "" && !char.IsAsciiDigit(text[^1]))
            return Mask(text);
        if (Parser(type) is not { } parse)
            throw new FormatException($"{type.Name} can't be written as text");
        try
        {
            // Reflection wraps what the parser throws, so the cause is unwrapped below. "300" for
            // a byte overflows and is reported as "is no Byte"; types that aren't primitive keep
            // the parser's own message.
            return parse.Invoke(null, [text, CultureInfo.InvariantCulture])!;
        }
        catch (TargetInvocationException e)
            when (e.InnerException is FormatException or OverflowException or ArgumentException)
        {
            throw new FormatException(type.IsPrimitive ? $"\"{text}\" is no {type.Name}" : e.InnerException.Message);
        }
    }

    /// <summary>
    /// Only a public static Parse counts. For a type that implements the interface without one, the
    /// result is null, and the type isn't seen as text.
    /// </summary>
    private static MethodInfo? Parser(Type type) =>
        Parsers.GetOrAdd(
            type,
            static type =>
                type.GetInterfaces().Any(i => i.IsGenericType && i.GetGenericTypeDefinition() == typeof(IParsable<>))
                    ? type.GetMethod(
                        "Parse",
                        BindingFlags.Public | BindingFlags.Static,
                        [typeof(string), typeof(IFormatProvider)]
                    )
                    : null
        );

    /// <summary>Parses comma-separated layer names as a layer mask.</summary>
    private static int Mask(string text)
    {
        // Each layer sets the bit of its number: layers 3 and 5 give 8 | 32 = 40.
        int mask = 0;
        foreach (string name in text.Split(',', StringSplitOptions.TrimEntries))
            mask |= Layers.Number(name) is >= 0 and int layer
                ? 1 << layer
                : throw new FormatException($"\"{name}\" is neither a number nor a layer");
        return mask;
    }

    /// <summary>
    /// NumberStyles.Float allows no thousands separator, so "1,5" is refused instead of being read
    /// as 15.
    /// </summary>
    public static float Float(string text) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float number)
        && float.IsFinite(number)
            ? number
            : throw new FormatException($"\"{text}\" is no number");

    /// <summary>
    /// The count must match exactly, so callers can index the result without checking.
    /// </summary>
    public static float[] Floats(string text, int count)
    {
        float[] numbers = [.. text.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(Float)];
        return numbers.Length == count ? numbers : throw new FormatException($"\"{text}\" should be {count} numbers");
    }

    /// <summary>Parses two or three numbers; with two, z is 0.</summary>
    public static Vector3 Vector(string text)
    {
        float[] n = [.. text.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(Float)];
        return n.Length is 2 or 3
            ? new(n[0], n[1], n.Length == 3 ? n[2] : 0)
            : throw new FormatException($"\"{text}\" should be 3 numbers");
    }

    /// <summary>
    /// One number scales all axes: "2" becomes 2 2 2. Spaces around it are trimmed first, so that
    /// they don't make it look like a vector.
    /// </summary>
    public static Vector3 Scale(string text) => text.Trim().Contains(' ') ? Vector(text) : new(Float(text));

    /// <summary>Splits a list: numbers, enums and references at spaces or commas, everything else at commas.</summary>
    public static string[] Parts(Type item, string text) =>
        text.Split(
            item.IsPrimitive || item.IsEnum || text.StartsWith('@') ? [' ', ','] : [','],
            StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries
        );
}
