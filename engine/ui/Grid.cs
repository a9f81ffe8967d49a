/*
 * Places children by index in a fixed raster. Across decides the number of columns for both
 * MeasureHeight and Arrange, so the measured rows match the placed ones at the same width.
 */
using System.Numerics;

namespace Engine;

/// <summary>Arranges its children in cells of equal size, row by row.</summary>
public sealed class Grid : Layout
{
    public Vector2 Cell
    {
        get;
        set
        {
            field = value;
            ContentChanged();
        }
    } = new(100);
    public Vector2 Spacing
    {
        get;
        set
        {
            field = value;
            ContentChanged();
        }
    }

    /// <summary>The number of cells in a row; 0 means as many as fit.</summary>
    public int Columns
    {
        get;
        set
        {
            field = value;
            ContentChanged();
        }
    }

    /// <summary>
    /// The last cell needs no gap after it, so one spacing is added: width 320 with cells of 100
    /// and gaps of 10 gives 330.01 / 110, so 3. The 0.01 absorbs rounding errors.
    /// </summary>
    private int Across(float width) =>
        Columns > 0 ? Columns : Math.Max(1, (int)((width - Padding.Size.X + Spacing.X + 0.01f) / (Cell.X + Spacing.X)));

    internal override float MeasureWidth()
    {
        // Without fixed columns the natural width is that of all children in one row.
        int across = Columns > 0 ? Columns : Math.Max(1, Count);
        return Padding.Size.X + across * (Cell.X + Spacing.X) - Spacing.X;
    }

    internal override float MeasureHeight(float width)
    {
        // Rounds up: 7 children in 3 columns need (7 + 2) / 3 = 3 rows.
        int across = Across(width),
            rows = (Count + across - 1) / across;
        // Without children the sum would be minus one spacing.
        return Padding.Size.Y + Math.Max(0, rows * (Cell.Y + Spacing.Y) - Spacing.Y);
    }

    internal override void Arrange()
    {
        int across = Across(Width),
            n = 0;
        // Counts no more columns than there are children, so that a single short row is aligned by
        // its real width.
        float x =
            Padding.Left
            + Math.Max(0, Width - Padding.Size.X - Math.Min(across, Count) * (Cell.X + Spacing.X) + Spacing.X)
                * Spare.X;
        for (int i = 0; Next(ref i) is { } child; n++)
            child.Arrange(
                this,
                new(
                    x + n % across * (Cell.X + Spacing.X),
                    Height - Padding.Top - Cell.Y - n / across * (Cell.Y + Spacing.Y)
                ),
                Cell
            );
    }
}
