using System.Buffers;
using System.Numerics;

namespace Engine;

/// <summary>An object in the scene: a name, a transform, children and components.</summary>
public sealed class Node : Entity
{
    private static readonly List<Node> SceneRoots = [];
    private readonly List<Node> _children = [];
    private readonly List<Component> _components = [];
    private bool _active = true;
    private bool _leaving;
    private bool _asleep;

    public string Name;
    public string Tag = "";
    private int _layer;

    /// <summary>The layer, 0 to 31, by which cameras, raycasts and collisions filter.</summary>
    public int Layer
    {
        get => _layer;
        set
        {
            if (_layer == value)
                return;
            _layer = value;
            Changed?.Invoke();
        }
    }

    /// <summary>Whether the tree survives scene loads. Only the root's flag counts.</summary>
    public bool Persistent;
    public Node? Parent { get; private set; }
    public IReadOnlyList<Node> Children => _children;
    public IReadOnlyList<Component> Components => _components;
    public static IReadOnlyList<Node> Roots => SceneRoots;

    /// <summary>Whether this node and all its ancestors are active.</summary>
    public bool ActiveInScene { get; private set; }

    internal TemplateNode? Source = null;

    /// <summary>All nodes of the same template instance, by their index in the template.</summary>
    internal Node[]? Siblings = null;

    /// <summary>The node's UI rectangle, or null if it is not a UI element.</summary>
    public Rect? Rect { get; internal set; }

    /// <summary>Creates an empty node that is active at once.</summary>
    public Node(string name = "", Node? parent = null)
        : this(name)
    {
        Attach(parent);
        Refresh();
    }

    private Node(string name) => Name = name;

    /// <summary>A node that sleeps until <see cref="Awaken"/>, so that a whole tree can be built first.</summary>
    internal static Node Asleep(string name, Node? parent = null)
    {
        var node = new Node(name);
        if (parent is null)
            node._asleep = true;
        else
        {
            node.Parent = parent;
            parent._children.Add(node);
        }
        return node;
    }

    /// <summary>Attaches a sleeping tree to <c>parent</c> and wakes its active nodes.</summary>
    internal void Awaken(Node? parent, bool keepWorld = false)
    {
        _asleep = false;
        if (Parent is not null || SceneRoots.Contains(this))
            SetParent(parent, keepWorld);
        else
            Attach(parent);
        Refresh();
    }

    private void Attach(Node? parent)
    {
        Parent = parent;
        (parent?._children ?? SceneRoots).Add(this);
        Moved();
        Rect.OnAttach(this);
        parent?.ChildrenMoved();
    }

    /// <summary>
    /// The node's own active flag. <see cref="ActiveInScene"/> also takes the ancestors into account.
    /// </summary>
    public bool Active
    {
        get => _active;
        set
        {
            if (_active == value)
                return;
            _active = value;
            Refresh();
            Parent?.ChildrenMoved();
        }
    }

    private void Refresh()
    {
        bool parentIsActive = Parent is null || Parent.ActiveInScene;
        bool active = _active && !_leaving && !_asleep && parentIsActive;
        if (active == ActiveInScene)
            return;
        ActiveInScene = active;
        if (Rect is not null)
            UiSystem.Changed = true;
        // lists may grow or shrink in the callbacks, and a callback may turn this very node off again
        for (int i = 0; i < _components.Count && ActiveInScene == active; i++)
            _components[i].Refresh();
        if (_children.Count == 0)
            return;
        int count = _children.Count;
        Node[] children = ArrayPool<Node>.Shared.Rent(count);
        _children.CopyTo(children);
        for (int i = 0; i < count; i++)
            if (ActiveInScene == active && children[i].Parent == this)
                children[i].Refresh();
        Array.Clear(children, 0, count);
        ArrayPool<Node>.Shared.Return(children);
    }

    // ---- tree

    public Node Root
    {
        get
        {
            Node node = this;
            while (node.Parent is not null)
                node = node.Parent;
            return node;
        }
    }

    public void SetParent(Node? parent, bool keepWorld = true)
    {
        if (parent is not null && (parent == this || parent.IsBelow(this)))
            throw new ArgumentException($"\"{parent.Name}\" lies below \"{Name}\"");
        Vector3 position = Position;
        Quaternion rotation = Rotation;
        Vector3 scale = Scale;
        (Parent?._children ?? SceneRoots).Remove(this);
        Parent?.ChildrenMoved();
        Attach(parent);
        if (keepWorld)
        {
            Vector3 above = parent?.Scale ?? Vector3.One;
            LocalScale = new(Ratio(scale.X, above.X), Ratio(scale.Y, above.Y), Ratio(scale.Z, above.Z));
            Position = position;
            Rotation = rotation;
        }
        Refresh();

        static float Ratio(float a, float b) => b == 0 ? 0 : a / b;
    }

    public bool IsBelow(Node other)
    {
        for (Node? node = Parent; node is not null; node = node.Parent)
            if (ReferenceEquals(node, other))
                return true;
        return false;
    }

    /// <summary>The node's index among its siblings. In the UI, later siblings are drawn on top.</summary>
    public int SiblingIndex
    {
        get => (Parent?._children ?? SceneRoots).IndexOf(this);
        set
        {
            List<Node> siblings = Parent?._children ?? SceneRoots;
            siblings.Remove(this);
            siblings.Insert(Math.Clamp(value, 0, siblings.Count), this);
            Parent?.ChildrenMoved();
        }
    }

    public void MoveToFront() => SiblingIndex = 0;

    public void MoveToEnd() => SiblingIndex = int.MaxValue;

    /// <summary>For layouts: the order of the children changed, or one came or went.</summary>
    private void ChildrenMoved() => Rect?.OnChildren();

    /// <summary>The direct child of that name, or null.</summary>
    public Node? Child(string name)
    {
        foreach (Node child in _children)
            if (child.Name == name)
                return child;
        return null;
    }

    /// <summary>
    /// The first node of that name, searching this one and then its descendants depth first; or null.
    /// </summary>
    public Node? Find(string name)
    {
        if (Name == name)
            return this;
        foreach (Node child in _children)
            if (child.Find(name) is { } found)
                return found;
        return null;
    }

    /// <summary>The scene root of that name, or null.</summary>
    public static Node? FindRoot(string name)
    {
        foreach (Node root in SceneRoots)
            if (root.Name == name)
                return root;
        return null;
    }

    // ---- components

    public T Add<T>(Action<T>? before = null)
        where T : Component, new()
    {
        var component = new T();
        before?.Invoke(component);
        Add(component);
        return component;
    }

    public void Add(Component component)
    {
        component.Node = this;
        _components.Add(component);
        component.Refresh();
    }

    internal void AddAsleep(Component component)
    {
        component.Node = this;
        _components.Add(component);
    }

    internal void Remove(Component component) => _components.Remove(component);

    public T? Get<T>()
        where T : class
    {
        foreach (Component component in _components)
            if (component is T found)
                return found;
        return null;
    }

    /// <summary>
    /// The first such component on this node or below it, or null. <c>inactive</c> includes inactive nodes.
    /// </summary>
    public T? GetBelow<T>(bool inactive = false)
        where T : class => inactive || ActiveInScene ? FirstBelow<T>(inactive) : null;

    // while this node wakes, those below are active by their flags only
    private T? FirstBelow<T>(bool inactive)
        where T : class
    {
        if (Get<T>() is { } found)
            return found;
        foreach (Node child in _children)
            if ((inactive || child._active) && child.FirstBelow<T>(inactive) is { } below)
                return below;
        return null;
    }

    public T? GetAbove<T>()
        where T : class
    {
        for (Node? node = this; node is not null; node = node.Parent)
            if (node.Get<T>() is { } found)
                return found;
        return null;
    }

    /// <summary>All such components on this node and below it, in tree order.</summary>
    public List<T> GetAllBelow<T>(bool inactive = false)
        where T : class
    {
        var found = new List<T>();
        CollectBelow(found, inactive);
        return found;
    }

    public void CollectBelow<T>(List<T> into, bool inactive = false)
        where T : class
    {
        if (inactive || ActiveInScene)
            Collect(into, inactive);
    }

    private void Collect<T>(List<T> into, bool inactive)
        where T : class
    {
        foreach (Component component in _components)
            if (component is T found)
                into.Add(found);
        foreach (Node child in _children)
            if (inactive || child._active)
                child.Collect(into, inactive);
    }

    /// <summary>All such components in the scene. <c>inactive</c> includes inactive nodes.</summary>
    public static List<T> FindAll<T>(bool inactive = false)
        where T : class
    {
        var found = new List<T>();
        foreach (Node root in SceneRoots)
            root.CollectBelow(found, inactive);
        return found;
    }

    public static T? FindFirst<T>(bool inactive = false)
        where T : class
    {
        foreach (Node root in SceneRoots)
            if (root.GetBelow<T>(inactive) is { } found)
                return found;
        return null;
    }

    public void SetLayer(int layer, bool below = true)
    {
        Layer = layer;
        if (below)
            foreach (Node child in _children)
                child.SetLayer(layer);
    }

    // ---- end

    /// <summary>
    /// Detaches the node at once and destroys it at the end of the frame; from then on it compares equal to null.
    /// </summary>
    public void Destroy()
    {
        if (_leaving || Destroyed)
            return;
        Vector3 position = Position;
        Quaternion rotation = Rotation;
        (Parent?._children ?? SceneRoots).Remove(this);
        Parent?.ChildrenMoved();
        Parent = null;
        Moved();
        LocalPosition = position;
        LocalRotation = rotation;
        _leaving = true;
        Loop.Leaving.Add(this);
    }

    public void Destroy(float seconds) => Loop.After(seconds, this, Destroy);

    /// <summary>Destroys the node immediately: for scene changes and the end of the frame.</summary>
    internal void End()
    {
        if (Destroyed)
            return;
        _leaving = true;
        (Parent?._children ?? SceneRoots).Remove(this); // it may have got a new parent since
        Refresh();
        Finish();
    }

    private void Finish()
    {
        foreach (Node child in _children.ToArray())
            child.Finish();
        foreach (Component component in _components.ToArray())
            component.End();
        Destroyed = true;
    }

    // ---- place: left-handed, y up, +z forward, degrees

    private Vector3 _localPosition;
    private Vector3 _localScale = Vector3.One;
    private Vector3 _position;
    private Vector3 _scale = Vector3.One;
    private Quaternion _localRotation = Quaternion.Identity;
    private Quaternion _rotation = Quaternion.Identity;
    private bool _stale = true;

    /// <summary>A counter that grows when the world transform changes, for detecting movement.</summary>
    public int Version { get; private set; }

    /// <summary>Tells the physics that the transform or the layer has changed since it was last read.</summary>
    internal Action? Changed = null;

    private void Moved()
    {
        Version++;
        if (Rect is not null)
            UiSystem.Changed = true;
        if (_stale)
            return;
        _stale = true;
        Changed?.Invoke();
        foreach (Node child in _children)
            child.Moved();
    }

    private void Place()
    {
        if (!_stale)
            return;
        _stale = false;
        if (Parent is null)
        {
            _position = _localPosition;
            _rotation = _localRotation;
            _scale = _localScale;
            return;
        }
        Parent.Place();
        _position = Parent._position + Vector3.Transform(Parent._scale * _localPosition, Parent._rotation);
        _rotation = Parent._rotation * _localRotation;
        _scale = Parent._scale * _localScale;
    }

    public Vector3 LocalPosition
    {
        get => _localPosition;
        set
        {
            if (_localPosition == value)
                return;
            _localPosition = value;
            Moved();
            Rect?.OnMoved();
        }
    }
    public Quaternion LocalRotation
    {
        get => _localRotation;
        set
        {
            if (_localRotation == value)
                return;
            _localRotation = value;
            Moved();
        }
    }
    public Vector3 LocalScale
    {
        get => _localScale;
        set
        {
            if (_localScale == value)
                return;
            _localScale = value;
            Moved();
        }
    }
    public Vector3 LocalEuler
    {
        get => Space.Euler(_localRotation);
        set => LocalRotation = Space.Rotation(value);
    }

    public Vector3 Position
    {
        get
        {
            Place();
            return _position;
        }
        set => LocalPosition = Parent is null ? value : Parent.ToLocal(value);
    }
    public Quaternion Rotation
    {
        get
        {
            Place();
            return _rotation;
        }
        set =>
            LocalRotation = Parent is null ? value : Quaternion.Normalize(Quaternion.Inverse(Parent.Rotation) * value);
    }
    public Vector3 Euler
    {
        get => Space.Euler(Rotation);
        set => Rotation = Space.Rotation(value);
    }
    public Vector3 Scale
    {
        get
        {
            Place();
            return _scale;
        }
    }

    public Vector3 Forward
    {
        get => Vector3.Transform(Vector3.UnitZ, Rotation);
        set => Rotation = Space.LookRotation(value);
    }
    public Vector3 Up
    {
        get => Vector3.Transform(Vector3.UnitY, Rotation);
        set => Rotation = Space.FromTo(Vector3.UnitY, value);
    }
    public Vector3 Right => Vector3.Transform(Vector3.UnitX, Rotation);

    public Vector3 ToWorld(Vector3 local)
    {
        Place();
        return _position + Vector3.Transform(_scale * local, _rotation);
    }

    public Vector3 ToLocal(Vector3 world)
    {
        Place();
        Vector3 turned = Vector3.Transform(world - _position, Quaternion.Inverse(_rotation));
        return new(
            _scale.X == 0 ? 0 : turned.X / _scale.X,
            _scale.Y == 0 ? 0 : turned.Y / _scale.Y,
            _scale.Z == 0 ? 0 : turned.Z / _scale.Z
        );
    }

    /// <summary>The local-to-world matrix, for row vectors as in System.Numerics.</summary>
    public Matrix4x4 Matrix
    {
        get
        {
            Place();
            return Matrix4x4.CreateScale(_scale)
                * Matrix4x4.CreateFromQuaternion(_rotation)
                * Matrix4x4.CreateTranslation(_position);
        }
    }

    public void Translate(Vector3 by) => Position += Vector3.Transform(by, Rotation);

    public void Turn(Vector3 euler) => LocalRotation = Quaternion.Normalize(LocalRotation * Space.Rotation(euler));

    public void LookAt(Vector3 point) => Forward = point - Position;

    /// <summary>
    /// Resets the local position and rotation to zero and the scale to one. A UI element stays where its anchors put
    /// it.
    /// </summary>
    public void ResetPlace()
    {
        if (Rect is null)
            LocalPosition = Vector3.Zero;
        LocalRotation = Quaternion.Identity;
        LocalScale = Vector3.One;
    }

    /// <summary>
    /// Clones a node made from a template, with its current values. References within it point into the clone.
    /// </summary>
    public Node Copy(Node? parent = null, Action<Node>? before = null) => Template.Copy(this, parent, before);

    public override string ToString() => Parent is null ? Name : $"{Parent}/{Name}";
}
