namespace Rooms;

/// <summary>
/// Properties that any client writes and the server puts in order. A local write shows at once
/// and overrides the server's value until the server confirms or refuses it.
/// </summary>
sealed class SharedTable
{
    private readonly Dictionary<string, object> _confirmed = [];
    private readonly Queue<(Dictionary<string, object> Changes, bool Adds)> _pending = [];

    public Dictionary<string, object> Values { get; } = [];

    public void Reset(Dictionary<string, object> values)
    {
        _pending.Clear();
        _confirmed.Clear();
        Values.Clear();
        foreach ((string key, object value) in values)
            _confirmed[key] = Values[key] = value;
    }

    public void Write(Dictionary<string, object> changes, bool adds = false)
    {
        _pending.Enqueue((changes, adds));
        foreach (string key in changes.Keys)
            Show(key);
    }

    /// <summary>
    /// What the server says. Its answer to an own write that it refuses is empty, and the write is undone.
    /// </summary>
    public void Confirm(Dictionary<string, object> changes, bool own)
    {
        IEnumerable<string> touched = changes.Keys;
        if (own && _pending.TryDequeue(out var write))
            touched = touched.Union(write.Changes.Keys);
        foreach ((string key, object value) in changes)
            _confirmed[key] = value;
        foreach (string key in touched)
            Show(key);
    }

    private void Show(string key)
    {
        _confirmed.TryGetValue(key, out object? value);
        foreach (var (changes, adds) in _pending)
        {
            if (changes.TryGetValue(key, out object? change))
                value = adds ? (value as int? ?? 0) + (int)change : change;
        }
        if (value == null)
            Values.Remove(key);
        else
            Values[key] = value;
    }
}
