using System.Buffers.Binary;
using System.Numerics;
using System.Text;

namespace Rooms;

/// <summary>A message's type, its first byte. The next two bytes are the sender's number, set by the server.</summary>
enum Message : byte
{
    Time, Create, Join, Leave, RoomList, Joined, CreateFailed, JoinFailed, PlayerJoined, PlayerLeft,
    Properties, Add, Flags, Name, Master, Instantiate, Refused, Destroy, Call, Event, State,
}

public static class Limits
{
    public const int MessageBytes = 64 * 1024;
    public const int Datagram = 1000;            // arrives in one piece, whatever the way
    public const int StateBytes = Datagram - 50;
    public const int Text = 256;
    public const int Properties = 64;
    public const int Elements = 16 * 1024;
    public const int Nesting = 4;
    public const int SilenceMilliseconds = 10_000;
    public const int RoomViews = 999;            // ids of the room's objects; a player's follow from actor x 1000
}

public sealed class BadMessageException(string what) : Exception(what);

public sealed class MessageWriter
{
    private byte[] _buffer = new byte[512];

    public int Length { get; private set; }
    public ReadOnlySpan<byte> Written => _buffer.AsSpan(0, Length);

    internal MessageWriter Start(Message kind)
    {
        Length = 0;
        Write((byte)kind);
        Write((ushort)0);
        return this;
    }

    internal void Truncate(int length) => Length = length;
    internal void Patch(int position, ushort value) => BinaryPrimitives.WriteUInt16LittleEndian(_buffer.AsSpan(position), value);

    private Span<byte> Grow(int count)
    {
        if (Length + count > _buffer.Length) Array.Resize(ref _buffer, Math.Max(_buffer.Length * 2, Length + count));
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
        if (value.Length > Limits.Text) throw new ArgumentException($"text of {value.Length} characters is too long to send");
        int bytes = Encoding.UTF8.GetByteCount(value);
        Write((ushort)bytes);
        Encoding.UTF8.GetBytes(value, Grow(bytes));
    }
}

/// <summary>Reads an untrusted message. Throws on reading past its end, and on NaN or infinity.</summary>
public sealed class MessageReader
{
    private byte[] _bytes = [];
    private int _end;

    public int Position { get; internal set; }
    public int Left => _end - Position;

    internal MessageReader Open(byte[] bytes, int start, int length)
    {
        _bytes = bytes;
        Position = start;
        _end = start + length;
        return this;
    }

    public ReadOnlySpan<byte> ReadBytes(int count)
    {
        if (count < 0 || count > Left) throw new BadMessageException("message ends too early");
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

    public Vector3 ReadVector3() => new(ReadSingle(), ReadSingle(), ReadSingle());
    public Quaternion ReadQuaternion() => new(ReadSingle(), ReadSingle(), ReadSingle(), ReadSingle());

    public string ReadString()
    {
        string text = Encoding.UTF8.GetString(ReadBytes(ReadUInt16()));
        return text.Length <= Limits.Text ? text : throw new BadMessageException("text too long");
    }
}
