namespace Parameters.Editor;

/// A parameter to look at on a node.
[Dormant("A developer aid, put on a node by hand.")]
public sealed class TestPropDrawer : Component
{
    public Parameter a = new(4);
}
