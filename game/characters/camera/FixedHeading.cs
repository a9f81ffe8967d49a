using System.Numerics;

namespace CharacterPrefabSystem;

/// A view turns by itself; the body follows it. So the node that carries the view must not turn with the body.
public sealed class FixedHeading : Component
{
    private Node _node;

    protected override void OnFrame() => _node.Rotation = Quaternion.Identity;
    protected override void OnLateFrame() => _node.Rotation = Quaternion.Identity;
}
