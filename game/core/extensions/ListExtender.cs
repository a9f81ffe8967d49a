/*
 * Helpers for lists and other collections: guarded adding, random choice, shuffling, emptiness
 * tests and switching components. The random ones draw from the shared Dice.Shared generator.
 */
using System.Diagnostics.CodeAnalysis;

namespace Grimwall;

public static class ListExtender
{
    private static Random rng => Dice.Shared;

    public static void AddIfNotContains<T>(this IList<T> list, T element)
    {
        if (!list.Contains(element))
            list.Add(element);
    }

    /// <summary>
    /// The list must not be empty: Next(0) gives 0, and reading index 0 then throws. The array
    /// overload logs an error and returns default instead.
    /// </summary>
    public static T GetRandomElement<T>(this IList<T> list) => list[Dice.Shared.Next(list.Count)];

    public static T? GetRandomElement<T>(this T[] array)
    {
        if (array.Length > 0)
            return array[Dice.Shared.Next(array.Length)];
        Log.Error($"GetRandomElement Error: list of {typeof(T).Name} is Empty");
        return default;
    }

    /// <summary>
    /// Null counts as empty, and the attribute lets the compiler treat the collection as non-null
    /// after a true result.
    /// </summary>
    public static bool IsExistAny<T>([NotNullWhen(true)] this ICollection<T>? collection) =>
        collection is { Count: > 0 };

    public static bool IsEmpty<T>([NotNullWhen(false)] this ICollection<T>? collection) => !collection.IsExistAny();

    /// <summary>
    /// Fixes one place per step from the end: with three elements, index 2 gets a random one of 0
    /// to 2, then index 1 one of 0 to 1. An element may be swapped with itself.
    /// </summary>
    public static void Shuffle<T>(this IList<T> list)
    {
        for (int left = list.Count; left > 1; left--)
            list.Swap(rng.Next(left), left - 1);
    }

    public static void Swap<T>(this IList<T> list, int one, int two) => (list[one], list[two]) = (list[two], list[one]);

    public static void SetEnabledAll(this IEnumerable<Component> components, bool enabled)
    {
        foreach (Component component in components)
            component.Enabled = enabled;
    }
}
