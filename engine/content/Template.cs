using System.Numerics;

namespace Engine;

internal sealed class TemplateNode;

/// A tree of nodes in a file. Each instantiation makes a living copy, named after it plus " (copy)".
public sealed class Template
{
    public const string CopySuffix = " (copy)";
    public required string Path { get; init; }
    public string Name => System.IO.Path.GetFileName(Path);

    /// The whole tree with its fields, then `before`, then everything active wakes; all before it returns.
    public Node Instantiate(Node? parent = null, Action<Node>? before = null) => throw new NotImplementedException();

    public Node Instantiate(Vector3 position, Quaternion rotation, Node? parent = null, Action<Node>? before = null) =>
        Instantiate(parent, node =>
        {
            (node.LocalPosition, node.LocalRotation) = (position, rotation);
            before?.Invoke(node);
        });

    internal void InstantiateScene() => throw new NotImplementedException();
    internal static Node Copy(Node original, Node? parent, Action<Node>? before) => throw new NotImplementedException();
}
