using System.Numerics;

namespace Engine;

/// <summary>Base of the UI elements that draw something. Caches its quads until its look changes.</summary>
public abstract class Graphic : Rect
{
    internal readonly Quads Quads = new();
    private DrawState _drawnWith;
    private bool _stale = true;

    public Color Color
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            Redraw();
        }
    } = Color.White;
    public float Alpha
    {
        get => Color.A;
        set => Color = Color.WithAlpha(value);
    }

    protected Graphic() => Anchor = Anchor.Center;

    /// <summary>Marks the cached quads as stale, so that <c>Draw</c> is called again.</summary>
    protected internal void Redraw()
    {
        _stale = true;
        UiSystem.Changed = true;
    }

    protected abstract void Draw(Brush brush);

    /// <summary>Everything outside the element's own properties that its cached quads depend on.</summary>
    private readonly record struct DrawState(
        int NodeVersion,
        int AtlasVersion,
        Vector2 Size,
        float Scale,
        float Alpha,
        float Sink,
        Vector2 ClipMin,
        Vector2 ClipMax
    );

    internal Quads Drawn(Brush brush, Box clip, float alpha, float sink)
    {
        var state = new DrawState(Node.Version, Atlas.Version, Size, UiSystem.Scale, alpha, sink, clip.Min, clip.Max);
        if (_stale || state != _drawnWith)
        {
            _stale = false;
            _drawnWith = state;
            brush.Begin(this, Quads, clip, alpha, sink);
            if (brush.Size.X > 0 && brush.Size.Y > 0)
                Draw(brush);
        }
        return Quads;
    }
}
