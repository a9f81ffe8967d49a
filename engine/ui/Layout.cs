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

public sealed class Row : Line
{
    internal override float MeasureWidth()
    {
        float sum = Padding.Size.X + Gaps;
        for (int i = 0; Next(ref i) is { } child;) sum += child.NaturalWidth;
        return sum;
    }
    internal override float MeasureHeight(float width)
    {
        float most = 0, share = Share(width);
        for (int i = 0; Next(ref i) is { } child;) most = Math.Max(most, child.NaturalHeight(child.NaturalWidth + child.Grow * share));
        return most + Padding.Size.Y;
    }
    private float Share(float width)
    {
        float grow = 0;
        for (int i = 0; Next(ref i) is { } child;) grow += child.Grow;
        return grow == 0 ? 0 : PerGrow(width - MeasureWidth(), grow);
    }
    internal override void Arrange()
    {
        float share = Share(Width), room = Height - Padding.Size.Y, x = Padding.Left;
        if (share == 0) x += (Width - MeasureWidth()) * Spare.X;
        for (int i = 0; Next(ref i) is { } child;)
        {
            float width = child.NaturalWidth + child.Grow * share;
            float height = Stretch && !child.HasHeight ? room : child.NaturalHeight(width);
            child.Arrange(this, new(x, Padding.Bottom + (room - height) * (1 - Spare.Y)), new(width, height));
            x += width + Spacing;
        }
    }
}

public sealed class Column : Line
{
    private float WidthOf(Rect child, float room) => Stretch && !child.HasWidth ? room : child.NaturalWidth;

    internal override float MeasureWidth()
    {
        float most = 0;
        for (int i = 0; Next(ref i) is { } child;) most = Math.Max(most, child.NaturalWidth);
        return most + Padding.Size.X;
    }
    internal override float MeasureHeight(float width)
    {
        float sum = Padding.Size.Y + Gaps, room = width - Padding.Size.X;
        for (int i = 0; Next(ref i) is { } child;) sum += child.NaturalHeight(WidthOf(child, room));
        return sum;
    }
    internal override void Arrange()
    {
        float grow = 0, room = Width - Padding.Size.X, free = Height - MeasureHeight(Width), y = Height - Padding.Top;
        for (int i = 0; Next(ref i) is { } child;) grow += child.Grow;
        float share = PerGrow(free, grow);
        if (share == 0) y -= free * Spare.Y;
        for (int i = 0; Next(ref i) is { } child;)
        {
            float width = WidthOf(child, room), height = child.NaturalHeight(width) + child.Grow * share;
            child.Arrange(this, new(Padding.Left + (room - width) * Spare.X, y - height), new(width, height));
            y -= height + Spacing;
        }
    }
}

/// Arranges its children in cells of equal size, row by row.
public sealed class Grid : Layout
{
    public Vector2 Cell { get; set { field = value; ContentChanged(); } } = new(100);
    public Vector2 Spacing { get; set { field = value; ContentChanged(); } }
    /// The number of cells in a row; 0 means as many as fit.
    public int Columns { get; set { field = value; ContentChanged(); } }

    private int Across(float width) => Columns > 0 ? Columns : Math.Max(1, (int)((width - Padding.Size.X + Spacing.X + 0.01f) / (Cell.X + Spacing.X)));

    internal override float MeasureWidth()
    {
        int across = Columns > 0 ? Columns : Math.Max(1, Count);
        return Padding.Size.X + across * (Cell.X + Spacing.X) - Spacing.X;
    }
    internal override float MeasureHeight(float width)
    {
        int across = Across(width), rows = (Count + across - 1) / across;
        return Padding.Size.Y + Math.Max(0, rows * (Cell.Y + Spacing.Y) - Spacing.Y);
    }
    internal override void Arrange()
    {
        int across = Across(Width), n = 0;
        float x = Padding.Left + Math.Max(0, Width - Padding.Size.X - Math.Min(across, Count) * (Cell.X + Spacing.X) + Spacing.X) * Spare.X;
        for (int i = 0; Next(ref i) is { } child; n++)
            child.Arrange(this, new(x + n % across * (Cell.X + Spacing.X), Height - Padding.Top - Cell.Y - n / across * (Cell.Y + Spacing.Y)), Cell);
    }
}
