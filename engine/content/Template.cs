using System.Numerics;

namespace Engine;

/// <summary>A tree of nodes described in a file. Each instance is named after the template plus " (copy)".</summary>
public sealed class Template
{
    public const string CopySuffix = " (copy)";
    private TemplateTree? _tree;

    public required string Path { get; init; }
    public string Name => System.IO.Path.GetFileName(Path);

    /// <summary>
    /// The parsed file. Read again after the file changes; the old tree stays if the new one is unreadable.
    /// </summary>
    internal TemplateTree Tree
    {
        get
        {
            if (_tree is { IsStale: false } tree)
                return tree;
            if (Content.Find(Path, ".xml") is { } file && TemplateReader.Read(file) is { } read)
            {
                foreach (string problem in read.Problems)
                    Log.Error(problem);
                if (read.Root is not null)
                    return _tree = read;
            }
            if (_tree is null)
                throw new InvalidOperationException($"The template \"{Path}\" can't be read");
            _tree.IsStale = false;
            return _tree;
        }
    }

    internal void ReadAgain()
    {
        if (_tree is not null)
            _tree.IsStale = true;
    }

    /// <summary>
    /// Builds the tree, fills its fields, calls <c>before</c>, then wakes the active nodes, all before returning.
    /// </summary>
    public Node Instantiate(Node? parent = null, Action<Node>? before = null)
    {
        TemplateTree tree = Tree;
        var living = new Node[tree.Nodes.Length];
        Node root = Make(tree.Root!, null, living);
        root.Name = Name + CopySuffix;
        Fill(tree, living);
        before?.Invoke(root);
        root.Awaken(parent);
        return root;
    }

    /// <summary>Instantiates the template at a world position and rotation.</summary>
    public Node Instantiate(Vector3 position, Quaternion rotation, Node? parent = null, Action<Node>? before = null) =>
        Instantiate(
            parent,
            node =>
            {
                node.LocalPosition = parent is null ? position : parent.ToLocal(position);
                node.LocalRotation = parent is null
                    ? rotation
                    : Quaternion.Normalize(Quaternion.Inverse(parent.Rotation) * rotation);
                before?.Invoke(node);
            }
        );

    /// <summary>
    /// Instantiates the root's children as scene roots. All fields are filled before the first node wakes.
    /// </summary>
    internal void InstantiateScene()
    {
        TemplateTree tree = Tree;
        var living = new Node[tree.Nodes.Length];
        Node[] roots = tree.IsScene
            ? [.. tree.Root!.Children.Select(c => Make(c, null, living))]
            : [Make(tree.Root!, null, living)];
        Fill(tree, living);
        foreach (Node root in roots)
            root.Awaken(null);
    }

    private static Node Make(TemplateNode source, Node? parent, Node[] living)
    {
        Node node = Node.Asleep(source.Name, parent);
        living[source.Index] = node;
        node.Source = source;
        node.Siblings = living;
        node.Tag = source.Tag;
        node.Layer = source.Layer;
        node.Active = source.Active;
        node.Persistent = source.Persistent;
        node.LocalPosition = source.Position;
        node.LocalRotation = source.Rotation;
        node.LocalScale = source.Scale;
        foreach (ComponentSource component in source.Components)
            AddTo(node, component);
        foreach (TemplateNode child in source.Children)
            Make(child, node, living);
        return node;
    }

    private static Component AddTo(Node node, ComponentSource source)
    {
        var component = (Component)Activator.CreateInstance(source.Type, nonPublic: true)!;
        component.Source = source;
        node.AddAsleep(component);
        return component;
    }

    private static void Fill(TemplateTree tree, Node[] living)
    {
        foreach (TemplateNode source in tree.Nodes)
            for (int i = 0; i < source.Components.Count; i++)
                foreach ((Member member, Source value) in source.Components[i].Fields)
                    member.Set(living[source.Index].Components[i], value.Make(living));
    }

    /// <summary>Loads the content that instances need, so that the first one doesn't stall. Thread-safe.</summary>
    public void Preload() => Preload([]);

    internal void Preload(HashSet<Template> seen)
    {
        if (!seen.Add(this))
            return;
        foreach (TemplateNode node in Tree.Nodes)
        foreach (ComponentSource component in node.Components)
        {
            if (component.Type.IsAssignableTo(typeof(IPreloads)))
                ((IPreloads)Activator.CreateInstance(component.Type, nonPublic: true)!).Preload();
            foreach ((_, Source source) in component.Fields)
                source.Preload(seen);
        }
    }

    /// <summary>
    /// Clones a live node, such as the hidden first row of a list, with the current values of its template's fields.
    /// Nodes and components that code added are not copied.
    /// </summary>
    internal static Node Copy(Node original, Node? parent, Action<Node>? before)
    {
        if (original.Source is null)
            throw new InvalidOperationException(
                $"\"{original}\" was made by code; only nodes from templates can be copied"
            );
        var twins = new DeepCopier();
        var families = new Dictionary<Node[], Node[]>();
        Node root = Twin(original, null);
        root.Name += CopySuffix;
        foreach ((object from, object to) in twins.Of.ToArray())
            if (from is Component { Source: { } source } living)
                foreach ((Member member, Source value) in source.Fields)
                    member.Set(
                        to,
                        value is Handler ? value.Make(((Component)to).Node.Siblings!) : twins.Copy(member.Get(living))
                    );
        before?.Invoke(root);
        root.Awaken(parent);
        return root;

        Node Twin(Node node, Node? above)
        {
            Node twin = Node.Asleep(node.Name, above);
            twins.Of[node] = twin;
            // the copy sees the original's neighbours, but its own nodes in place of the original's
            if (!families.TryGetValue(node.Siblings!, out Node[]? family))
                families[node.Siblings!] = family = (Node[])node.Siblings!.Clone();
            family[node.Source!.Index] = twin;
            twin.Source = node.Source;
            twin.Siblings = family;
            twin.Tag = node.Tag;
            twin.Layer = node.Layer;
            twin.Active = node.Active;
            twin.LocalPosition = node.LocalPosition;
            twin.LocalRotation = node.LocalRotation;
            twin.LocalScale = node.LocalScale;
            foreach (Component component in node.Components)
                if (component.Source is { } source)
                {
                    Component copy = AddTo(twin, source);
                    copy.Enabled = component.Enabled;
                    twins.Of[component] = copy;
                }
            foreach (Node child in node.Children)
                if (child.Source is not null)
                    Twin(child, twin);
            return twin;
        }
    }
}
