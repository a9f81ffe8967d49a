/*
 * Turns the elements of a content file into a template tree or a settings object. ReadTree makes
 * two passes: AddNode, AddComponent and AddChildren collect nodes, names and components, then
 * Fields turns the remaining attributes and child elements into sources, because a reference may
 * name a node further down. Methods that read a value throw FormatException; their callers add the
 * message and its place to the problem list and carry on with the rest. The collected lists belong
 * to one read, so the static entry points create a new reader each time.
 */
using System.Reflection;
using System.Text.RegularExpressions;

namespace Engine;

/// <summary>
/// Parses templates and settings. <c>&lt;Object></c> is a bare node, a widget brings its own node, and any other
/// component joins the enclosing node. Attributes are fields; lists and records are child elements named after their
/// field:
/// <code><![CDATA[
/// <Object Name="Door" Position="3 0 -2">
///   <Opener _handle="@Handle" _seconds="0.4" _sound="Sounds/Door" Opened="@Lamp.Show(true)">
///     <_stops><Stop Angle="90" Seconds="1"/> <Stop Angle="0"/></_stops>
///   </Opener>
///   <Object Name="Handle"/>
///   <Use Path="Props/Lamp" Name="Lamp" Position="0 2 0"/>
/// </Object>
/// ]]></code>
/// </summary>
internal sealed partial class TemplateReader
{
    /// <summary>
    /// The caller's own list, so problems from parsing the XML and from reading its meaning end up
    /// together.
    /// </summary>
    private readonly List<string> _problems;
    private readonly List<TemplateNode> _nodes = [];
    /// <summary>
    /// Null for the root and for the top nodes of a scene, which is where Up stops.
    /// </summary>
    private readonly Dictionary<TemplateNode, TemplateNode?> _parents = [];
    /// <summary>
    /// A node stands here once for each pair of scope and name it can be found by, so one node may
    /// have several entries.
    /// </summary>
    private readonly List<(Scope Scope, string Name, TemplateNode Node)> _names = [];
    /// <summary>
    /// The work left for the second pass. By then each element holds only the attributes and
    /// children that are fields.
    /// </summary>
    private readonly List<(TemplateNode Node, ComponentSource Component, Element Element)> _components = [];

    /// <summary>Called for each field that the template leaves unset.</summary>
    internal Action<Place, Type, Member>? Unset;

    /// <summary>Called for each field that the file sets.</summary>
    internal Action<Place, Member>? FieldSet;

    internal TemplateReader(List<string> problems) => _problems = problems;

    private void Report(Place place, string problem) => _problems.Add($"{place}: {problem}");

    public static TemplateTree Read(ContentFile file)
    {
        var problems = new List<string>();
        // If the XML can't be parsed, Root stays null, which tells Template.Tree to keep the tree
        // it had.
        return Element.Read(file, problems) is { } root
            ? new TemplateReader(problems).ReadTree(root)
            : new() { Problems = problems };
    }

    internal TemplateTree ReadTree(Element root)
    {
        var tree = new TemplateTree { Problems = _problems, IsScene = root.Name == "Scene" };
        if (tree.IsScene)
        {
            // The scene element only holds the top nodes. It is not in _nodes, so index 0 belongs
            // to its first child, and the top nodes get no parent.
            tree.Root = new() { Place = root.Place, Name = root.Name };
            foreach (Element child in root.Children)
                AddNode(child, null, tree.Root.Children);
        }
        else
            tree.Root = AddNode(root, null, []);
        // AddNode numbers nodes by the length of this list, so a node's Index is also its position
        // in the array. Instances rely on that to find their live nodes.
        tree.Nodes = [.. _nodes];
        // every node is known now, so references can be resolved
        foreach ((TemplateNode node, ComponentSource component, Element element) in _components)
            component.Fields.AddRange(Fields(component.Type, element, node, component));
        return tree;
    }

    /// <summary>Reads a settings file. Null if it can't be parsed at all.</summary>
    public static Asset? ReadAsset(ContentFile file, List<string> problems)
    {
        // Null also when no settings type has the element's name. A bad field alone doesn't lead
        // to null: it is reported and left unset.
        if (
            Element.Read(file, problems) is not { } root
            || new TemplateReader(problems).ReadAsset(root) is not { } asset
        )
            return null;
        asset.Name = file.Name;
        return asset;
    }

    internal Asset? ReadAsset(Element root)
    {
        if (root.IsInserted)
            root.Attributes.RemoveAll(static a => a.Name == "Name"); // settings are named after their file
        // Without a node, a reference or a handler's method can't be resolved and is reported, so
        // no source here looks into the tree and an empty array will do.
        return TypeOf(root, typeof(Asset)) is { } type
            ? (Asset)new RecordOf(type, Fields(type, root, null, null)).Make([])
            : null;
    }

    /// <summary>
    /// Reports the problem itself when it returns null, so callers just skip the element.
    /// </summary>
    private Type? TypeOf(Element element, Type below)
    {
        if (TypeRegistry.Find(element.Name, below) is { } type)
            return type;
        string what =
            below == typeof(Component) ? "component"
            : below == typeof(Asset) ? "settings"
            : below.Name;
        Report(
            element.Place,
            TypeRegistry.IsAmbiguous(element.Name, below)
                ? $"there are several {what} \"{element.Name}\""
                : $"no {what} \"{element.Name}\"{TypeRegistry.Nearest(element.Name, TypeRegistry.Names(below))}"
        );
        return null;
    }

    // ---- the tree

    private TemplateNode AddNode(Element element, TemplateNode? parent, List<TemplateNode> siblings)
    {
        // The index is taken before the node is added: the first node gets 0, and a parent comes
        // before its children.
        var node = new TemplateNode
        {
            Place = element.Place,
            Name = element.NodeName,
            Index = _nodes.Count,
        };
        _nodes.Add(node);
        _parents[node] = parent;
        siblings.Add(node);
        // The node's own scope and name are added to its aliases. Distinct keeps one node from
        // being listed twice under the same pair, which Refer would count as two objects.
        foreach ((Scope scope, string name) in element.Aliases.Append((element.Scope, element.NodeName)).Distinct())
            _names.Add((scope, name, node));
        // Attributes that describe the node are taken out here; what remains must be fields of its
        // component, or a mistake if it is a bare object.
        element.Attributes = [.. element.Attributes.Where(a => !TakePlace(node, a))];
        // If the name is neither Object nor a component, TypeOf has reported it, but the children
        // are still read so that their problems show up and references to them resolve.
        if (element.Name == "Object")
        {
            foreach (ElementAttribute attribute in element.Attributes)
                Report(attribute.Place, $"an object has no \"{attribute.Name}\"");
            AddChildren(node, null, element);
        }
        else if (TypeOf(element, typeof(Component)) is { } type)
            AddComponent(node, type, element);
        else
            AddChildren(node, null, element);
        return node;
    }

    /// <summary>
    /// Fields wait for the second pass, but the component joins the node now, because Refer and
    /// ReadHandler look through the components of nodes. Its place in the list is also its place on
    /// the live node, which Template.Fill depends on.
    /// </summary>
    private void AddComponent(TemplateNode node, Type type, Element element)
    {
        var component = new ComponentSource(type, element.Place);
        node.Components.Add(component);
        _components.Add((node, component, element));
        AddChildren(node, type, element);
    }

    /// <summary>Adds the child nodes and components; only children that are fields remain in <c>element</c>.</summary>
    private void AddChildren(TemplateNode node, Type? owner, Element element)
    {
        var fields = new List<Element>();
        foreach (Element child in element.Children)
        {
            Type? type = TypeRegistry.Component(child.Name);
            // The order of the tests decides what a child is: a node of its own, then a component
            // of this node, then a field of the owner. A component's name therefore beats a field
            // of the same name. In an Opener, <_stops> names no component but is a member, so it
            // is kept. The last call to TypeOf is made just for its report.
            bool hasOwnNode = child.Name == "Object" || child.IsInserted || type?.IsSubclassOf(typeof(Widget)) == true;
            if (hasOwnNode)
                AddNode(child, node, node.Children);
            else if (type is not null)
                AddComponent(node, type, child);
            else if (owner is not null && TypeRegistry.Members(owner).ContainsKey(child.Name))
                fields.Add(child);
            else
                TypeOf(child, typeof(Component));
        }
        // Fields later takes each remaining child as a field, so nodes and components must be gone
        // by then.
        element.Children = fields;
    }

    /// <summary>
    /// True means that the attribute has been dealt with, even if its value was bad. Otherwise it
    /// would be reported a second time as an unknown field.
    /// </summary>
    private bool TakePlace(TemplateNode node, ElementAttribute attribute)
    {
        string value = attribute.Value;
        try
        {
            switch (attribute.Name)
            {
                case "Name":
                    node.Name = value;
                    return true;
                case "Tag":
                    node.Tag = value;
                    return true;
                case "Active":
                    node.Active = (bool)TextValue.Parse(typeof(bool), value);
                    return true;
                case "Persistent":
                    node.Persistent = (bool)TextValue.Parse(typeof(bool), value);
                    return true;
                case "Layer":
                    // A layer's name is tried first; a negative result means there is none, and
                    // the text is then read as a number.
                    node.Layer = Layers.Number(value) is >= 0 and int number
                        ? number
                        : (int)TextValue.Parse(typeof(int), value);
                    // A layer is one bit of a 32-bit mask, see TextValue.Mask, so 31 is the
                    // highest.
                    if (node.Layer is < 0 or > 31)
                        throw new FormatException("layers go from 0 to 31");
                    return true;
                case "Position":
                    node.Position = TextValue.Vector(value);
                    return true;
                case "Rotation":
                    node.Rotation = Space.Rotation(TextValue.Vector(value));
                    return true;
                case "Scale":
                    node.Scale = TextValue.Scale(value);
                    return true;
                default:
                    return false;
            }
        }
        catch (FormatException e)
        {
            Report(attribute.Place, $"{attribute.Name}: {e.Message}");
            return true;
        }
    }

    // ---- fields

    private List<(Member, Source)> Fields(Type type, Element element, TemplateNode? node, ComponentSource? component)
    {
        // Attributes come before child elements, and values are set in list order. If a field is
        // given both ways, the child element's value is the one that stays.
        var fields = new List<(Member, Source)>();
        Dictionary<string, Member> members = TypeRegistry.Members(type);
        // An attribute is resolved in its own scope, not in that of its element.
        foreach (ElementAttribute attribute in element.Attributes)
            Add(
                attribute.Name,
                attribute.Place,
                member => FromText(member.Type, attribute.Value, new(attribute.Place, attribute.Scope, node, component))
            );
        foreach (Element child in element.Children)
            Add(child.Name, child.Place, member => FromElement(member.Type, child, node, component));
        // A field whose value couldn't be read is not in the list either, so it counts as unset
        // too.
        if (Unset is not null)
            foreach (Member member in members.Values)
                if (!fields.Any(f => f.Item1 == member))
                    Unset(element.Place, type, member);
        return fields;

        void Add(string name, Place place, Func<Member, Source?> read)
        {
            if (!members.TryGetValue(name, out Member? member))
            {
                Report(place, $"{type.Name} has no field \"{name}\"{TypeRegistry.Nearest(name, members.Keys)}");
                return;
            }
            // Called before the value is read, so it also happens for a value that turns out to be
            // bad.
            FieldSet?.Invoke(place, member);
            // A bad value costs this one field; the others are still read.
            try
            {
                if (read(member) is { } source)
                    fields.Add((member, source));
            }
            catch (FormatException e)
            {
                Report(place, $"{type.Name}.{name}: {e.Message}");
            }
        }
    }

    /// <summary>The context of a value in a template, from which its references are resolved.</summary>
    private readonly record struct Spot(Place Place, Scope Scope, TemplateNode? Node, ComponentSource? Component);

    private Source? FromText(Type type, string text, Spot spot)
    {
        if (type.IsAssignableTo(typeof(Delegate)))
            return ReadHandler(type, text, spot);
        // For Vector3 items, "1 0 2, 0 1 0" splits at the comma into two vectors; for int items,
        // "1 2 3" gives three numbers. Empty text gives an empty list. One bad part throws and
        // loses the whole list, unlike items written as elements.
        if (ListOf.ItemOf(type) is { } item)
            return new ListOf(
                type,
                item,
                [.. TextValue.Parts(item, text).Select(part => FromText(item, part, spot)).OfType<Source>()]
            );
        if (TextValue.IsText(type))
            return new Constant(TextValue.Parse(type, text));
        if (text.StartsWith('@'))
            return new NodeAt(Refer(text[1..], type, spot), type);
        // Only existence is checked while reading. The asset is loaded by Make or Preload.
        if (Content.IsKind(type))
            return Content.Exists(type, text)
                ? new AssetAt(type, text)
                : throw new FormatException($"there is no {type.Name} \"{text}\"{Content.Nearest(text)}");
        throw new FormatException(
            type.IsAssignableTo(typeof(Entity))
                ? $"\"{text}\": write @ before the name of an object"
                : $"{type.Name} can't be written as text"
        );
    }

    private Source? FromElement(Type type, Element element, TemplateNode? node, ComponentSource? component)
    {
        // An element with neither attributes nor children is read like an attribute's text. If it
        // is also empty, only a text type takes it; for a list it goes on and means an empty list,
        // and for a record one with no fields set.
        bool plain = element.Attributes.Count == 0 && element.Children.Count == 0;
        if (plain && (element.Text != "" || TextValue.IsText(type)))
            return FromText(type, element.Text, new(element.Place, element.Scope, node, component));
        if (ListOf.ItemOf(type) is { } item)
        {
            if (element.Attributes.Count > 0)
                throw new FormatException(
                    $"a list has no attributes; write <{element.Name}><Item .../></{element.Name}>"
                );
            var items = new List<Source>();
            // A bad item is reported and left out, and the rest move up: three stops with a bad
            // second one give a list of two.
            foreach (Element child in element.Children)
                try
                {
                    if (One(item, child) is { } one)
                        items.Add(one);
                }
                catch (FormatException e)
                {
                    Report(child.Place, e.Message);
                }
            return new ListOf(type, item, [.. items]);
        }
        // An abstract type can't be created, so the field's element must hold exactly one child,
        // whose name picks the concrete type.
        if (type.IsAbstract)
            return element.Children is [var only]
                ? One(type, only)
                : throw new FormatException($"needs one element that names its kind of {type.Name}");
        return Record(type, element);

        Source? One(Type type, Element child)
        {
            // In a list of Stop, both <Item> and <Stop> mean the declared type, and the element
            // may hold text or fields. Any other name must be a kind of that type. If it is
            // unknown, TypeOf has reported it, and the null drops the value without a second
            // message.
            if (child.Name == "Item" || child.Name == type.Name)
                return type.IsAbstract
                    ? throw new FormatException($"{type.Name} has several kinds: name one")
                    : FromElement(type, child, node, component);
            return TypeOf(child, type) is { } kind ? Record(kind, child) : null;
        }
        // settings written in place are one object for all copies
        Source Record(Type type, Element element) =>
            type.IsSubclassOf(typeof(Asset))
                ? new Constant(new RecordOf(type, Fields(type, element, null, null)).Make([]))
            : type.IsValueType || DeepCopier.IsRecord(type) ? new RecordOf(type, Fields(type, element, node, component))
            : throw new FormatException($"{type.Name} can't be written here");
    }

    // ---- references

    private TemplateNode[] Named(string name, Scope from)
    {
        // Looks in ever wider circles and returns the first that has the name. The result may hold
        // several nodes, and the caller decides what that means. This first list also serves as
        // the last resort.
        TemplateNode[] all = [.. _names.Where(n => n.Name == name).Select(n => n.Node)];
        if (all.Length == 0)
            return all;
        // Starts with the scope of the one who asks and goes outwards, so a name in an inserted
        // file hides the same name in the file that inserts it.
        for (Scope? scope = from; scope is not null; scope = scope.Outer)
        {
            TemplateNode[] near = [.. _names.Where(n => n.Name == name && n.Scope == scope).Select(n => n.Node)];
            if (near.Length > 0)
                return near;
        }
        // a file that is inserted twice: the copy below the one who asks
        TemplateNode[] below = [.. _names.Where(n => n.Name == name && n.Scope.IsWithin(from)).Select(n => n.Node)];
        // One node can be listed in several scopes, so duplicates are removed before the caller
        // counts.
        return [.. (below.Length > 0 ? below : all).Distinct()];
    }

    /// <summary>
    /// Gives exactly one node or throws: a name that fits several objects is refused rather than
    /// settled by order.
    /// </summary>
    private TemplateNode Refer(string name, Spot spot)
    {
        if (spot.Node is null)
            throw new FormatException("settings can't refer to objects");
        TemplateNode[] nodes = Named(name, spot.Scope);
        return nodes.Length == 1
            ? nodes[0]
            : throw new FormatException(
                nodes.Length == 0
                    ? $"no object named \"{name}\"{TypeRegistry.Nearest(name, _names.Select(n => n.Name))}"
                    : $"{nodes.Length} objects named \"{name}\""
            );
    }

    private int Refer(string name, Type type, Spot spot)
    {
        TemplateNode node = Refer(name, spot);
        // Applies the test of NodeAt.Pick to the parsed components, so a reference to the wrong
        // kind of object is reported while reading instead of giving null in each instance.
        return type.IsAssignableFrom(typeof(Node)) || node.Components.Any(c => c.Type.IsAssignableTo(type))
            ? node.Index
            : throw new FormatException($"\"{name}\" has no {type.Name}");
    }

    /// <summary>
    /// Matches one handler: <c>Method</c>, <c>Method(argument, ...)</c> or <c>@Object.Method(...)</c>. Without an
    /// object, the nearest component upwards that has the method is called.
    /// </summary>
    [GeneratedRegex(@"^(?:@([\w ]+)\.)?(\w+)(?:\((.*)\))?$")]
    private static partial Regex HandlerText();

    private Handler ReadHandler(Type type, string text, Spot spot)
    {
        // The parameters of the delegate are the values the event brings; a method without written
        // arguments is matched against them.
        ParameterInfo[] brings = type.GetMethod("Invoke")!.GetParameters();
        if (brings.Length > 2 || type.GetMethod("Invoke")!.ReturnType != typeof(void))
            throw new FormatException($"{type.Name} can't be answered by a template");
        // Handlers are separated by semicolons, and each becomes one call. The text is split
        // before anything else, so an argument can't contain a semicolon. One bad handler throws
        // and loses the whole field.
        return new(
            type,
            [
                .. text.Split(';', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries)
                    .Select(part =>
                    {
                        if (HandlerText().Match(part) is not { Success: true } match)
                            throw new FormatException($"\"{part}\" is no handler");
                        string name = match.Groups[2].Value;
                        // "Show" and "Show()" both give no arguments. As commas separate
                        // arguments, a vector is written with spaces: "Move(1 0 2, true)" has two.
                        string[] given = match.Groups[3].Success
                            ? match
                                .Groups[3]
                                .Value.Split(
                                    ',',
                                    StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries
                                )
                            : [];
                        bool aimed = match.Groups[1].Success;
                        // With an object named, only that node is searched: its components first,
                        // then the methods of Node itself. Otherwise the search climbs from the
                        // component's own node. The component that owns the field is skipped, so
                        // its event can't be tied to its own method. Without a hit, the tuple
                        // holds nulls, which the test of method below catches.
                        IEnumerable<TemplateNode> nodes = aimed ? [Refer(match.Groups[1].Value, spot)] : Up(spot.Node);
                        (TemplateNode node, ComponentSource? component, MethodInfo method) = nodes
                            .SelectMany(n =>
                                n.Components.Where(c => c != spot.Component)
                                    .Select(c => (n, (ComponentSource?)c, Method(c.Type, name, given.Length, brings)!))
                                    .Concat(aimed ? [(n, null, Method(typeof(Node), name, given.Length, brings)!)] : [])
                            )
                            .FirstOrDefault(hit => hit.Item3 is not null);
                        string arguments = given.Length == 0 ? "what the event brings" : $"{given.Length} arguments";
                        string where = aimed ? $"on \"{match.Groups[1].Value}\"" : "on this object or above";
                        if (method is null)
                            throw new FormatException($"no method \"{name}\" with {arguments} {where}");
                        // A null component stands for a method of the node itself. Written
                        // arguments are read by the parameter types, so they may be references or
                        // assets. If none are written, the list stays empty even when the method
                        // has parameters, since those take what the event brings.
                        return new Handler.Call(
                            node.Index,
                            component,
                            method,
                            [
                                .. method
                                    .GetParameters()
                                    .Take(given.Length)
                                    .Select((p, i) => FromText(p.ParameterType, given[i], spot)!),
                            ]
                        );
                    }),
            ]
        );
    }

    /// <summary>
    /// Starts with the node itself. It runs lazily, so the search goes no higher than the first
    /// hit, and for settings, which have no node, it yields nothing.
    /// </summary>
    private IEnumerable<TemplateNode> Up(TemplateNode? node)
    {
        for (; node is not null; node = _parents[node])
            yield return node;
    }

    /// <summary>
    /// With the arguments given, or with those of the event, or with none. Setting a property counts as a method.
    /// </summary>
    private static MethodInfo? Method(Type type, string name, int given, ParameterInfo[] brings)
    {
        // With DeclaredOnly, the loop sees one class at a time from the most derived upwards, so a
        // match there wins over one in a base class.
        const BindingFlags own =
            BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        // Stops before Component and object, so their methods can't be named in a template.
        for (Type? t = type; t is not null && t != typeof(Component) && t != typeof(object); t = t.BaseType)
        {
            // the engine's inner methods, such as a button's OnClick, must not catch a handler meant for the game
            BindingFlags visible = t.Assembly == typeof(Node).Assembly ? own & ~BindingFlags.NonPublic : own;
            // A single argument can also set a property: "Speed(2)" finds set_Speed.
            MethodInfo[] named =
            [
                .. t.GetMethods(visible).Where(m => m.Name == name || given == 1 && m.Name == "set_" + name),
            ];
            // Written arguments are compared by number alone, and the first such overload is
            // taken; a wrong type shows up when the argument is read. Without them, the parameters
            // must fit what the event brings.
            if (
                named.FirstOrDefault(m => given > 0 ? m.GetParameters().Length == given : Fits(m.GetParameters())) is
                { } found
            )
                return found;
            // Tried before moving to the base class, so a method without parameters here wins over
            // a better fit further up.
            if (given == 0 && named.FirstOrDefault(m => m.GetParameters().Length == 0) is { } bare)
                return bare;
        }
        return null;

        bool Fits(ParameterInfo[] wants) =>
            wants.Length == brings.Length
            && wants.Zip(brings).All(p => Accepts(p.First.ParameterType, p.Second.ParameterType));
        // Value types must match exactly, because a delegate can't box or convert its arguments: a
        // method that takes object can answer an event that brings a string, but not one that
        // brings an int.
        static bool Accepts(Type wanted, Type brought) =>
            wanted == brought || !brought.IsValueType && wanted.IsAssignableFrom(brought);
    }
}
