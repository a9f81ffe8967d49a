namespace Parameters.Editor;

/// A parameter to look at on a node.
public sealed class TestPropDrawer : Component
{
    public Parameter a = new(4);
}
