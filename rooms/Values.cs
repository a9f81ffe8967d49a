/*
 * Turns values into bytes and back; each starts with a one-byte Tag that says what follows. Write
 * and Read handle whole values, arrays by recursion, while Skip takes the same path as Read
 * without needing any registration. WriteTable and ReadTable carry property tables, which hold
 * only the simple values that WriteSimple and ReadSimple know. A custom type must be registered
 * under the same code at both ends before its values travel. A value that can't be sent throws
 * ArgumentException, and input that fails the checks here throws BadMessageException.
 */
using System.Numerics;

namespace Rooms;

/// <summary>
/// Serialises values with a type tag: properties, arguments of remote calls and data of objects.
/// The game registers its own records under a one-byte code; the server passes those on unread.
/// </summary>
public sealed class Values
{
    /// <summary>
    /// The position in this list is the byte on the wire, from Null as 0 to Custom as 15. A tag put
    /// in between would shift those after it, and builds with the old order would misread them.
    /// </summary>
    private enum Tag : byte
    {
        Null,
        False,
        True,
        Byte,
        Int16,
        Int32,
        Int64,
        Single,
        Double,
        String,
        Vector,
        Rotation,
        Ints,
        Objects,
        Player,
        Custom,
    }

    private sealed record CustomType(byte Code, Func<object, byte[]> Write, Func<byte[], object> Read);

    /// <summary>
    /// The same registrations by type for Write and by code for Read, so Register fills both
    /// together.
    /// </summary>
    private readonly Dictionary<Type, CustomType> _byType = [];
    private readonly Dictionary<byte, CustomType> _byCode = [];
    private readonly Func<int, RoomPlayer?> _findPlayer;

    internal Values(Func<int, RoomPlayer?> findPlayer) => _findPlayer = findPlayer;

    /// <summary>
    /// Returns false and changes nothing if the type or the code is taken: a second registration
    /// never replaces the first.
    /// </summary>
    internal bool Register(Type type, byte code, Func<object, byte[]> write, Func<byte[], object> read)
    {
        if (_byType.ContainsKey(type) || _byCode.ContainsKey(code))
            return false;
        _byType[type] = _byCode[code] = new CustomType(code, write, read);
        return true;
    }

    /// <summary>
    /// The simple kinds come first and include null, so value isn't null in the switch. When a
    /// value can't be sent, what was written before it stays in the writer: an array with an
    /// unregistered item has already left its tag, its count and the items before that one.
    /// </summary>
    internal void Write(MessageWriter to, object? value)
    {
        if (WriteSimple(to, value))
            return;
        switch (value)
        {
            case Vector3 vector:
                to.Write((byte)Tag.Vector);
                to.Write(vector);
                break;
            case Quaternion rotation:
                to.Write((byte)Tag.Rotation);
                to.Write(rotation);
                break;
            case RoomPlayer player:
                to.Write((byte)Tag.Player);
                to.Write((ushort)player.ActorNumber);
                break;
            case int[] numbers:
                to.Write((byte)Tag.Ints);
                to.Write((ushort)Fitting(numbers.Length));
                foreach (int number in numbers)
                    to.Write(number);
                break;
            // Array covariance lets a string[] match here too; Read gives it back as an object[].
            case object?[] items:
                to.Write((byte)Tag.Objects);
                to.Write((ushort)Fitting(items.Length));
                foreach (object? item in items)
                    Write(to, item);
                break;
            default:
                if (!_byType.TryGetValue(value!.GetType(), out CustomType? custom))
                    throw new ArgumentException($"{value.GetType()} can't travel: it isn't registered");
                byte[] bytes = custom.Write(value);
                to.Write((byte)Tag.Custom);
                to.Write(custom.Code);
                to.Write((ushort)bytes.Length);
                to.Write(bytes);
                break;
        }
    }

    internal object? Read(MessageReader from, int depth = 0)
    {
        var tag = (Tag)from.ReadByte();
        switch (tag)
        {
            case Tag.Vector:
                return from.ReadVector3();
            case Tag.Rotation:
                return from.ReadQuaternion();
            case Tag.Player:
                // Only the actor number travels, so this is null where _findPlayer knows nobody by
                // it.
                return _findPlayer(from.ReadUInt16());
            case Tag.Ints:
                var numbers = new int[Fits(from, 4)];
                for (int i = 0; i < numbers.Length; i++)
                    numbers[i] = from.ReadInt32();
                return numbers;
            case Tag.Objects:
                // With a limit of 2, say, arrays at depths 0 and 1 are read and one at depth 2
                // throws. This bounds the recursion, as each further level takes only 3 bytes: a
                // tag and a two-byte count.
                if (depth == Limits.Nesting)
                    throw new BadMessageException("values nested too deeply");
                var items = new object?[Fits(from, 1)];
                for (int i = 0; i < items.Length; i++)
                    items[i] = Read(from, depth + 1);
                return items;
            case Tag.Custom:
                byte code = from.ReadByte();
                // The bytes are taken whole before the code is looked up, and ToArray gives
                // custom.Read an array of its own.
                byte[] bytes = from.ReadBytes(from.ReadUInt16()).ToArray();
                return _byCode.TryGetValue(code, out CustomType? custom)
                    ? custom.Read(bytes)
                    : throw new BadMessageException($"unknown type {code}");
            default:
                return ReadSimple(from, tag);
        }
    }

    /// <summary>Walks over a value and throws if it is none: what the server does before it passes one on.</summary>
    internal static void Skip(MessageReader from, int depth = 0)
    {
        // Each tag must consume exactly as many bytes here as in Read, or whatever follows the
        // value is misread.
        var tag = (Tag)from.ReadByte();
        switch (tag)
        {
            case Tag.Vector:
                from.ReadVector3();
                break;
            case Tag.Rotation:
                from.ReadQuaternion();
                break;
            case Tag.Player:
                from.ReadUInt16();
                break;
            case Tag.Ints:
                from.ReadBytes(4 * Fits(from, 4));
                break;
            case Tag.Objects:
                if (depth == Limits.Nesting)
                    throw new BadMessageException("values nested too deeply");
                for (int count = Fits(from, 1); count > 0; count--)
                    Skip(from, depth + 1);
                break;
            case Tag.Custom:
                // The code isn't looked up, as a type unknown here may be known to the clients.
                from.ReadByte();
                from.ReadBytes(from.ReadUInt16());
                break;
            default:
                ReadSimple(from, tag);
                break;
        }
    }

    /// <summary>A value as the type it is wanted in: numbers become their enum again, nothing else changes.</summary>
    public static bool TryConvert(object? value, Type wanted, out object? converted)
    {
        // Set before the checks, so converted holds the untouched value even when the result is
        // false.
        converted = value;
        Type type = Nullable.GetUnderlyingType(wanted) ?? wanted;
        // Null fits a reference type or a Nullable, for which type differs from wanted; a plain
        // int refuses it.
        if (value == null)
            return !wanted.IsValueType || type != wanted;
        if (type.IsInstanceOfType(value))
            return true;
        // The underlying type must match exactly: a byte can become a To, whose base is byte, but
        // an int can't.
        if (!type.IsEnum || Enum.GetUnderlyingType(type) != value.GetType())
            return false;
        converted = Enum.ToObject(type, value);
        return true;
    }

    /// <summary>
    /// Refuses before sending what Fits would refuse on arrival.
    /// </summary>
    private static int Fitting(int count) =>
        count <= Limits.Elements ? count : throw new ArgumentException($"{count} elements are too many to send");

    /// <summary>
    /// The size is the least that one element takes: 4 bytes for an int, 1 for a value, which has
    /// at least its tag. A count of 100 ints with 200 bytes left throws here, before the caller
    /// allocates the array.
    /// </summary>
    private static int Fits(MessageReader from, int size)
    {
        int count = from.ReadUInt16();
        return count <= Limits.Elements && count * size <= from.Left
            ? count
            : throw new BadMessageException("array too long");
    }

    /// <summary>
    /// To.Owner, for one, becomes the byte 2. The enum's type is lost on the way, and TryConvert
    /// restores it where the wanted type is known.
    /// </summary>
    internal static object? Plain(object? value) =>
        value is Enum ? Convert.ChangeType(value, Enum.GetUnderlyingType(value.GetType())) : value;

    /// <summary>
    /// When it returns false it has written nothing, so Write can go on to the other kinds.
    /// </summary>
    private static bool WriteSimple(MessageWriter to, object? value)
    {
        switch (Plain(value))
        {
            case null:
                to.Write((byte)Tag.Null);
                break;
            case bool flag:
                to.Write((byte)(flag ? Tag.True : Tag.False));
                break;
            case byte number:
                to.Write((byte)Tag.Byte);
                to.Write(number);
                break;
            case short number:
                to.Write((byte)Tag.Int16);
                to.Write(number);
                break;
            case int number:
                to.Write((byte)Tag.Int32);
                to.Write(number);
                break;
            case long number:
                to.Write((byte)Tag.Int64);
                to.Write(number);
                break;
            case float number:
                to.Write((byte)Tag.Single);
                to.Write(number);
                break;
            case double number:
                to.Write((byte)Tag.Double);
                to.Write(number);
                break;
            case string text:
                to.Write((byte)Tag.String);
                to.Write(text);
                break;
            default:
                return false;
        }
        return true;
    }

    /// <summary>
    /// Tags of vectors, players, arrays and custom values end in the throw as well, which keeps
    /// them out of property tables.
    /// </summary>
    private static object? ReadSimple(MessageReader from, Tag tag) =>
        tag switch
        {
            Tag.Null => null,
            Tag.False => false,
            Tag.True => true,
            Tag.Byte => from.ReadByte(),
            Tag.Int16 => from.ReadInt16(),
            Tag.Int32 => from.ReadInt32(),
            Tag.Int64 => from.ReadInt64(),
            Tag.Single => from.ReadSingle(),
            Tag.Double => from.ReadDouble(),
            Tag.String => from.ReadString(),
            _ => throw new BadMessageException($"unknown value {(byte)tag}"),
        };

    internal static void WriteTable(MessageWriter to, IReadOnlyDictionary<string, object> table)
    {
        if (table.Count > Limits.Properties)
            throw new ArgumentException($"{table.Count} properties are too many to send");
        to.Write((byte)table.Count);
        foreach ((string key, object value) in table)
        {
            to.Write(key);
            // The key is already written when this throws, so the writer then holds part of a
            // table. Null is refused because ReadTable doesn't accept it either.
            if (value == null || !WriteSimple(to, value))
                throw new ArgumentException($"property \"{key}\" can't be {value?.GetType().ToString() ?? "empty"}");
        }
    }

    internal static Dictionary<string, object> ReadTable(MessageReader from)
    {
        int count = from.ReadByte();
        if (count > Limits.Properties)
            throw new BadMessageException("too many properties");
        var table = new Dictionary<string, object>(count);
        // C# evaluates the key in the brackets before the right-hand side, which matches the order
        // in WriteTable. A key that comes twice keeps its last value, so the table can end up
        // smaller than the count.
        for (; count > 0; count--)
            table[from.ReadString()] =
                ReadSimple(from, (Tag)from.ReadByte()) ?? throw new BadMessageException("empty property");
        return table;
    }
}
