using System.Collections;
using System.Reflection;

namespace Engine;

/// Produces a field's value each time a template is instantiated. `tree` holds the nodes of that instance.
internal abstract class Source
{
    public abstract object? Make(Node[] tree);
    /// Loads the content that the value refers to ahead of time.
    public virtual void Preload(HashSet<Template> seen) { }
}

internal sealed class Constant(object? value) : Source { public override object? Make(Node[] tree) => value; }

internal sealed class AssetAt(Type type, string path) : Source
{
    public override object? Make(Node[] tree) => Content.Load(type, path);
    public override void Preload(HashSet<Template> seen)
    {
        if (Content.Load(type, path) is Template template) template.Preload(seen);
    }
}

internal sealed class NodeAt(int index, Type type) : Source
{
    public override object? Make(Node[] tree) => Pick(tree[index], type);

    public static object? Pick(Node node, Type type)
    {
        if (type.IsInstanceOfType(node)) return node;
        foreach (Component component in node.Components) if (type.IsInstanceOfType(component)) return component;
        return null;
    }
}

/// Produces a new list or array for each instance.
internal sealed class ListOf(Type type, Type item, Source[] items) : Source
{
    public override object Make(Node[] tree)
    {
        var array = Array.CreateInstance(item, items.Length);
        for (int i = 0; i < items.Length; i++) array.SetValue(items[i].Make(tree), i);
        return New(type, array);
    }
    public static object New(Type type, Array items) => type.IsInstanceOfType(items) ? items : Activator.CreateInstance(type, items)!;
    public override void Preload(HashSet<Template> seen) { foreach (Source item in items) item.Preload(seen); }

    private static readonly Type[] ListDefinitions = [typeof(List<>), typeof(IReadOnlyList<>), typeof(IList<>), typeof(IEnumerable<>), typeof(HashSet<>)];
    private static bool IsListDefinition(Type definition) => Array.IndexOf(ListDefinitions, definition) >= 0;

    public static Type? ItemOf(Type type) =>
        type.IsArray ? type.GetElementType()
        : type.IsGenericType && IsListDefinition(type.GetGenericTypeDefinition()) ? type.GetGenericArguments()[0]
        : null;
}

/// Produces a plain object and fills its fields.
internal sealed class RecordOf(Type type, List<(Member Member, Source Source)> fields) : Source
{
    public override object Make(Node[] tree)
    {
        object made = Activator.CreateInstance(type, nonPublic: true)!;
        foreach ((Member member, Source source) in fields) member.Set(made, source.Make(tree));
        return made;
    }
    public override void Preload(HashSet<Template> seen) { foreach ((_, Source source) in fields) source.Preload(seen); }
}

/// Produces an event handler that calls the methods named in a template.
internal sealed class Handler(Type type, Handler.Call[] calls) : Source
{
    /// One call of a handler. If `Component` is null, the method is the node's.
    internal sealed record Call(int Node, ComponentSource? Component, MethodInfo Method, Source[] Arguments);

    public override object? Make(Node[] tree)
    {
        Delegate? all = null;
        foreach (Call call in calls) if (One(call, tree) is { } one) all = Delegate.Combine(all, one);
        return all;
    }
    private Delegate? One(Call call, Node[] tree)
    {
        Node node = tree[call.Node];
        object? target = call.Component is null ? node : call.Component.On(node);
        if (target is null) return null;
        ParameterInfo[] brings = type.GetMethod("Invoke")!.GetParameters();
        if (call.Arguments.Length == 0 && call.Method.GetParameters().Length == brings.Length) return call.Method.CreateDelegate(type, target);
        object?[] arguments = [.. call.Arguments.Select(a => a.Make(tree))];
        void Run() => call.Method.Invoke(target, BindingFlags.DoNotWrapExceptions, null, arguments, null);
        if (brings.Length == 0) return ((Action)Run).Method.CreateDelegate(type, ((Action)Run).Target);
        return typeof(Handler).GetMethod(brings.Length == 1 ? nameof(Ignoring1) : nameof(Ignoring2), BindingFlags.Static | BindingFlags.NonPublic)!
            .MakeGenericMethod([.. brings.Select(b => b.ParameterType)]).CreateDelegate(type, (Action)Run);
    }
    private static void Ignoring1<T>(Action run, T a) => run();
    private static void Ignoring2<T, U>(Action run, T a, U b) => run();
}

/// Deep-copies field values. References into the copied tree are redirected to their copies.
internal sealed class DeepCopier
{
    public readonly Dictionary<object, object> Of = new(ReferenceEqualityComparer.Instance);

    public object? Copy(object? value)
    {
        if (value is null or string or Delegate) return value;
        if (Of.TryGetValue(value, out object? twin)) return twin;
        Type type = value.GetType();
        if (ListOf.ItemOf(type) is { } item)
        {
            object?[] items = [.. ((IEnumerable)value).Cast<object?>()];
            var copies = Array.CreateInstance(item, items.Length);
            for (int i = 0; i < items.Length; i++) copies.SetValue(Copy(items[i]), i);
            return Of[value] = ListOf.New(type, copies);
        }
        return IsRecord(type) && !TextValue.IsText(type) ? Record(value) : value;
    }
    /// Copies an object with its nested records and lists; assets stay shared.
    public object Record(object value)
    {
        object made = Clone(value);
        if (!value.GetType().IsValueType) Of[value] = made;
        for (Type? type = value.GetType(); type is not null; type = type.BaseType)
            foreach (FieldInfo field in type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
                if (!field.FieldType.IsPrimitive && field.FieldType != typeof(string)) field.SetValue(made, Copy(field.GetValue(value)));
        return made;
    }
    private static readonly Func<object, object> Clone = typeof(object).GetMethod(nameof(MemberwiseClone), BindingFlags.Instance | BindingFlags.NonPublic)!.CreateDelegate<Func<object, object>>();

    private static bool IsConcreteData(Type type) => !type.IsAbstract && !type.IsPrimitive && !type.IsEnum;
    private static bool IsSharedByReference(Type type) => type.IsAssignableTo(typeof(Delegate)) || type.IsAssignableTo(typeof(Entity)) || Content.IsKind(type);
    private static bool CanBeCreated(Type type) => type.IsValueType || type.GetConstructor(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic, []) is not null;

    /// Whether a type is plain data from a registered assembly, which each instance gets its own copy of.
    public static bool IsRecord(Type type) =>
        IsConcreteData(type) && !IsSharedByReference(type) && CanBeCreated(type) && TypeRegistry.All.Contains(type.Assembly);
}
