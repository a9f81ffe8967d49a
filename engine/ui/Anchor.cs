namespace Engine;

/// <summary>
/// Where an element is attached to its parent: a corner, the centre, a side's middle, a whole side or all of it.
/// </summary>
public enum Anchor
{
    TopLeft,
    Top,
    TopRight,
    Left,
    Center,
    Right,
    BottomLeft,
    Bottom,
    BottomRight,
    TopEdge,
    LeftEdge,
    RightEdge,
    BottomEdge,
    Fill,
}
