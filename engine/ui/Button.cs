namespace Engine;

/// <summary>A clickable plate with an optional icon, text and child elements.</summary>
public class Button : Control, IPointerClick
{
    private readonly TextBlock _block = new();
    private string _text = "";
    private string _key = "";
    private bool _unread = true;

    /// <summary>Called when the button is pressed. Add listeners with +=; assigning null removes them all.</summary>
    public Action? Click;

    /// <summary>A row of a list: an arrow key that leads here from a neighbouring row also presses it.</summary>
    public bool FollowsArrows;

    public ButtonStyle Style
    {
        get;
        set
        {
            field = value;
            _unread = true;
            Redraw();
            ContentChanged();
        }
    } = new();
    public Sprite? Icon
    {
        get;
        set
        {
            field = value;
            Redraw();
            ContentChanged();
        }
    }

    /// <summary>Whether the button is drawn as the selected one of a group, like an active tab.</summary>
    public bool Chosen
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            Redraw();
        }
    }
    public string Text
    {
        get => _text;
        set
        {
            _key = "";
            Show(value ?? "");
        }
    }

    /// <summary>The localisation key of the text. The text follows the language until <c>Text</c> is set.</summary>
    public string Key
    {
        get => _key;
        set
        {
            _key = value ?? "";
            Show(Texts.Get(_key));
        }
    }

    internal override void Reword()
    {
        if (_key != "")
            Show(Texts.Get(_key));
    }

    private void Show(string text)
    {
        if (_text == text)
            return;
        _text = text;
        _unread = true;
        Redraw();
        ContentChanged();
    }

    /// <summary>Acts like a click, if the button can be used.</summary>
    public void Press()
    {
        if (!CanBeUsed)
            return;
        UiSystem.PlaySound(Sound);
        OnClick();
        Click?.Invoke();
    }

    protected virtual void OnClick() { }

    void IPointerClick.OnPointerClick(Pointer pointer) => Press();

    internal override void OnSubmit() => Press();

    private void Read()
    {
        if (!_unread)
            return;
        _unread = false;
        TextStyle letters = Style.Letters;
        _block.Set(_text, letters.Size, letters.Weight, letters.Spacing, rich: true, letters.Capitals);
        _block.Break(float.MaxValue);
    }

    private float IconSize => Icon is null ? 0 : Style.Icon;
    private float Gap => Icon is null || _text == "" ? 0 : Style.Gap;

    internal override float MeasureWidth()
    {
        Read();
        return MathF.Ceiling(Style.Padding * 2 + IconSize + Gap + _block.LongestLine);
    }

    internal override float MeasureHeight(float width) => Style.Height;

    protected override void Draw(Brush brush)
    {
        PlateStyle plate = Style.PlateFor(Chosen);
        Color top = Shade(plate.Color * Color),
            bottom = Shade((plate.Bottom ?? plate.Color) * Color);
        // a button without a plate still answers the pointer
        if (plate.Color.A == 0 && Lit > 0)
            brush.Fill(0, 0, brush.Size.X, brush.Size.Y, Styles.All.Paper.WithAlpha(0.07f * Lit * Color.A));
        Panel.Plate(
            brush,
            top,
            bottom,
            FocusLine ?? Shade(plate.Line),
            FocusLine is null ? plate.LineWidth : 2,
            plate.Cut,
            plate.CutBoth
        );
        if (_text == "" && Icon is null)
            return;
        Read();
        Color color = Shade(
            (Chosen && Style.ChosenPlate != "" ? Style.ChosenColor : Style.Color) * Color,
            letters: true
        );
        float content = IconSize + Gap + _block.LongestLine,
            room = Width - Style.Padding * 2;
        float across =
            Style.Align is Anchor.Left ? 0
            : Style.Align is Anchor.Right ? 1
            : 0.5f;
        float x = Style.Padding + Math.Max((room - content) * across, (room - content) / 2 * (room < content ? 1 : 0)),
            scale = brush.Scale;
        if (Icon is { } icon)
        {
            float size = MathF.Round(IconSize * scale);
            brush.Picture(
                icon,
                MathF.Round(x * scale),
                MathF.Round((brush.Size.Y - size) / 2),
                size,
                size,
                color,
                flat: true
            );
            x += IconSize + Gap;
        }
        _block.Draw(brush, x, brush.Size.Y - (Height - _block.Height) / 2 * scale, _block.LongestLine, 0, color);
    }
}
