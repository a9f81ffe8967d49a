/*
 * Holds the values in a dictionary that is read from a JSON file on first use and written back as
 * a whole. Getters and setters work on memory under _lock, and setters only mark a change, which
 * SaveBehind later writes in the background and Save writes at once. Long texts go straight to
 * files of their own, and the dictionary keeps a marked reference to them. With hidden set, the
 * contents of these files are sealed with AES-GCM under a key kept twice in the same folder.
 */
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;

namespace Engine;

/// <summary>A saved key-value store of texts, numbers and flags. Thread-safe.</summary>
public sealed class PreferenceStore(string name, bool hidden)
{
    /// <summary>Longer texts have a file of their own, so that a small change stays a small write.</summary>
    private const int LongText = 4096;
    /// <summary>
    /// Marks a stored text as the name of a long text's file. Set also gives a file to any short
    /// text that begins with the mark, so that it can't be mistaken for a reference.
    /// </summary>
    private const string FileMark = "\u0001file:";
    private const int KeyLength = 32;

    /// <summary>
    /// Guards the values and the fields that go with them. It can be entered again by the same
    /// thread, which Set needs when it calls GetText.
    /// </summary>
    private readonly Lock _lock = new();
    /// <summary>
    /// Keeps calls of Save apart, so that an older snapshot can't land on top of a newer one. Save
    /// takes it before _lock.
    /// </summary>
    private readonly Lock _writing = new();

    /// <summary>Texts, integers, floats and flags.</summary>
    private Dictionary<string, object>? _values;
    /// <summary>
    /// The folder to which the loaded values and all paths belong; Values compares it with
    /// App.DataFolder to notice a change.
    /// </summary>
    private string _folder = "";
    /// <summary>
    /// Names of long texts' files that the values no longer mention, but the store on disk may.
    /// Write deletes them.
    /// </summary>
    private readonly List<string> _unused = [];
    private bool _changed;
    private bool _planned;
    private bool _failed;

    private string PathOf(string file) => Path.Combine(_folder, file);

    /// <summary>
    /// Must be read with _lock held, since it may load or replace the dictionary.
    /// </summary>
    private Dictionary<string, object> Values
    {
        get
        {
            if (_values is not null && _folder == App.DataFolder)
                return _values;
            // Pending changes belong to the old folder, so they are written before _folder moves
            // on.
            if (_changed)
                Write();
            // Set before reading, because both PathOf and the key used by Open depend on it.
            _folder = App.DataFolder;
            return _values =
                SafeFile.Read(
                    PathOf(name),
                    bytes =>
                        JsonSerializer
                            .Deserialize<Dictionary<string, JsonElement>>(Open(bytes))!
                            .ToDictionary(e => e.Key, e => Value(e.Value))
                ) ?? [];
        }
    }

    /// <summary>
    /// JSON doesn't tell integers from floats: 3 becomes an int, while 2.5 and 3000000000, too
    /// large for an int, become floats.
    /// </summary>
    private static object Value(JsonElement value) =>
        value.ValueKind switch
        {
            JsonValueKind.String => value.GetString()!,
            JsonValueKind.Number => value.TryGetInt32(out int number) ? (object)number : value.GetSingle(),
            JsonValueKind.True or JsonValueKind.False => value.GetBoolean(),
            _ => throw new InvalidDataException($"{value.ValueKind} is no value"),
        };

    public bool Has(string key)
    {
        lock (_lock)
            return Values.ContainsKey(key);
    }

    public string GetText(string key, string otherwise = "")
    {
        lock (_lock)
        {
            if (Get<string>(key) is not { } text)
                return otherwise;
            if (!text.StartsWith(FileMark))
                return text;
            return SafeFile.Read(PathOf(text[FileMark.Length..]), bytes => Encoding.UTF8.GetString(Open(bytes)))
                ?? otherwise;
        }
    }

    public int GetInt(string key, int otherwise = 0)
    {
        lock (_lock)
            return Get<int?>(key) ?? otherwise;
    }

    public float GetFloat(string key, float otherwise = 0)
    {
        // A float such as 2 is written as "2" and comes back as an int, hence the second attempt.
        lock (_lock)
            return Get<float?>(key) ?? Get<int?>(key) ?? otherwise;
    }

    public bool GetBool(string key, bool otherwise = false)
    {
        lock (_lock)
            return Get<bool?>(key) ?? otherwise;
    }

    /// <summary>A value of another type counts as missing.</summary>
    private T? Get<T>(string key) => Values.GetValueOrDefault(key) is T found ? found : default;

    /// <summary>Returns false, and keeps the old value, when a long text's own file can't be written.</summary>
    public bool Set(string key, string text)
    {
        lock (_lock)
        {
            if (text.Length <= LongText && !text.StartsWith(FileMark))
            {
                StoreValue(key, text);
                return true;
            }
            // The same long text again costs a read but no new file.
            if (GetText(key) == text)
                return true;
            // A new name each time leaves the old file intact for the store on disk, which refers
            // to it until the next write.
            string file = $"{name}-{Guid.NewGuid():N}";
            try
            {
                // Written before the reference is stored, so a failure leaves the old entry
                // untouched.
                SafeFile.Write(PathOf(file), Close(Encoding.UTF8.GetBytes(text)));
            }
            catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
            {
                Log.Error($"\"{key}\" can't be saved: {failure.Message}");
                return false;
            }
            StoreValue(key, FileMark + file);
            return true;
        }
    }

    public void Set(string key, int number)
    {
        lock (_lock)
            StoreValue(key, number);
    }

    public void Set(string key, float number)
    {
        lock (_lock)
            StoreValue(key, number);
    }

    public void Set(string key, bool flag)
    {
        lock (_lock)
            StoreValue(key, flag);
    }

    public void Delete(string key)
    {
        lock (_lock)
            StoreValue(key, null);
    }

    public void DeleteAll()
    {
        lock (_lock)
            foreach (string key in Values.Keys.ToArray())
                StoreValue(key, null);
    }

    /// <summary>
    /// Every change of a value comes through here, with _lock held; null means removal. An equal
    /// value returns early and so causes no write.
    /// </summary>
    private void StoreValue(string key, object? value)
    {
        if (Values.TryGetValue(key, out object? before))
        {
            if (before.Equals(value))
                return;
            // The replaced text's file is only queued, as the saved store still points to it.
            if (before is string text && text.StartsWith(FileMark))
                _unused.Add(text[FileMark.Length..]);
        }
        else if (value is null)
            return;
        if (value is null)
            Values.Remove(key);
        else
            Values[key] = value;
        _changed = true;
    }

    internal void SaveBehind()
    {
        // Cheap enough to call each frame: while a save is planned, further changes simply join it
        // or wait for the next call.
        if (_changed && !_planned)
            SaveSoon();
    }

    private async void SaveSoon()
    {
        _planned = true;
        // What follows runs on a pool thread, so the caller doesn't wait for the disk.
        await Task.Delay(100).ConfigureAwait(false); // what changes together is written together
        Save();
        // _planned stays set during this pause, which keeps SaveBehind from trying a full disk
        // again every 100 milliseconds.
        if (_changed && _failed)
            await Task.Delay(5000).ConfigureAwait(false); // perhaps there is room by then
        _planned = false;
    }

    internal void Save()
    {
        lock (_writing)
            Write();
    }

    private void Write()
    {
        string[] unused = [];
        string path = "";
        try
        {
            byte[] bytes;
            lock (_lock)
            {
                if (!_changed)
                    return;
                path = PathOf(name);
                // Cleared along with taking the snapshot, not after the write, so that a change
                // made during the write sets it again and is saved next time.
                _changed = false;
                // Full paths are fixed here, since _folder may change once the lock is released.
                unused = [.. _unused.Select(PathOf)];
                _unused.Clear();
                bytes = Close(JsonSerializer.SerializeToUtf8Bytes(_values, Readable));
            }
            SafeFile.Write(path, bytes);
            _failed = false;
            // only now does nothing refer to them
            foreach (string file in unused)
                File.Delete(file);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            // Only the first of several failures in a row is logged.
            if (!_failed)
                Log.Error($"{path} can't be saved: {failure.Message}");
            _failed = true;
            lock (_lock)
            {
                // Puts back what the snapshot took, so the next write tries again. Files already
                // deleted do no harm, as File.Delete ignores missing ones.
                _changed = true;
                _unused.AddRange(unused.Select(file => Path.GetFileName(file)));
            }
        }
    }

    private static readonly JsonSerializerOptions Readable = new()
    {
        WriteIndented = true,
        Encoder = System.Text.Encodings.Web.JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
    };

    // ---- protection: sealed with a key that only this user's account can read

    private byte[] Close(byte[] plain)
    {
        if (!hidden)
            return plain;
        // Layout: 12 bytes of nonce, 16 of tag, then the encrypted text, so 100 bytes become 128.
        // The nonce is random for each call because AES-GCM must not use one twice with the same
        // key.
        byte[] closed = new byte[12 + 16 + plain.Length];
        RandomNumberGenerator.Fill(closed.AsSpan(0, 12));
        using var cipher = new AesGcm(Key, 16);
        cipher.Encrypt(closed.AsSpan(0, 12), plain, closed.AsSpan(28), closed.AsSpan(12, 16));
        return closed;
    }

    private byte[] Open(byte[] closed) => hidden ? Open(closed, Key) : closed;

    /// <summary>
    /// Takes the key as a parameter so that Opens can test candidates while Key is still being
    /// found.
    /// </summary>
    private static byte[] Open(byte[] closed, byte[] key)
    {
        if (closed.Length < 28)
            throw new InvalidDataException("too short");
        byte[] plain = new byte[closed.Length - 28];
        using var cipher = new AesGcm(key, 16);
        // Throws if the tag doesn't match, through damage or a wrong key; Opens relies on this.
        cipher.Decrypt(closed.AsSpan(0, 12), closed.AsSpan(28), closed.AsSpan(12, 16), plain);
        return plain;
    }

    private (string Folder, byte[] Bytes)? _key;
    private byte[] Key
    {
        get
        {
            // Also true before the first use, when _key is null.
            if (_key?.Folder != _folder)
                _key = (_folder, FindOrMakeKey());
            return _key.Value.Bytes;
        }
    }

    /// <summary>
    /// The key lies in two files, and each mends the other. When they differ, the one that opens the store is right, or
    /// its last good state.
    /// </summary>
    private byte[] FindOrMakeKey()
    {
        string[] files = [PathOf("key"), PathOf("key.copy")];
        byte[]?[] found = Array.ConvertAll(files, file => SafeFile.Read(file, ReadKey));
        // Without any usable file, as on a first run, this ends with a new random key. A key that
        // opens nothing is still preferred to a new one.
        byte[] key =
            Array.Find(found, one => Opens(name, one))
            ?? Array.Find(found, one => Opens(name + ".old", one))
            ?? found[0]
            ?? found[1]
            ?? RandomNumberGenerator.GetBytes(KeyLength);
        bool isKept = false;
        // Visits both files and rewrites only one that is missing or differs: if only the copy
        // holds the right key, the first file is restored from it.
        for (int i = 0; i < files.Length; i++)
            isKept |= key.AsSpan().SequenceEqual(found[i]) || TrySaveKey(files[i], key);
        // One saved file is enough. With none, sealing would make data that can't be opened later,
        // so the exception makes Set and Write treat it as a failed save.
        return isKept ? key : throw new IOException("the key can't be saved");
    }

    private static byte[] ReadKey(byte[] bytes) =>
        bytes.Length == KeyLength ? bytes : throw new InvalidDataException("not a key");

    private bool Opens(string file, byte[]? key)
    {
        if (key is null)
            return false;
        try
        {
            Open(File.ReadAllBytes(PathOf(file)), key);
            return true;
        }
        catch (Exception failure) when (failure is not OutOfMemoryException)
        {
            return false;
        }
    }

    private static bool TrySaveKey(string file, byte[] key)
    {
        try
        {
            SafeFile.Write(file, key);
            return true;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Error($"{file} can't be saved: {failure.Message}");
            return false;
        }
    }
}
