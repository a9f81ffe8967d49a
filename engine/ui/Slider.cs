/*
 * Keeps a number between two bounds and draws it as a bar, a segmented bar or a switch. Changes
 * from code, tweens, pointer and keys meet in the Value setter, which rounds, clamps, stores and
 * then calls Changed. Follow turns a pointer position into a value, and Draw turns Ratio back into
 * a length with the same handle margin, so that handle and pointer agree. Set the bounds before
 * Value, since a value outside the present bounds is clamped at once.
 */
using System.Numerics;

namespace Engine;

/// <summary>A bar that shows a value between two bounds. It can be dragged if its style has a handle.</summary>
public class Slider : Control, IBeginDrag, IDrag
{
    private float _value;

    public SliderStyle Style
    {
        get;
        set
        {
            field = value;
            BlocksPointer = value.Handle > 0;
            Redraw();
            ContentChanged();
        }
    } = new();
    public float MinValue
    {
        get;
        set
        {
            field = value;
            // Passing the stored value through the setter again clamps it to the new bound and
            // calls Changed if it moves. Redraw is still needed, because Ratio can shift while the
            // value stays.
            Value = _value;
            Redraw();
        }
    }
    public float MaxValue
    {
        get;
        set
        {
            field = value;
            Value = _value;
            Redraw();
        }
    } = 1;
    public bool WholeNumbers
    {
        get;
        set
        {
            field = value;
            Value = _value;
        }
    }

    /// <summary>The side at which the minimum lies.</summary>
    public FillFrom From
    {
        get;
        set
        {
            field = value;
            Redraw();
        }
    }

    /// <summary>Called when the value changes, also from code.</summary>
    public Action<float>? Changed;

    public float Value
    {
        get => _value;
        set
        {
            if (WholeNumbers)
                value = MathF.Round(value);
            // Min and Max let MinValue lie above MaxValue, where Math.Clamp alone would throw. A
            // NaN passes through the clamp and is dropped by the next test, which also keeps
            // Changed silent when nothing changes.
            value = Math.Clamp(value, Math.Min(MinValue, MaxValue), Math.Max(MinValue, MaxValue));
            if (value == _value || float.IsNaN(value))
                return;
            _value = value;
            Redraw();
            Changed?.Invoke(value);
        }
    }
    /// <summary>
    /// Equal bounds give 0 instead of a division by zero. Reversed bounds work too: from 10 down to
    /// 0, a value of 7.5 gives -2.5 / -10 = 0.25.
    /// </summary>
    public float Ratio => MaxValue == MinValue ? 0 : Math.Clamp((_value - MinValue) / (MaxValue - MinValue), 0, 1);
    private bool IsUpright => From is FillFrom.Bottom or FillFrom.Top;

    /// <summary>The size of the filled part.</summary>
    public Vector2 FillSize => IsUpright ? new(Width, Height * Ratio) : new(Width * Ratio, Height);

    public Tween ValueTo(float value, float seconds, Ease ease = Ease.Out, bool realTime = false)
    {
        float from = _value;
        // The steps go through the setter, so Changed can run many times on the way. From 2 to 6,
        // a t of 0.5 sets 4.
        return Tween.Run(this, "value", seconds, t => Value = from + (value - from) * t, ease, realTime);
    }

    internal override float MeasureWidth() => IsUpright ? Style.Height : 160;

    internal override float MeasureHeight(float width) => IsUpright ? 160 : Style.Height;

    protected override void OnPress(Pointer pointer)
    {
        if (Style.Handle > 0)
            Follow(pointer);
    }

    void IBeginDrag.OnBeginDrag(Pointer pointer) { }

    void IDrag.OnDrag(Pointer pointer)
    {
        if (CanBeUsed && Style.Handle > 0)
            Follow(pointer);
    }

    private void Follow(Pointer pointer)
    {
        Vector2 at = ToLocal(pointer.Position) + Pivot * Size;
        // The handle's centre travels from margin to the length minus margin. With Width 100 and
        // Handle 20, X 10 gives 0, 50 gives 0.5 and 90 gives 1; positions beyond that are clamped
        // below.
        float margin = Style.Handle / 2,
            ratio = IsUpright ? (at.Y - margin) / (Height - Style.Handle) : (at.X - margin) / (Width - Style.Handle);
        if (From is FillFrom.Right or FillFrom.Top)
            ratio = 1 - ratio;
        Value = MinValue + (MaxValue - MinValue) * Math.Clamp(ratio, 0, 1);
    }

    internal override bool Uses(Vector2 way) => way.X != 0;

    internal override void OnKeys()
    {
        // For whole numbers a twentieth of the range could be rounded straight back: in 0 to 5 it
        // is 0.25, which would never leave the old value.
        float step = WholeNumbers ? 1 : (MaxValue - MinValue) / 20;
        if (Keys.Repeated(Key.Left))
            Value -= step;
        if (Keys.Repeated(Key.Right))
            Value += step;
    }

    protected override void Draw(Brush brush)
    {
        SliderStyle style = Style;
        float scale = brush.Scale,
            thick = Math.Min(MathF.Round(style.Thickness * scale), IsUpright ? brush.Size.X : brush.Size.Y),
            ratio = Ratio;
        Vector2 size = brush.Size;
        float knob = MathF.Round(style.Handle * scale),
            length = IsUpright ? size.Y : size.X;
        // With a length of 200 and a knob of 20, a ratio of 0.5 reaches 10 + 180 * 0.5 = 100 and a
        // ratio of 0 reaches 10, so the knob stays inside the bar.
        float reach = knob > 0 && !style.IsSwitch ? knob / 2 + (length - knob) * ratio : length * ratio;
        bool back = From is FillFrom.Right or FillFrom.Top;
        Color fill = style.Handle > 0 ? Shade(style.Fill * Color) : style.Fill * Color,
            track = style.Handle > 0 ? Shade(style.Track) : style.Track;
        if (style.IsSwitch)
        {
            DrawSwitch(brush, ratio, knob, Color.Mix(track, fill, ratio));
            return;
        }
        float side = MathF.Round(((IsUpright ? size.X : size.Y) - thick) / 2);
        Bar(0, length, track);
        if (style.Parts > 1)
            for (int i = 0; i < style.Parts; i++)
            {
                // With a length of 100, 4 parts and a gap of 2 at scale 1, a reach of 60 fills 0
                // to 23, 25 to 48 and 50 to 60.
                float from = length * i / style.Parts,
                    to = length * (i + 1) / style.Parts - style.PartGap * scale;
                if (reach > from)
                    Bar(from, Math.Min(to, reach), fill);
            }
        else
            Bar(0, reach, fill);
        if (knob <= 0)
            return;
        float at = back ? length - reach : reach,
            half = knob / 2,
            cut = MathF.Round(knob * 0.3f);
        Vector2 middle = IsUpright ? new(size.X / 2, at) : new(at, size.Y / 2),
            low = new(MathF.Round(middle.X - half), MathF.Round(middle.Y - half));
        Color face = Shade(Styles.All.Paper);
        brush.Shape(
            [
                low,
                low + new Vector2(knob - cut, 0),
                low + new Vector2(knob, cut),
                low + new Vector2(knob),
                low + new Vector2(0, knob),
            ],
            face,
            face
        );
        if (FocusLine is { } line)
            brush.Outline(
                [
                    low,
                    low + new Vector2(knob - cut, 0),
                    low + new Vector2(knob, cut),
                    low + new Vector2(knob),
                    low + new Vector2(0, knob),
                ],
                2,
                line
            );

        void Bar(float from, float to, Color color)
        {
            from = MathF.Round(from);
            to = MathF.Round(to);
            // Callers count from the side where the minimum lies, so the range is mirrored here: 0
            // to 30 of 100 becomes 70 to 100.
            if (back)
                (from, to) = (length - to, length - from);
            if (IsUpright)
                brush.Fill(side, from, thick, to - from, color);
            else
                brush.Fill(from, side, to - from, thick, color);
        }
    }

    /// <summary>A plate that is filled when on, with a knob that slides to the other side.</summary>
    private void DrawSwitch(Brush brush, float ratio, float knob, Color color)
    {
        Vector2 size = brush.Size;
        // A 40 by 20 switch with a knob of 14 has a margin of 3 and a travel of 20, so x runs from
        // 3 to 23. From is not consulted here.
        float margin = MathF.Round((size.Y - knob) / 2),
            x = MathF.Round(margin + (size.X - knob - margin * 2) * ratio);
        Panel.Plate(
            brush,
            color,
            color,
            FocusLine ?? Styles.All.Paper.WithAlpha(0.15f),
            FocusLine is null ? 1 : 2,
            Style.Cut,
            false
        );
        Color face = Shade(Color.Mix(Styles.All.Paper, Styles.All.Ink, ratio));
        float cut = MathF.Round(knob * 0.25f);
        brush.Shape(
            [
                new(x, margin),
                new(x + knob - cut, margin),
                new(x + knob, margin + cut),
                new(x + knob, margin + knob),
                new(x, margin + knob),
            ],
            face,
            face
        );
    }
}
