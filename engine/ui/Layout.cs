using System.Numerics;

namespace Engine;

/// <summary>Base of the elements that arrange their children. Inactive and <c>Free</c> children are skipped.</summary>
public abstract class Layout : Rect
{
    public Edges Padding
    {
        get;
        set
        {
            field = value;
            ContentChanged();
        }
    }

    /// <summary>How the children are aligned when there is spare room.</summary>
    public Anchor Align
    {
        get;
        set
        {
            field = value;
            ContentChanged();
        }
    } = Anchor.TopLeft;

    protected Layout() => Anchor = Anchor.Center;

    private protected Vector2 Spare =>
        new(
            Align switch
            {
                Anchor.Top or Anchor.Center or Anchor.Bottom => 0.5f,
                Anchor.TopRight or Anchor.Right or Anchor.BottomRight => 1,
                _ => 0,
            },
            Align switch
            {
                Anchor.Left or Anchor.Center or Anchor.Right => 0.5f,
                Anchor.BottomLeft or Anchor.Bottom or Anchor.BottomRight => 1,
                _ => 0,
            }
        );

    /// <summary>The next child from this place on that takes room; its number is written back.</summary>
    private protected Rect? Next(ref int i)
    {
        for (; i < Node.Children.Count; i++)
            if (Node.Children[i] is { Active: true, Rect: { Free: false } rect })
            {
                i++;
                return rect;
            }
        return null;
    }

    private protected int Count
    {
        get
        {
            int n = 0,
                i = 0;
            while (Next(ref i) is not null)
                n++;
            return n;
        }
    }
}

/// <summary>Base of <c>Row</c> and <c>Column</c>: arranges its children along one axis.</summary>
public abstract class Line : Layout
{
    public float Spacing
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            ContentChanged();
        }
    }

    /// <summary>Whether children without a size of their own fill the row's height or the column's width.</summary>
    public bool Stretch
    {
        get;
        set
        {
            field = value;
            ContentChanged();
        }
    } = true;

    private protected float Gaps => Math.Max(0, Count - 1) * Spacing;

    /// <summary>Share that one unit of <c>Grow</c> gets of what the children leave over.</summary>
    private protected static float PerGrow(float free, float grow) => grow > 0 ? Math.Max(0, free) / grow : 0;
}
