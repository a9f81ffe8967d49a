/*
 * Adds entries without the exception that Add throws for a duplicate key: AddIfNotContains keeps
 * the old value, AddOrReplace overwrites it.
 */
namespace Grimwall;

public static class DictionaryExtender
{
    public static void AddIfNotContains<TKey, TValue>(
        this IDictionary<TKey, TValue> dictionary,
        TKey key,
        TValue value
    ) => dictionary.TryAdd(key, value);

    public static void AddOrReplace<TKey, TValue>(this IDictionary<TKey, TValue> dictionary, TKey key, TValue value) =>
        dictionary[key] = value;
}
