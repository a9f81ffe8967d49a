using System.Numerics;

namespace Engine;

/// Base of the elements that arrange their children. Inactive and `Free` children are skipped.
public abstract class Layout : Rect
{
    public Edges Padding { get; set { field = value; ContentChanged(); } }
    /// How the children are aligned when there is spare room.
    public Anchor Align { get; set { field = value; ContentChanged(); } } = Anchor.TopLeft;

    protected Layout() => Anchor = Anchor.Center;

    private protected Vector2 Spare => new(
        Align switch { Anchor.Top or Anchor.Center or Anchor.Bottom => 0.5f, Anchor.TopRight or Anchor.Right or Anchor.BottomRight => 1, _ => 0 },
        Align switch { Anchor.Left or Anchor.Center or Anchor.Right => 0.5f, Anchor.BottomLeft or Anchor.Bottom or Anchor.BottomRight => 1, _ => 0 });

    /// The next child from this place on that takes room; its number is written back.
    private protected Rect? Next(ref int i)
    {
        for (; i < Node.Children.Count; i++)
            if (Node.Children[i] is { Active: true, Rect: { Free: false } rect }) { i++; return rect; }
        return null;
    }
    private protected int Count { get { int n = 0, i = 0; while (Next(ref i) is not null) n++; return n; } }
}

/// Base of `Row` and `Column`: arranges its children along one axis.
public abstract class Line : Layout
{
    public float Spacing { get; set { if (field == value) return; field = value; ContentChanged(); } }
    /// Whether children without a size of their own fill the row's height or the column's width.
    public bool Stretch { get; set { field = value; ContentChanged(); } } = true;

    private protected float Gaps => Math.Max(0, Count - 1) * Spacing;
    /// Share that one unit of `Grow` gets of what the children leave over.
    private protected static float PerGrow(float free, float grow) => grow > 0 ? Math.Max(0, free) / grow : 0;
}
