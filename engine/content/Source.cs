/*
 * Turns what a content file says about a field into a value for each instance. A template is
 * parsed once into these objects, and Make runs again per instance against an array of live nodes,
 * ordered by the template's node indexes. Lists and records hold further sources and pass Make and
 * Preload on to them. Preload hands along one shared set of templates, which ends the walk when
 * templates refer to each other in a circle.
 */
namespace Engine;

/// <summary>
/// Produces a field's value each time a template is instantiated. <c>tree</c> holds the nodes of that instance.
/// </summary>
internal abstract class Source
{
    public abstract object? Make(Node[] tree);

    /// <summary>Loads the content that the value refers to ahead of time.</summary>
    public virtual void Preload(HashSet<Template> seen) { }
}

/// <summary>
/// Instances get the very same object, so a reference type held here is shared between them.
/// </summary>
internal sealed class Constant(object? value) : Source
{
    public override object? Make(Node[] tree) => value;
}

internal sealed class AssetAt(Type type, string path) : Source
{
    public override object? Make(Node[] tree) => Content.Load(type, path);

    public override void Preload(HashSet<Template> seen)
    {
        // The load itself is enough for other assets; a template must also walk its own fields.
        if (Content.Load(type, path) is Template template)
            template.Preload(seen);
    }
}

internal sealed class NodeAt(int index, Type type) : Source
{
    public override object? Make(Node[] tree) => Pick(tree[index], type);

    public static object? Pick(Node node, Type type)
    {
        // The node wins over its components, and an earlier component over a later one of a
        // fitting type.
        if (type.IsInstanceOfType(node))
            return node;
        foreach (Component component in node.Components)
            if (type.IsInstanceOfType(component))
                return component;
        return null;
    }
}

/// <summary>Produces a new list or array for each instance.</summary>
internal sealed class ListOf(Type type, Type item, Source[] items) : Source
{
    public override object Make(Node[] tree)
    {
        // Typed by the item, so a null for a value type becomes its default instead of failing.
        var array = Array.CreateInstance(item, items.Length);
        for (int i = 0; i < items.Length; i++)
            array.SetValue(items[i].Make(tree), i);
        return New(type, array);
    }

    /// <summary>
    /// An array already serves as T[] or as one of the list interfaces; List and HashSet are built
    /// through the constructor that takes a collection. The parameter is typed Array so that it is
    /// passed as one argument and not spread over several.
    /// </summary>
    public static object New(Type type, Array items) =>
        type.IsInstanceOfType(items) ? items : Activator.CreateInstance(type, items)!;

    public override void Preload(HashSet<Template> seen)
    {
        foreach (Source item in items)
            item.Preload(seen);
    }

    private static readonly Type[] ListDefinitions =
    [
        typeof(List<>),
        typeof(IReadOnlyList<>),
        typeof(IList<>),
        typeof(IEnumerable<>),
        typeof(HashSet<>),
    ];

    private static bool IsListDefinition(Type definition) => Array.IndexOf(ListDefinitions, definition) >= 0;

    /// <summary>
    /// Both int[] and List&lt;int&gt; give int; null means that the type is no list, as for string.
    /// </summary>
    public static Type? ItemOf(Type type) =>
        type.IsArray ? type.GetElementType()
        : type.IsGenericType && IsListDefinition(type.GetGenericTypeDefinition()) ? type.GetGenericArguments()[0]
        : null;
}

/// <summary>Produces a plain object and fills its fields.</summary>
internal sealed class RecordOf(Type type, List<(Member Member, Source Source)> fields) : Source
{
    public override object Make(Node[] tree)
    {
        // Held as object, a struct stays in one box, so the fields are set on the value that is
        // returned.
        object made = Activator.CreateInstance(type, nonPublic: true)!;
        foreach ((Member member, Source source) in fields)
            member.Set(made, source.Make(tree));
        return made;
    }

    public override void Preload(HashSet<Template> seen)
    {
        foreach ((_, Source source) in fields)
            source.Preload(seen);
    }
}
