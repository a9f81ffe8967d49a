/*
 * Resolves names written in content to types and to their settable members by reflection. Add
 * extends the set of searched assemblies and drops the name lookup, which the next query rebuilds
 * under the same lock. Find, IsAmbiguous and Names query that lookup, while Members keeps its own
 * cache per type. Nearest turns a failed lookup into a spelling hint.
 */
using System.Collections.Concurrent;
using System.Reflection;

namespace Engine;

/// <summary>The types that content may name, and their fields.</summary>
public static class TypeRegistry
{
    /// <summary>
    /// Also the lock object that guards both this set and _types.
    /// </summary>
    private static readonly HashSet<Assembly> Assemblies = [typeof(TypeRegistry).Assembly];
    /// <summary>
    /// Null means stale: Add clears it, and the next read of Types scans the assemblies again.
    /// </summary>
    private static ILookup<string, Type>? _types;

    /// <summary>Lets templates and settings name the components, settings and records of these assemblies.</summary>
    public static void Add(params Assembly[] assemblies)
    {
        lock (Assemblies)
        {
            Assemblies.UnionWith(assemblies);
            _types = null;
        }
    }

    internal static Assembly[] All
    {
        get
        {
            lock (Assemblies)
                return [.. Assemblies];
        }
    }
    private static ILookup<string, Type> Types
    {
        get
        {
            lock (Assemblies)
                return _types ??= Assemblies
                    .SelectMany(a => a.GetTypes())
                    .Where(t => !t.IsAbstract && !t.IsGenericTypeDefinition && !t.Name.StartsWith('<'))
                    .ToLookup(t => t.Name);
        }
    }

    /// <summary>
    /// The type of that name that is assignable to <c>below</c>. Null if there is no such type, or more than one.
    /// </summary>
    internal static Type? Find(string name, Type below) =>
        Types[name].Where(t => t.IsAssignableTo(below)).Take(2).ToArray() is [var only] ? only : null;

    internal static Type? Component(string name) => Find(name, typeof(Component));

    /// <summary>
    /// Tells apart the two reasons for which Find returns null: several matches, or none.
    /// </summary>
    internal static bool IsAmbiguous(string name, Type below) => Types[name].Count(t => t.IsAssignableTo(below)) > 1;

    internal static IEnumerable<string> Names(Type below) =>
        Types.Where(g => g.Any(t => t.IsAssignableTo(below))).Select(g => g.Key);

    private static readonly ConcurrentDictionary<Type, Dictionary<string, Member>> MembersOf = [];

    /// <summary>
    /// Built once and then shared by later callers, so treat the returned dictionary as read-only.
    /// </summary>
    internal static Dictionary<string, Member> Members(Type type) =>
        MembersOf.GetOrAdd(
            type,
            static type =>
            {
                const BindingFlags own =
                    BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
                var members = new Dictionary<string, Member>();
                static bool IsEngineBase(Type t) => t == typeof(Component) || t == typeof(Asset) || t == typeof(object);
                // Walks from the derived type to its bases, because DeclaredOnly yields one level
                // at a time. With TryAdd the most derived member of a name wins, and a property
                // wins over a field of its level.
                for (Type? t = type; t is not null && !IsEngineBase(t); t = t.BaseType)
                {
                    foreach (PropertyInfo property in t.GetProperties(own))
                        if (property.SetMethod is not null && property.GetIndexParameters().Length == 0)
                            members.TryAdd(property.Name, new(property));
                    // The field behind an auto-property is named like "<Speed>k__BackingField";
                    // cutting out "Speed" makes a property without a setter reachable through its
                    // field.
                    foreach (FieldInfo field in t.GetFields(own))
                        members.TryAdd(
                            field.Name.StartsWith('<') ? field.Name[1..field.Name.IndexOf('>')] : field.Name,
                            new(field)
                        );
                }
                // The walk stops before Component, so its Enabled has to be added by hand.
                if (type.IsAssignableTo(typeof(Component)))
                    members["Enabled"] = new(typeof(Component).GetProperty(nameof(Engine.Component.Enabled))!);
                return members;
            }
        );

    /// <summary>A <c>; did you mean "..."?</c> hint for error messages, or "" if no known name is similar.</summary>
    internal static string Nearest(string name, IEnumerable<string> known)
    {
        string? best = known.MinBy(k => Distance(name, k));
        // Longer names tolerate more typos: 1 edit below 4 letters, 2 up to 8, and 4 for 12.
        return best is not null && Distance(name, best) <= (name.Length < 4 ? 1 : Math.Max(2, name.Length / 3))
            ? $"; did you mean \"{best}\"?"
            : "";
    }

    /// <summary>
    /// Edit distance that keeps a single row of the table: "Ligt" to "Light" gives 1, for one
    /// insertion.
    /// </summary>
    private static int Distance(string a, string b)
    {
        int[] row = [.. Enumerable.Range(0, b.Length + 1)];
        for (int i = 1; i <= a.Length; i++)
        {
            // Holds the diagonal cell, which the tuple assignment below saves before overwriting
            // it.
            int last = row[0];
            row[0] = i;
            for (int j = 1; j <= b.Length; j++)
                (last, row[j]) = (
                    row[j],
                    Math.Min(Math.Min(row[j], row[j - 1]) + 1, last + (a[i - 1] == b[j - 1] ? 0 : 1))
                );
        }
        return row[^1];
    }
}
