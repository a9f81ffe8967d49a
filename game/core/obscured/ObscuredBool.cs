/*
 * Holds a bool as an ObscuredInt of 1 or 0, encoded on conversion from bool and decoded on
 * conversion back.
 */
namespace Grimwall;

public readonly struct ObscuredBool(bool value) : IEquatable<ObscuredBool>
{
    private readonly ObscuredInt _bit = value ? 1 : 0;

    public static implicit operator bool(ObscuredBool obscured) => obscured._bit != 0;

    public static implicit operator ObscuredBool(bool value) => new(value);

    public bool Equals(ObscuredBool other) => (bool)this == other;

    public override bool Equals(object? other) => other is ObscuredBool flag && Equals(flag);

    /// <summary>
    /// Hashes the decoded 1 or 0, so equal flags hash alike under different keys.
    /// </summary>
    public override int GetHashCode() => _bit.GetHashCode();

    public override string ToString() => ((bool)this).ToString();
}
