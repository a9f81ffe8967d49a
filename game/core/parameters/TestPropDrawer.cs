namespace Parameters.Editor;

/// Holds a sample parameter on a node, for inspecting it.
public sealed class TestPropDrawer : Component
{
    public Parameter a = new(4);
}
