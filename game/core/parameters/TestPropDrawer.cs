namespace Parameters.Editor;

/// <summary>Holds a sample parameter on a node, for inspecting it.</summary>
[Dormant("A developer aid, put on a node by hand.")]
public sealed class TestPropDrawer : Component
{
    public Parameter a = new(4);
}
