/*
 * Takes values one after another out of a byte array, little-endian, and throws
 * BadMessageException where one is not acceptable. Open sets the range; every read then goes
 * through ReadBytes, which alone checks the end and moves the position. The typed methods add
 * their own checks on top, so callers get either a usable value or an exception.
 */
using System.Buffers.Binary;
using System.Numerics;
using System.Text;

namespace Rooms;

/// <summary>
/// Reads an untrusted message. Throws on reading past its end, on NaN or infinity, on a vector outside the
/// world and on a quaternion that is no rotation.
/// </summary>
public sealed class MessageReader
{
    private byte[] _bytes = [];
    private int _end;

    public int Position { get; internal set; }
    /// <summary>
    /// Zero means the message is used up, which callers test to end a loop.
    /// </summary>
    public int Left => _end - Position;

    /// <summary>
    /// The array isn't copied, so it must not change until reading is done. Opening again drops
    /// what was left.
    /// </summary>
    internal MessageReader Open(byte[] bytes, int start, int length)
    {
        _bytes = bytes;
        Position = start;
        _end = start + length;
        return this;
    }

    public ReadOnlySpan<byte> ReadBytes(int count)
    {
        // Comparing with what is left, rather than adding to the position, can't overflow.
        if (count < 0 || count > Left)
            throw new BadMessageException("message ends too early");
        Position += count;
        return _bytes.AsSpan(Position - count, count);
    }

    public byte ReadByte() => ReadBytes(1)[0];

    public bool ReadBool() => ReadByte() != 0;

    public short ReadInt16() => BinaryPrimitives.ReadInt16LittleEndian(ReadBytes(2));

    public ushort ReadUInt16() => BinaryPrimitives.ReadUInt16LittleEndian(ReadBytes(2));

    public int ReadInt32() => BinaryPrimitives.ReadInt32LittleEndian(ReadBytes(4));

    public long ReadInt64() => BinaryPrimitives.ReadInt64LittleEndian(ReadBytes(8));

    public float ReadSingle()
    {
        float value = BinaryPrimitives.ReadSingleLittleEndian(ReadBytes(4));
        return float.IsFinite(value) ? value : throw new BadMessageException("not a finite number");
    }

    public double ReadDouble()
    {
        double value = BinaryPrimitives.ReadDoubleLittleEndian(ReadBytes(8));
        return double.IsFinite(value) ? value : throw new BadMessageException("not a finite number");
    }

    public Vector3 ReadVector3() => new(ReadCoordinate(), ReadCoordinate(), ReadCoordinate());

    private float ReadCoordinate()
    {
        float value = ReadSingle();
        return Math.Abs(value) <= Limits.Coordinate ? value : throw new BadMessageException("outside the world");
    }

    public Quaternion ReadQuaternion()
    {
        // Arguments are evaluated from left to right, so the order is X, Y, Z, W, as the writer
        // has it.
        var rotation = new Quaternion(ReadSingle(), ReadSingle(), ReadSingle(), ReadSingle());
        // Rounding on the way is forgiven: a length of 0.95 is scaled to 1, while all zeros are
        // rejected.
        return rotation.Length() is > 0.9f and < 1.1f
            ? Quaternion.Normalize(rotation)
            : throw new BadMessageException("not a rotation");
    }

    public string ReadString()
    {
        // The prefix counts bytes, but the limit below counts characters.
        string text = Encoding.UTF8.GetString(ReadBytes(ReadUInt16()));
        return text.Length <= Limits.Text ? text : throw new BadMessageException("text too long");
    }
}
