using System.Numerics;

namespace Engine;

/// An element that shows something.
public abstract class Graphic : Rect
{
    internal readonly Quads Quads = new();
    private Box _clip;
    private float _drawnAlpha = -1, _drawnScale, _sink;
    private int _version, _atlas = -1;
    private Vector2 _drawnSize;
    private bool _stale = true;

    public Color Color { get; set { if (field == value) return; field = value; Redraw(); } } = Color.White;
    public float Alpha { get => Color.A; set => Color = Color.WithAlpha(value); }

    protected Graphic() => Anchor = Anchor.Center;

    /// What it shows is another thing now.
    protected internal void Redraw() { _stale = true; Interface.Changed = true; }
    protected abstract void Draw(Brush brush);

    internal Quads Drawn(Brush brush, Box clip, float alpha, float sink)
    {
        int version = Node.Version;
        if (_stale || version != _version || _drawnSize != Size || _drawnScale != Interface.Scale || alpha != _drawnAlpha || sink != _sink || _atlas != Atlas.Version || clip.Min != _clip.Min || clip.Max != _clip.Max)
        {
            (_stale, _version, _drawnSize, _drawnScale, _drawnAlpha, _sink, _atlas, _clip) = (false, version, Size, Interface.Scale, alpha, sink, Atlas.Version, clip);
            brush.Begin(this, Quads, clip, alpha, sink);
            if (brush.Size.X > 0 && brush.Size.Y > 0) Draw(brush);
        }
        return Quads;
    }
}

public enum FillFrom { Left, Right, Bottom, Top, Clock }

/// A picture, whole in its room unless it is sliced or told to stretch. Without one, plain colour.
public class Image : Graphic
{
    public Sprite? Sprite { get; set { if (field == value) return; field = value; Redraw(); ContentChanged(); } }
    public bool Stretch { get; set { field = value; Redraw(); } }
    /// One colour in place of the picture's own.
    public bool Flat { get; set { field = value; Redraw(); } }
    /// 0 to 1: how much of it shows, and from where.
    public float Fill { get; set { value = Math.Clamp(value, 0, 1); if (field == value) return; field = value; Redraw(); } } = 1;
    public FillFrom FillFrom { get; set { field = value; Redraw(); } }

    internal override float MeasureWidth() => Sprite?.Size.X ?? 0;
    internal override float MeasureHeight(float width) => Sprite?.Size.Y ?? 0;

    protected override void Draw(Brush brush)
    {
        Vector2 room = brush.Size;
        Box part = FillFrom switch
        {
            FillFrom.Right => new(new(1 - Fill, 0), Vector2.One),
            FillFrom.Bottom => new(Vector2.Zero, new(1, Fill)),
            FillFrom.Top => new(new(0, 1 - Fill), Vector2.One),
            _ => new(Vector2.Zero, new(Fill, 1)),
        };
        if (FillFrom == FillFrom.Clock && Fill < 1) brush.Pie(Sprite, Fill, Color);
        else if (Sprite is null) brush.Fill(room.X * part.Min.X, room.Y * part.Min.Y, room.X * part.Size.X, room.Y * part.Size.Y, Color);
        else if (Sprite.Slice != default) brush.Sliced(Sprite, 0, 0, room.X, room.Y, Color);
        else
        {
            Vector2 size = Stretch ? room : Sprite.Size * Math.Min(room.X / Sprite.Size.X, room.Y / Sprite.Size.Y);
            Vector2 corner = (room - size) / 2;
            brush.Picture(Sprite, MathF.Round(corner.X), MathF.Round(corner.Y), MathF.Round(size.X), MathF.Round(size.Y), Color, Flat, Fill < 1 ? part : null);
        }
    }
}
