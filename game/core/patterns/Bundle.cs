/*
 * Wraps a string-keyed dictionary and passes each dictionary call on to it, adding a typed read
 * that falls back to a default. The forwarding members are virtual, so a subclass can change how
 * entries are read or written; the typed read goes straight to the wrapped dictionary and does not
 * pass through such overrides.
 */
using System.Diagnostics.CodeAnalysis;

namespace Utils.Core;

/// <summary>A dictionary of values of any type, by name.</summary>
public class Bundle(IDictionary<string, object?> dictionary) : IDictionary<string, object?>
{
    /// <summary>
    /// The caller's dictionary itself, not a copy, so changes made on either side show on both.
    /// </summary>
    private readonly IDictionary<string, object?> _dictionary = dictionary;

    public Bundle()
        : this(new Dictionary<string, object?>()) { }

    /// <summary>Returns the default when the key is missing or its value has another type.</summary>
    public T GetValueOrDefault<T>(string key, T defaultValue) =>
        _dictionary.TryGetValue(key, out object? value) && value is T found ? found : defaultValue;

    public virtual object? this[string key]
    {
        get => _dictionary[key];
        // Adds the key or replaces its value, whereas Add is for keys not yet present.
        set => _dictionary[key] = value;
    }
    public virtual ICollection<string> Keys => _dictionary.Keys;
    public virtual ICollection<object?> Values => _dictionary.Values;

    public virtual bool ContainsKey(string key) => _dictionary.ContainsKey(key);

    public virtual void Add(string key, object? value) => _dictionary.Add(key, value);

    public virtual bool Remove(string key) => _dictionary.Remove(key);

    /// <summary>
    /// Also true for a key stored with null, so a null value alone doesn't mean that the key is
    /// missing.
    /// </summary>
    public virtual bool TryGetValue(string key, [MaybeNullWhen(false)] out object? value) =>
        _dictionary.TryGetValue(key, out value);

    public virtual int Count => _dictionary.Count;
    public virtual bool IsReadOnly => _dictionary.IsReadOnly;

    public virtual void Add(KeyValuePair<string, object?> item) => _dictionary.Add(item);

    public virtual void Clear() => _dictionary.Clear();

    public virtual bool Contains(KeyValuePair<string, object?> item) => _dictionary.Contains(item);

    public virtual void CopyTo(KeyValuePair<string, object?>[] array, int arrayIndex) =>
        _dictionary.CopyTo(array, arrayIndex);

    public virtual bool Remove(KeyValuePair<string, object?> item) => _dictionary.Remove(item);

    public virtual IEnumerator<KeyValuePair<string, object?>> GetEnumerator() => _dictionary.GetEnumerator();

    /// <summary>
    /// Goes through the virtual method, so an override serves both kinds of enumeration.
    /// </summary>
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
