/*
 * Holds a float as an ObscuredInt of its bit pattern, not of a rounded number, and decodes it for
 * comparison, hashing and text.
 */
using System.Globalization;

namespace Grimwall;

public readonly struct ObscuredFloat(float value) : IEquatable<ObscuredFloat>
{
    private readonly ObscuredInt _bits = BitConverter.SingleToInt32Bits(value);

    public static implicit operator float(ObscuredFloat obscured) => BitConverter.Int32BitsToSingle(obscured._bits);

    public static implicit operator ObscuredFloat(float value) => new(value);

    /// <summary>
    /// Unlike ==, float.Equals takes NaN as equal to NaN, in line with GetHashCode.
    /// </summary>
    public bool Equals(ObscuredFloat other) => ((float)this).Equals(other);

    public override bool Equals(object? other) => other is ObscuredFloat number && Equals(number);

    public override int GetHashCode() => ((float)this).GetHashCode();

    public override string ToString() => ((float)this).ToString(CultureInfo.InvariantCulture);
}
