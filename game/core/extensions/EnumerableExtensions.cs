/*
 * Linear searches that take the key as an argument of its own, so the lambda needn't capture it.
 * Both return the first match in order, or default if there is none; for a value type that can
 * look like a found element.
 */
namespace Utils.Core;

public static class EnumerableExtensions
{
    /// <summary>Finds the first element that matches the key, without allocating a closure.</summary>
    public static T? FirstOrDefaultNonAloc<T, TKey>(
        this IEnumerable<T> sequence,
        TKey key,
        Func<T, TKey, bool> comparer
    )
    {
        // Indexing a list avoids the enumerator that a foreach over the interface would allocate.
        if (sequence is IList<T> list)
        {
            for (int i = 0; i < list.Count; i++)
                if (comparer(list[i], key))
                    return list[i];
            return default;
        }
        foreach (T element in sequence)
            if (comparer(element, key))
                return element;
        return default;
    }

    /// <summary>
    /// Matches by CompareTo giving 0, not by Equals.
    /// </summary>
    public static T? FirstOrDefaultNonAloc<T, TKey>(this List<T> list, TKey key, Func<T, TKey> selector)
        where TKey : IComparable<TKey>
    {
        foreach (T element in list)
            if (selector(element).CompareTo(key) == 0)
                return element;
        return default;
    }
}
