namespace Engine;

/// Shows or hides everything below without switching it off: off, it is neither drawn nor touched, but goes on running.
public sealed class Canvas : Component
{
    /// Among those with nothing above them: higher ones lie on top.
    public int Order { get; set { field = value; Interface.RootsMoved = true; } }
    internal override void OnAttach() { if (Node.Rect is { } rect) rect.Canvas = this; else Log.Error($"{Node}: a canvas needs an element"); }
}

/// Fades and blocks everything below together.
public sealed class Group : Component
{
    public float Alpha { get; set { if (field == value) return; field = value; Interface.Changed = true; } } = 1;
    /// Off: the controls below can't be used and look so.
    public bool Interactable { get; set { if (field == value) return; field = value; Interface.Changed = true; } } = true;
    /// Off: pointer and touches go through to what lies below.
    public bool Blocks = true;
    internal override void OnAttach() { if (Node.Rect is { } rect) rect.Group = this; else Log.Error($"{Node}: a group needs an element"); }
}
