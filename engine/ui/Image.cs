/*
 * Picks one of four ways to draw, by fill direction and sprite: a pie, a plain rectangle, a sliced
 * sprite or a picture. The setters only mark the cached quads as stale, and Draw reads the
 * properties when it is next called. The sprite's own size is the natural size, so changing the
 * sprite also reports changed content to the layout.
 */
using System.Numerics;

namespace Engine;

/// <summary>
/// Draws a sprite, keeping its aspect ratio unless it is sliced or stretched. A null sprite draws plain colour.
/// </summary>
public class Image : Graphic
{
    public Sprite? Sprite
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            Redraw();
            ContentChanged();
        }
    }
    public bool Stretch
    {
        get;
        set
        {
            field = value;
            Redraw();
        }
    }

    /// <summary>Whether the sprite is drawn as a silhouette in <c>Color</c>.</summary>
    public bool Flat
    {
        get;
        set
        {
            field = value;
            Redraw();
        }
    }

    /// <summary>The visible share of the image, from 0 to 1, starting at <c>FillFrom</c>.</summary>
    public float Fill
    {
        get;
        set
        {
            // Clamped before the comparison, so that setting 1.5 on a full image causes no redraw.
            value = Math.Clamp(value, 0, 1);
            if (field == value)
                return;
            field = value;
            Redraw();
        }
    } = 1;
    public FillFrom FillFrom
    {
        get;
        set
        {
            field = value;
            Redraw();
        }
    }

    internal override float MeasureWidth() => Sprite?.Size.X ?? 0;

    internal override float MeasureHeight(float width) => Sprite?.Size.Y ?? 0;

    protected override void Draw(Brush brush)
    {
        Vector2 room = brush.Size;
        // The visible part in fractions of the image, with y counting up from the bottom. From the
        // top at 0.25 it spans y 0.75 to 1.
        Box part = FillFrom switch
        {
            FillFrom.Right => new(new(1 - Fill, 0), Vector2.One),
            FillFrom.Bottom => new(Vector2.Zero, new(1, Fill)),
            FillFrom.Top => new(new(0, 1 - Fill), Vector2.One),
            _ => new(Vector2.Zero, new(Fill, 1)),
        };
        // A full clock needs no pie and falls through to the normal drawing.
        if (FillFrom == FillFrom.Clock && Fill < 1)
            brush.Pie(Sprite, Fill, Color);
        else if (Sprite is null)
            brush.Fill(room.X * part.Min.X, room.Y * part.Min.Y, room.X * part.Size.X, room.Y * part.Size.Y, Color);
        else if (Sprite.Slice != default)
            brush.Sliced(Sprite, 0, 0, room.X, room.Y, Color);
        else
        {
            // The smaller ratio lets the whole sprite fit: 100 x 50 in a room of 80 x 80 is scaled
            // by 0.8 to 80 x 40, with 20 left above and below.
            Vector2 size = Stretch ? room : Sprite.Size * Math.Min(room.X / Sprite.Size.X, room.Y / Sprite.Size.Y);
            Vector2 corner = (room - size) / 2;
            // Position and size are rounded to whole pixels, and a null part means the whole
            // picture.
            brush.Picture(
                Sprite,
                MathF.Round(corner.X),
                MathF.Round(corner.Y),
                MathF.Round(size.X),
                MathF.Round(size.Y),
                Color,
                Flat,
                Fill < 1 ? part : null
            );
        }
    }
}
