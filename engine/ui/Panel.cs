using System.Numerics;

namespace Engine;

/// <summary>A background plate with an optional gradient, outline and cut corners.</summary>
public class Panel : Graphic
{
    /// <summary>Applies a named plate style. Set it before any properties that should override it.</summary>
    public PlateStyle? Style
    {
        get;
        set
        {
            field = value;
            if (value is not null)
            {
                Color = value.Color;
                Bottom = value.Bottom;
                Line = value.Line;
                LineWidth = value.LineWidth;
                Cut = value.Cut;
                CutBoth = value.CutBoth;
            }
        }
    }

    /// <summary>The gradient's bottom colour, or null for a solid fill.</summary>
    public Color? Bottom
    {
        get;
        set
        {
            field = value;
            Redraw();
        }
    }
    public Color Line
    {
        get;
        set
        {
            field = value;
            Redraw();
        }
    }
    public float LineWidth
    {
        get;
        set
        {
            field = value;
            Redraw();
        }
    } = 1;

    /// <summary>Length of the cut at the lower right corner.</summary>
    public float Cut
    {
        get;
        set
        {
            field = value;
            Redraw();
        }
    }

    /// <summary>Whether the upper left corner is cut too.</summary>
    public bool CutBoth
    {
        get;
        set
        {
            field = value;
            Redraw();
        }
    }

    public Panel()
    {
        BlocksPointer = true;
        Anchor = Anchor.Fill;
    }

    protected override void Draw(Brush brush) => Plate(brush, Color, Bottom ?? Color, Line, LineWidth, Cut, CutBoth);

    internal static void Plate(Brush brush, Color top, Color bottom, Color line, float lineWidth, float cut, bool both)
    {
        Vector2 size = brush.Size;
        float c = MathF.Min(MathF.Round(cut * brush.Scale), MathF.Min(size.X, size.Y));
        if (c <= 0)
        {
            brush.Fill(0, 0, size.X, size.Y, bottom, top);
            if (line.A > 0)
                brush.Outline(
                    [new(0, 0), new(size.X, 0), size, new(0, size.Y)],
                    MathF.Max(1, MathF.Round(lineWidth * brush.Scale)),
                    line
                );
            return;
        }
        ReadOnlySpan<Vector2> corners = both
            ? [new(0, 0), new(size.X - c, 0), new(size.X, c), size, new(c, size.Y), new(0, size.Y - c)]
            : [new(0, 0), new(size.X - c, 0), new(size.X, c), size, new(0, size.Y)];
        brush.Shape(corners, bottom, top);
        brush.Outline(corners, MathF.Max(1, MathF.Round(lineWidth * brush.Scale)), line);
    }
}
