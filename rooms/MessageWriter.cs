/*
 * Builds messages in one buffer that grows as needed and is used again, little-endian as
 * MessageReader expects. Start begins a message with its header, the Write methods append by way
 * of Grow, and Patch fills in numbers known only later.
 */
using System.Buffers.Binary;
using System.Numerics;
using System.Text;

namespace Rooms;

public sealed class MessageWriter
{
    private byte[] _buffer = new byte[512];

    public int Length { get; private set; }
    /// <summary>
    /// A view, not a copy: later writing may change it or leave it on an old buffer.
    /// </summary>
    public ReadOnlySpan<byte> Written => _buffer.AsSpan(0, Length);

    /// <summary>
    /// The header is 3 bytes, the kind and then a number left at 0 for Patch at position 1.
    /// </summary>
    internal MessageWriter Start(Message kind)
    {
        Length = 0;
        Write((byte)kind);
        Write((ushort)0);
        return this;
    }

    /// <summary>
    /// Only moves the end back; the buffer keeps its size.
    /// </summary>
    internal void Truncate(int length) => Length = length;

    internal void Patch(int position, ushort value) =>
        BinaryPrimitives.WriteUInt16LittleEndian(_buffer.AsSpan(position), value);

    private Span<byte> Grow(int count)
    {
        // At least doubles, so many small writes seldom copy: 10 more on a full 512 give 1024, but
        // 2000 more give 2512.
        if (Length + count > _buffer.Length)
            Array.Resize(ref _buffer, Math.Max(_buffer.Length * 2, Length + count));
        Length += count;
        return _buffer.AsSpan(Length - count, count);
    }

    public void Write(byte value) => Grow(1)[0] = value;

    public void Write(bool value) => Grow(1)[0] = value ? (byte)1 : (byte)0;

    public void Write(short value) => BinaryPrimitives.WriteInt16LittleEndian(Grow(2), value);

    public void Write(ushort value) => BinaryPrimitives.WriteUInt16LittleEndian(Grow(2), value);

    public void Write(int value) => BinaryPrimitives.WriteInt32LittleEndian(Grow(4), value);

    public void Write(long value) => BinaryPrimitives.WriteInt64LittleEndian(Grow(8), value);

    public void Write(float value) => BinaryPrimitives.WriteSingleLittleEndian(Grow(4), value);

    public void Write(double value) => BinaryPrimitives.WriteDoubleLittleEndian(Grow(8), value);

    public void Write(ReadOnlySpan<byte> bytes) => bytes.CopyTo(Grow(bytes.Length));

    public void Write(Vector3 value)
    {
        Write(value.X);
        Write(value.Y);
        Write(value.Z);
    }

    public void Write(Quaternion value)
    {
        Write(value.X);
        Write(value.Y);
        Write(value.Z);
        Write(value.W);
    }

    public void Write(string value)
    {
        // Checked before anything is written, so a failure leaves the message as it was. 256
        // characters take at most 768 bytes, well within the two-byte prefix.
        if (value.Length > Limits.Text)
            throw new ArgumentException($"text of {value.Length} characters is too long to send");
        int bytes = Encoding.UTF8.GetByteCount(value);
        Write((ushort)bytes);
        Encoding.UTF8.GetBytes(value, Grow(bytes));
    }
}
