/*
 * Checks content from two sides. Problems reads each XML file through Element and TemplateReader,
 * which share one list of errors, and adds unmarked fields and required members that nothing sets.
 * WiringProblems compares component classes with what templates hold and what compiled code
 * constructs. Both rest on CompiledCode, which gives the operands of a method's instructions:
 * Assigned collects stores and calls from them, TypesMadeBy collects constructed types.
 */
using System.Reflection;
using System.Reflection.Emit;
using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>Validates all templates and settings, and reports each problem with its file and line.</summary>
public static class ContentCheck
{
    public static List<string> Problems()
    {
        // Scans the methods of the registered assemblies once, before the loop, so that each file
        // only needs lookups.
        var assigned = new Assigned(TypeRegistry.All);
        var problems = new List<string>();
        // Held back until the loop ends, because a file read later may turn out to insert this
        // one.
        var unset = new List<(string File, string Problem)>();
        var inserted = new HashSet<string>();
        foreach (ContentFile file in Content.All(".xml"))
        {
            var found = new List<string>();
            if (Element.Read(file, found) is { } root)
            {
                inserted.UnionWith(root.Inserted());
                var reader = new TemplateReader(found)
                {
                    Unset = (place, type, member) =>
                    {
                        // Filed under the file being read, not the place of the element. If a.xml
                        // inserts b.xml, a gap in b is dropped when b is read alone, but is
                        // reported under a.xml if a leaves it open too.
                        if (assigned.Never(member))
                            unset.Add((file.Place, $"{place}: {type.Name}.{member.Info.Name} is not set"));
                    },
                };
                reader.FieldSet = (place, member) => RequireMark(place, member, found);
                if (TypeRegistry.Find(root.Name, typeof(Asset)) is not null)
                    reader.ReadAsset(root);
                else
                    reader.ReadTree(root);
            }
            problems.AddRange(found);
        }
        // what is only a part of others may leave fields for them to set
        problems.AddRange(unset.Where(u => !inserted.Contains(u.File)).Select(u => u.Problem));
        // A template inserted in several files yields the same message for each, hence Distinct.
        // Ordinal order keeps the list independent of culture and file order.
        return [.. problems.Distinct().Order(StringComparer.Ordinal)];
    }

    private static void RequireMark(Place place, Member member, List<string> problems)
    {
        // Properties and public fields leave here; only a non-public field without the mark goes
        // on.
        if (member.Info is not FieldInfo { IsPublic: false } field || field.IsDefined(typeof(FromTemplateAttribute)))
            return;
        if (field.IsDefined(typeof(CompilerGeneratedAttribute)))
            return; // the field behind an event or a property
        // The open definition gives one name for all constructions of a generic class, without the
        // type arguments that FullName would spell out.
        Type owner = field.DeclaringType!.IsGenericType
            ? field.DeclaringType.GetGenericTypeDefinition()
            : field.DeclaringType;
        problems.Add($"{place}: {owner.FullName}.{field.Name} is not marked [FromTemplate]");
    }

    /// <summary>
    /// Names the component classes among <paramref name="types"/> that none of the templates holds and none of the types adds,
    /// unless they are marked <see cref="DormantAttribute"/>; and those that keep the mark although they are in use.
    /// </summary>
    public static List<string> WiringProblems(IReadOnlyCollection<Type> types, Func<ContentFile, bool> isShipped)
    {
        // A component held only by templates that isShipped rejects counts as not held. Likewise,
        // only code in the given types counts as adding one.
        IEnumerable<Type> held = Content.All(".xml").Where(isShipped).SelectMany(ComponentsIn);
        IEnumerable<Type> added = types.SelectMany(CompiledCode.MethodsOf).SelectMany(TypesMadeBy);
        // Base classes count as used along with the class made, so a concrete base isn't reported
        // when only its subclass appears. Generic classes are stored as definitions: a use of
        // Foo<int> is found when types lists Foo<>.
        var used = new HashSet<Type>();
        foreach (Type made in held.Concat(added))
            for (Type? type = made; type is not null; type = type.BaseType)
                used.Add(type.IsGenericType ? type.GetGenericTypeDefinition() : type);

        var problems = new List<string>();
        // Abstract classes can't be instantiated, so neither rule applies to them.
        foreach (Type type in types.Where(t => t.IsSubclassOf(typeof(Component)) && !t.IsAbstract))
        {
            bool isDormant = type.IsDefined(typeof(DormantAttribute), inherit: false);
            if (isDormant && used.Contains(type))
                problems.Add($"{type.FullName} is in use, but marked [Dormant]");
            if (!isDormant && !used.Contains(type))
                problems.Add($"{type.FullName} is in no template, and no code adds it");
        }
        return [.. problems.Order(StringComparer.Ordinal)];
    }

    private static IEnumerable<Type> ComponentsIn(ContentFile file) =>
        TemplateReader.Read(file).Nodes.SelectMany(node => node.Components).Select(component => component.Type);

    /// <summary>
    /// What a method makes with <c>new</c>, or hands to generic code that does, such as <c>Node.Add</c> or a singleton.
    /// </summary>
    private static IEnumerable<Type> TypesMadeBy(MethodBase method)
    {
        foreach (MemberInfo constructor in CompiledCode.Operands(method, OpCodes.Newobj))
            yield return constructor.DeclaringType!;
        foreach (
            MethodInfo called in CompiledCode.Operands(method, OpCodes.Call, OpCodes.Callvirt).OfType<MethodInfo>()
        )
        {
            // The constraints are read from the generic definition and the types from the actual
            // call. For Make<T>() where T : new(), a call of Make<Door>() yields Door.
            if (called.IsGenericMethod)
                foreach (
                    Type type in Constructible(
                        called.GetGenericMethodDefinition().GetGenericArguments(),
                        called.GetGenericArguments()
                    )
                )
                    yield return type;
            // Here the type arguments belong to the class and not the method, as in a static call
            // on Single<Door>. A generic method of such a class goes through both branches.
            if (called is { IsStatic: true, DeclaringType: { IsGenericType: true } owner })
                foreach (
                    Type type in Constructible(
                        owner.GetGenericTypeDefinition().GetGenericArguments(),
                        owner.GetGenericArguments()
                    )
                )
                    yield return type;
        }
    }

    /// <summary>
    /// Pairs parameters and arguments by index, so both arrays must come from the same generic. An
    /// argument that is itself a type parameter names no class yet; the real one shows up where the
    /// enclosing generic code is called.
    /// </summary>
    private static IEnumerable<Type> Constructible(Type[] parameters, Type[] arguments) =>
        arguments.Where(
            (argument, i) =>
                !argument.IsGenericParameter
                && parameters[i]
                    .GenericParameterAttributes.HasFlag(GenericParameterAttributes.DefaultConstructorConstraint)
        );

    /// <summary>
    /// Fields that code gives a value somewhere. Those that it never does wait for a template, and must find one unless
    /// they may be null.
    /// </summary>
    private sealed class Assigned
    {
        /// <summary>
        /// Keyed by module and metadata token, since a token is unique only within its module.
        /// Reflection can give different objects for one member, such as a field of Foo&lt;int&gt;
        /// and of Foo&lt;&gt;, but they share the token.
        /// </summary>
        private readonly HashSet<(Module, int)> _members = [];
        private readonly NullabilityInfoContext _nullability = new();

        public Assigned(Assembly[] assemblies)
        {
            foreach (MethodBase method in assemblies.SelectMany(a => a.GetTypes()).SelectMany(CompiledCode.MethodsOf))
            {
                // The body of an automatic setter stores to its backing field, which would make
                // the property look assigned even if nobody calls the setter. Calls to the setter
                // are recorded instead.
                if (method.Name.StartsWith("set_"))
                    continue;
                // Taking a field's address counts as a store, because a ref or out argument can
                // write through it. Calls are recorded for the sake of property setters; other
                // methods in the set do no harm.
                foreach (
                    MemberInfo member in CompiledCode.Operands(
                        method,
                        OpCodes.Stfld,
                        OpCodes.Ldflda,
                        OpCodes.Call,
                        OpCodes.Callvirt
                    )
                )
                    _members.Add((member.Module, member.MetadataToken));
            }
        }

        /// <summary>
        /// True only for a reference type declared not nullable that code leaves unset. Value types
        /// have a default value, and types compiled without nullable annotations aren't NotNull, so
        /// neither is reported.
        /// </summary>
        public bool Never(Member member)
        {
            if (member.Type.IsValueType)
                return false;
            if (member.Info is PropertyInfo property)
                return _nullability.Create(property).ReadState == NullabilityState.NotNull
                    && IsUnassignedAutoProperty(property);
            return _nullability.Create((FieldInfo)member.Info).ReadState == NullabilityState.NotNull
                && !Has(member.Info);
        }

        /// <summary>
        /// The property must have a setter. A handwritten property is never reported, since its
        /// value may be stored anywhere.
        /// </summary>
        private bool IsUnassignedAutoProperty(PropertyInfo property)
        {
            if (Has(property.SetMethod!))
                return false;
            bool isAutomatic = property.GetMethod?.GetCustomAttribute<CompilerGeneratedAttribute>() is not null;
            if (!isAutomatic)
                return false;
            // A property initializer writes the backing field directly, without calling the
            // setter, so the field is looked up too. For Speed the compiler names it
            // <Speed>k__BackingField. It is private, so it must be sought on the declaring type.
            FieldInfo? backing = property.DeclaringType!.GetField(
                $"<{property.Name}>k__BackingField",
                BindingFlags.Instance | BindingFlags.NonPublic
            );
            return backing is not null && !Has(backing);
        }

        private bool Has(MemberInfo member) => _members.Contains((member.Module, member.MetadataToken));
    }
}
