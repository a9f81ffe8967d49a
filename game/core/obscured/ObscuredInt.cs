using System.Globalization;

namespace Grimwall;

// Values stored XORed with a key of their own, so that a memory scanner can't find them.

public readonly struct ObscuredInt : IEquatable<ObscuredInt>
{
    private static int _lastKey = Environment.TickCount;
    private readonly int _key;
    private readonly int _mixed;

    private ObscuredInt(int value)
    {
        _key = _lastKey = _lastKey * 1103515245 + 12345;
        _mixed = value ^ _key;
    }

    public static implicit operator int(ObscuredInt obscured) => obscured._mixed ^ obscured._key;

    public static implicit operator ObscuredInt(int value) => new(value);

    public bool Equals(ObscuredInt other) => (int)this == other;

    public override bool Equals(object? other) => other is ObscuredInt number && Equals(number);

    public override int GetHashCode() => this;

    public override string ToString() => ((int)this).ToString(CultureInfo.InvariantCulture);
}
