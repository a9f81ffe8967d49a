/*
 * Turns arrays of values into an NRBF byte stream and back, with a RecordForm saying what each
 * member is. Write hands the graph to a Writer, which puts nested records in place but leaves only
 * a reference for an array and queues its contents until the root record is done. Object ids come
 * from one counter, so the order of writing decides them. Read lets NrbfDecoder parse the bytes
 * and then walks the result against the form, throwing InvalidDataException where names, members
 * or value types differ.
 */
using System.Formats.Nrbf;
using System.Reflection.Metadata;
using System.Text;

namespace Grimwall;

/// <summary>
/// Writes and reads object-graph streams of known layouts. Other types are refused, never created by name.
/// </summary>
public static class ObjectStream
{
    /// <summary>
    /// Checked in ReadValue before GetArray allocates the elements. An array of 1024 passes, one of
    /// 1025 is refused.
    /// </summary>
    private const int LONGEST_ARRAY = 1024;

    /// <summary>
    /// The numbers are fixed by the stream format and can't be reassigned.
    /// </summary>
    private enum Record : byte
    {
        Header = 0,
        ClassAgain = 1,
        SystemClass = 4,
        Class = 5,
        String = 6,
        Array = 7,
        PrimitiveTyped = 8,
        Reference = 9,
        Null = 10,
        End = 11,
        Library = 12,
        PrimitiveArray = 15,
    }

    /// <summary>
    /// Says in a class record what each member is, and so whether WriteDetail has to add more about
    /// it.
    /// </summary>
    private enum Kind : byte
    {
        Primitive = 0,
        String = 1,
        Object = 2,
        SystemClass = 3,
        Class = 4,
        PrimitiveArray = 7,
    }

    /// <summary>
    /// Also decides what counts as a primitive member: short is listed, short? is not, so KindOf
    /// files the latter under Object.
    /// </summary>
    private static readonly Dictionary<Type, byte> Primitives = new()
    {
        [typeof(bool)] = 1,
        [typeof(byte)] = 2,
        [typeof(double)] = 6,
        [typeof(short)] = 7,
        [typeof(int)] = 8,
        [typeof(long)] = 9,
        [typeof(float)] = 11,
    };

    // ---- writing

    /// <summary>Values stand in the order of the members; a nested record is an array of its own values.</summary>
    public static byte[] Write(RecordForm form, object?[] values)
    {
        using var stream = new MemoryStream();
        // The inner using ends before ToArray, so everything the BinaryWriter holds has been
        // flushed. It closes the stream too, but a closed MemoryStream still gives up its bytes.
        using (var to = new BinaryWriter(stream, Encoding.UTF8))
            new Writer(to).WriteAll(form, values);
        return stream.ToArray();
    }

    private sealed class Writer(BinaryWriter to)
    {
        /// <summary>
        /// Library ids start at 100,000 to keep clear of the object ids, which count up from 1.
        /// </summary>
        private readonly Dictionary<string, int> _libraries = [];
        /// <summary>
        /// The id of the first record written with each form, which later ones point to instead of
        /// repeating the layout. RecordForm compares its Members array by reference, so reuse one
        /// instance per layout.
        /// </summary>
        private readonly Dictionary<RecordForm, int> _forms = [];

        // follow after the record that refers to them
        private readonly Queue<(int Id, object Type, Array Items)> _arrays = [];
        /// <summary>
        /// Raised before use, so the root record gets 1, the root id that the header announces.
        /// </summary>
        private int _lastId;

        public void WriteAll(RecordForm form, object?[] values)
        {
            to.Write((byte)Record.Header);
            foreach (int part in new[] { 1, -1, 1, 0 })
                to.Write(part); // the root's id, no header, version 1.0
            WriteRecord(form, values);
            // Records inside a queued array can queue arrays of their own, so this runs until none
            // is left.
            while (_arrays.TryDequeue(out var array))
                WriteArray(array.Id, array.Type, array.Items);
            to.Write((byte)Record.End);
        }

        private void WriteRecord(RecordForm form, object?[] values)
        {
            int id = ++_lastId;
            if (_forms.TryGetValue(form, out int first))
            {
                to.Write((byte)Record.ClassAgain);
                to.Write(id);
                to.Write(first);
            }
            else
            {
                _forms[form] = id;
                NameLibrary(form);
                // WriteDetail looks up the libraries of member records, and a library record can't
                // stand in the middle of a class record, so they are named before it begins.
                // Arrays of records name theirs in WriteArray.
                foreach ((_, object type) in form.Members)
                    if (type is RecordForm inner)
                        NameLibrary(inner);
                to.Write((byte)(form.Library is null ? Record.SystemClass : Record.Class));
                to.Write(id);
                to.Write(form.Name);
                to.Write(form.Members.Length);
                foreach ((string name, _) in form.Members)
                    to.Write(name);
                // The format wants all the kinds first and then all the details, so the two loops
                // can't be merged.
                foreach ((_, object type) in form.Members)
                    to.Write((byte)KindOf(type));
                foreach ((_, object type) in form.Members)
                    WriteDetail(type);
                if (form.Library is not null)
                    to.Write(_libraries[form.Library]);
            }
            // Needs one value per member, in the order of the form, since the values carry no
            // names in the stream.
            for (int i = 0; i < values.Length; i++)
                WriteValue(form.Members[i].Type, values[i]);
        }

        private void NameLibrary(RecordForm form)
        {
            // The count is taken before the entry is added: the first library becomes 100,000 and
            // the second 100,001. A library that is already known is not written again.
            if (form.Library is null || !_libraries.TryAdd(form.Library, _libraries.Count + 100_000))
                return;
            to.Write((byte)Record.Library);
            to.Write(_libraries[form.Library]);
            to.Write(form.Library);
        }

        /// <summary>
        /// A nullable such as short? and an array of records both end as Object, since neither is
        /// in Primitives nor an array Type. The primitive test comes before the array test, but no
        /// listed type is an array.
        /// </summary>
        private static Kind KindOf(object type) =>
            type switch
            {
                RecordForm form => form.Library is null ? Kind.SystemClass : Kind.Class,
                Type t when t == typeof(string) => Kind.String,
                Type t when Primitives.ContainsKey(t) => Kind.Primitive,
                Type { IsArray: true } => Kind.PrimitiveArray,
                _ => Kind.Object,
            };

        private void WriteDetail(object type)
        {
            // String and Object members have no detail, so nothing is written for them.
            switch (KindOf(type))
            {
                case Kind.Primitive:
                    to.Write(Primitives[(Type)type]);
                    break;
                case Kind.PrimitiveArray:
                    to.Write(Primitives[((Type)type).GetElementType()!]);
                    break;
                case Kind.SystemClass:
                    to.Write(((RecordForm)type).Name);
                    break;
                case Kind.Class:
                    to.Write(((RecordForm)type).Name);
                    to.Write(_libraries[((RecordForm)type).Library!]);
                    break;
            }
        }

        private void WriteValue(object type, object? value)
        {
            switch (value)
            {
                case null:
                    to.Write((byte)Record.Null);
                    break;
                case string text:
                    to.Write((byte)Record.String);
                    to.Write(++_lastId);
                    to.Write(text);
                    break;
                // Must come before the Array case, which an object?[] would match as well. For a
                // member that is an array of records, type is a RecordForm[], so the guard fails
                // and the value is queued as an array.
                case object?[] inner when type is RecordForm form:
                    WriteRecord(form, inner);
                    break;
                // The id is given out here and WriteArray uses it later, which is how the
                // reference finds its array.
                case Array items:
                    to.Write((byte)Record.Reference);
                    to.Write(++_lastId);
                    _arrays.Enqueue((_lastId, type, items));
                    break;
                default:
                    // A short member is just its two bytes, as the class record has named its
                    // type. A short? member is declared as Object, so the value 5 is written as
                    // PrimitiveTyped, type code 7, then the two bytes.
                    if (KindOf(type) != Kind.Primitive)
                    {
                        to.Write((byte)Record.PrimitiveTyped);
                        to.Write(Primitives[value.GetType()]);
                    }
                    WritePrimitive(value);
                    break;
            }
        }

        private void WriteArray(int id, object type, Array items)
        {
            if (type is RecordForm[] forms)
            {
                // Has to precede the array record, whose detail refers to the library by id.
                NameLibrary(forms[0]);
                to.Write((byte)Record.Array);
                to.Write(id);
                to.Write((byte)0); // of one dimension
                to.Write(1);
                to.Write(items.Length);
                to.Write((byte)KindOf(forms[0]));
                WriteDetail(forms[0]);
                // The records stand inline after the array's head; a null item becomes a Null
                // record.
                foreach (object? item in items)
                    WriteValue(forms[0], item);
                return;
            }
            to.Write((byte)Record.PrimitiveArray);
            to.Write(id);
            to.Write(items.Length);
            // The element type is taken from the array itself, not from the declared member type.
            to.Write(Primitives[items.GetType().GetElementType()!]);
            foreach (object item in items)
                WritePrimitive(item);
        }

        private void WritePrimitive(object value)
        {
            // Each case unboxes the value so that the BinaryWriter overload of the right width is
            // chosen. The cases cover the same types as Primitives.
            switch (value)
            {
                case bool flag:
                    to.Write(flag);
                    break;
                case byte number:
                    to.Write(number);
                    break;
                case short number:
                    to.Write(number);
                    break;
                case int number:
                    to.Write(number);
                    break;
                case long number:
                    to.Write(number);
                    break;
                case float number:
                    to.Write(number);
                    break;
                case double number:
                    to.Write(number);
                    break;
            }
        }
    }

    // ---- reading

    public static object?[] Read(RecordForm form, byte[] bytes)
    {
        using var stream = new MemoryStream(bytes);
        // The decoder yields records that describe the data and doesn't instantiate the types they
        // name. ReadRecord then checks the root against the form.
        return ReadRecord(form, NrbfDecoder.Decode(stream));
    }

    private static bool HasForm(ClassRecord record, RecordForm form)
    {
        if (record.TypeName.FullName != form.Name)
            return false;
        // Without a library only the type name is compared. Otherwise both assembly names are
        // compared in parsed form, so differences in spacing don't matter.
        if (form.Library is null)
            return true;
        return record.TypeName.AssemblyName?.FullName == AssemblyNameInfo.Parse(form.Library).FullName;
    }

    private static object?[] ReadRecord(RecordForm form, SerializationRecord record)
    {
        if (record is not ClassRecord found || !HasForm(found, form))
            throw new InvalidDataException($"{record.TypeName.FullName} instead of {form.Name}");
        // Order counts as well as names: the same members in another order are refused.
        if (!found.MemberNames.SequenceEqual(form.Members.Select(member => member.Name)))
            throw new InvalidDataException($"{form.Name} with other members");
        var values = new object?[form.Members.Length];
        for (int i = 0; i < values.Length; i++)
            values[i] = ReadValue(form.Members[i].Type, found.GetRawValue(form.Members[i].Name), form.Members[i].Name);
        return values;
    }

    /// <summary>
    /// The first matching case wins. Null passes for a record, a string, an array or a short?, but
    /// not for a plain short, which is in Primitives. A short? is unwrapped to short before
    /// comparing, so a boxed short fits and an int throws. Arrays that are too long match no case
    /// and throw as well.
    /// </summary>
    private static object? ReadValue(object type, object? value, string name) =>
        (type, value) switch
        {
            (RecordForm form, SerializationRecord record) => ReadRecord(form, record),
            (RecordForm[] forms, SZArrayRecord<SerializationRecord> { Length: <= LONGEST_ARRAY } array) => array
                .GetArray()
                .Select(item => item is null ? null : ReadRecord(forms[0], item))
                .ToArray<object?>(),
            (Type { IsArray: true } t, SZArrayRecord<short> { Length: <= LONGEST_ARRAY } array)
                when t == typeof(short[]) => array.GetArray(),
            (Type t, null) when !Primitives.ContainsKey(t) => null,
            (not Type, null) => null,
            (Type t, not null) when (Nullable.GetUnderlyingType(t) ?? t) == value.GetType() => value,
            _ => throw new InvalidDataException($"{name} is of another type"),
        };
}
