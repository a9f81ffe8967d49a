/*
 * Copy sorts a value into one of three cases: it is shared as it is, rebuilt as a list with copied
 * items, or passed to Record, which clones it and calls Copy for its fields. Of maps originals to
 * their copies across the whole recursion, so two references to one object still meet in one copy.
 */
using System.Collections;
using System.Reflection;

namespace Engine;

/// <summary>Deep-copies field values. References into the copied tree are redirected to their copies.</summary>
internal sealed class DeepCopier
{
    /// <summary>
    /// Compared by reference, so two equal but separate records keep separate copies. Pairs entered
    /// before copying redirect references to those objects.
    /// </summary>
    public readonly Dictionary<object, object> Of = new(ReferenceEqualityComparer.Instance);

    public object? Copy(object? value)
    {
        if (value is null or string or Delegate)
            return value;
        if (Of.TryGetValue(value, out object? twin))
            return twin;
        Type type = value.GetType();
        if (ListOf.ItemOf(type) is { } item)
        {
            object?[] items = [.. ((IEnumerable)value).Cast<object?>()];
            // Typed by the list's item type, so ListOf.New doesn't get a plain object array.
            var copies = Array.CreateInstance(item, items.Length);
            for (int i = 0; i < items.Length; i++)
                copies.SetValue(Copy(items[i]), i);
            return Of[value] = ListOf.New(type, copies);
        }
        return IsRecord(type) && !TextValue.IsText(type) ? Record(value) : value;
    }

    /// <summary>Copies an object with its nested records and lists; assets stay shared.</summary>
    public object Record(object value)
    {
        object made = Clone(value);
        // Must come before the fields are copied. If A points to B and B back to A, copying B
        // finds A's twin here instead of recursing forever. A boxed struct has no identity to
        // preserve.
        if (!value.GetType().IsValueType)
            Of[value] = made;
        // Reflection doesn't return private fields of base classes from the derived type, so each
        // level is visited by itself. Primitives and strings already came over with the clone.
        for (Type? type = value.GetType(); type is not null; type = type.BaseType)
            foreach (
                FieldInfo field in type.GetFields(
                    BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly
                )
            )
                if (!field.FieldType.IsPrimitive && field.FieldType != typeof(string))
                    field.SetValue(made, Copy(field.GetValue(value)));
        return made;
    }

    private static readonly Func<object, object> Clone = typeof(object)
        .GetMethod(nameof(MemberwiseClone), BindingFlags.Instance | BindingFlags.NonPublic)!
        .CreateDelegate<Func<object, object>>();

    private static bool IsConcreteData(Type type) => !type.IsAbstract && !type.IsPrimitive && !type.IsEnum;

    private static bool IsSharedByReference(Type type) =>
        type.IsAssignableTo(typeof(Delegate)) || type.IsAssignableTo(typeof(Entity)) || Content.IsKind(type);

    private static bool CanBeCreated(Type type) =>
        type.IsValueType
        || type.GetConstructor(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic, []) is not null;

    /// <summary>
    /// Whether a type is plain data from a registered assembly, which each instance gets its own copy of.
    /// </summary>
    public static bool IsRecord(Type type) =>
        IsConcreteData(type)
        && !IsSharedByReference(type)
        && CanBeCreated(type)
        && TypeRegistry.All.Contains(type.Assembly);
}
