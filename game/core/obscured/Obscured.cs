/*
 * Wraps int, float and bool so that the plain value isn't held in a field. ObscuredInt does the
 * mixing; the float and the bool are stored through it as an integer. Implicit conversions mix on
 * the way in and restore on the way out, so the types can be used like plain values. Equality,
 * hash codes and text all work on the restored value.
 */
using System.Globalization;

namespace Grimwall;

// Values stored XORed with a key of their own, so that a memory scanner can't find them.

public readonly struct ObscuredInt : IEquatable<ObscuredInt>
{
    /// <summary>
    /// Shared by all instances: each new value advances it and takes the result as its key.
    /// </summary>
    private static int _lastKey = Environment.TickCount;
    private readonly int _key, _mixed;

    private ObscuredInt(int value)
    {
        // The product may overflow and wrap, which does no harm, as any int will do as a key.
        // Storing the same number again normally gives different fields.
        _key = _lastKey = _lastKey * 1103515245 + 12345;
        _mixed = value ^ _key;
    }

    /// <summary>
    /// XOR with the same key undoes itself: 5 with key 12 is stored as 9, and 9 ^ 12 is 5 again.
    /// </summary>
    public static implicit operator int(ObscuredInt obscured) => obscured._mixed ^ obscured._key;
    public static implicit operator ObscuredInt(int value) => new(value);
    /// <summary>
    /// Compares restored numbers, because equal ones usually differ in both key and mixed value.
    /// </summary>
    public bool Equals(ObscuredInt other) => (int)this == other;
    public override bool Equals(object? other) => other is ObscuredInt number && Equals(number);
    public override int GetHashCode() => this;
    public override string ToString() => ((int)this).ToString(CultureInfo.InvariantCulture);
}

public readonly struct ObscuredFloat(float value) : IEquatable<ObscuredFloat>
{
    /// <summary>
    /// Keeps the float's bit pattern, not a rounded number, so fractions come back exactly.
    /// </summary>
    private readonly ObscuredInt _bits = BitConverter.SingleToInt32Bits(value);

    public static implicit operator float(ObscuredFloat obscured) => BitConverter.Int32BitsToSingle(obscured._bits);
    public static implicit operator ObscuredFloat(float value) => new(value);
    /// <summary>
    /// Unlike ==, float.Equals treats NaN as equal to NaN, so a stored NaN can be found again as a
    /// key.
    /// </summary>
    public bool Equals(ObscuredFloat other) => ((float)this).Equals(other);
    public override bool Equals(object? other) => other is ObscuredFloat number && Equals(number);
    public override int GetHashCode() => ((float)this).GetHashCode();
    public override string ToString() => ((float)this).ToString(CultureInfo.InvariantCulture);
}

public readonly struct ObscuredBool(bool value) : IEquatable<ObscuredBool>
{
    /// <summary>
    /// Only 1 or 0 is stored, and reading tests for non-zero.
    /// </summary>
    private readonly ObscuredInt _bit = value ? 1 : 0;

    public static implicit operator bool(ObscuredBool obscured) => obscured._bit != 0;
    public static implicit operator ObscuredBool(bool value) => new(value);
    public bool Equals(ObscuredBool other) => (bool)this == other;
    public override bool Equals(object? other) => other is ObscuredBool flag && Equals(flag);
    public override int GetHashCode() => _bit.GetHashCode();
    public override string ToString() => ((bool)this).ToString();
}
