/*
 * Keeps an on/off state together with a knob position that follows it. A click or a submit goes
 * through Press, which flips On; the setter starts a tween that moves _knob and asks for redraws,
 * then tells Changed. Draw takes the state from _knob and not from On, so colours and shapes pass
 * gradually from one state to the other.
 */
using System.Numerics;

namespace Engine;

public enum ToggleLook
{
    Switch,
    Check,
    Bare,
}

/// <summary>
/// An on/off control, drawn as a switch or a check box. With <c>ToggleLook.Bare</c> only its children are drawn.
/// </summary>
public class Toggle : Control, IPointerClick
{
    /// <summary>
    /// 0 is off and 1 is on; values between them occur while the tween runs.
    /// </summary>
    private float _knob;

    public ToggleLook Look
    {
        get;
        set
        {
            field = value;
            Redraw();
            // The measured size depends on the look, so a redraw alone would leave the old layout.
            ContentChanged();
        }
    }

    /// <summary>Called when <c>On</c> changes, also from code.</summary>
    public Action<bool>? Changed;

    public bool On
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            // Starts from where the knob is now, so flipping it halfway turns it back without a
            // jump: switched off at 0.4, it runs from 0.4 to 0.
            float from = _knob,
                to = value ? 1 : 0;
            // The key "knob" ends a tween still running for this toggle, so two never write _knob
            // at once. With 0 seconds Run sets the end value at once, so a toggle that isn't on
            // show doesn't animate.
            Tween.Run(
                this,
                "knob",
                Node is { ActiveInScene: true } ? 0.12f : 0,
                t =>
                {
                    _knob = from + (to - from) * t;
                    Redraw();
                },
                realTime: true
            );
            Changed?.Invoke(value);
        }
    }

    public Toggle() => Sound = "Switch";

    public void Press()
    {
        // Guards only clicks and submits; code that sets On directly gets past it.
        if (!CanBeUsed)
            return;
        UiSystem.PlaySound(Sound);
        On = !On;
    }

    void IPointerClick.OnPointerClick(Pointer pointer) => Press();

    internal override void OnSubmit() => Press();

    internal override float MeasureWidth() =>
        Look switch
        {
            ToggleLook.Switch => 48,
            ToggleLook.Check => 24,
            _ => 0,
        };

    internal override float MeasureHeight(float width) =>
        Look switch
        {
            ToggleLook.Switch => 26,
            ToggleLook.Check => 24,
            _ => 0,
        };

    protected override void Draw(Brush brush)
    {
        if (Look == ToggleLook.Bare)
            return;
        Styles styles = Styles.All;
        Vector2 size = brush.Size;
        // At scale 1 a switch 26 high gets a margin of 4 and a knob of 18.
        float margin = MathF.Round(4 * brush.Scale),
            knob = size.Y - margin * 2;
        Color plate = Shade(Color.Mix(styles.Paper.WithAlpha(0.16f), styles.Accent, _knob)),
            face = Shade(Color.Mix(styles.Paper, styles.Ink, _knob));
        Panel.Plate(
            brush,
            plate,
            plate,
            FocusLine ?? styles.Paper.WithAlpha(0.15f),
            FocusLine is null ? 1 : 2,
            6,
            false
        );
        if (Look == ToggleLook.Switch)
        {
            // At 48 wide and scale 1, x runs from 4 to 26, which leaves the same margin on both
            // sides.
            float x = MathF.Round(margin + (size.X - knob - margin * 2) * _knob),
                cut = MathF.Round(knob * 0.25f);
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
        else if (_knob > 0)
        {
            // The tick is laid out on a grid of 24 by 24 and stretched to the real size; its alpha
            // follows _knob, so it fades in.
            Vector2 unit = size / 24;
            Vector2 low = new Vector2(10, 6) * unit,
                left = new Vector2(5, 11) * unit,
                right = new Vector2(19.5f, 15.5f) * unit;
            brush.Stroke(left, low, 2.6f * unit.X, face with { A = face.A * _knob });
            brush.Stroke(low, right, 2.6f * unit.X, face with { A = face.A * _knob });
        }
    }
}
