/*
 * Edits one line of text with keys, pointer and clipboard. Typing, pasting and deleting go through
 * ReplaceSelection, which places the caret and then assigns Text; the setter filters the value,
 * keeps caret and anchor in range and calls Changed. Changes of text, hint or style just mark the
 * TextBlock as unread, and Read lays it out again before it is measured or drawn. Draw also
 * settles the sideways shift, which LetterAt needs to map a pointer to a letter.
 */
namespace Engine;

/// <summary>A single-line text field with caret, selection and clipboard.</summary>
public class TextInput : Control, IBeginDrag, IDrag
{
    private const float Blink = 0.5f;
    private static readonly Key[] Moves = [Key.Left, Key.Right, Key.Home, Key.End];
    private readonly TextBlock _block = new();
    /// <summary>
    /// Caret and anchor are positions between letters, from 0 to Text.Length. The selection lies
    /// between them in either order, and there is none when they are equal.
    /// </summary>
    private int _caret;
    private int _anchor;
    private float _shift;
    private double _since;
    /// <summary>
    /// Starts at -1 so that a press at time 0 is not taken for the second of a double press.
    /// </summary>
    private double _lastPress = -1;
    private bool _unread = true;

    public string Text
    {
        get;
        set
        {
            value = Allowed(value ?? "");
            if (field == value)
                return;
            field = value;
            // Both are pulled in before Changed runs, so a handler that reads Selected does not
            // slice past the end of a shorter text.
            _caret = Math.Min(_caret, value.Length);
            _anchor = Math.Min(_anchor, value.Length);
            Reread();
            Changed?.Invoke(value);
        }
    } = "";

    /// <summary>The localisation key of the hint that is shown while the field is empty.</summary>
    public string Placeholder
    {
        get;
        set
        {
            field = value;
            Reread();
        }
    } = "";

    /// <summary>The maximum number of characters; 0 means no limit.</summary>
    public int CharacterLimit;
    public TextStyle Style
    {
        get;
        set
        {
            field = value;
            Reread();
        }
    } = new();
    public float Padding
    {
        get;
        set
        {
            field = value;
            Redraw();
        }
    } = 12;

    /// <summary>Called whenever the text changes, also from code.</summary>
    public Action<string>? Changed;

    /// <summary>Called when Enter is pressed.</summary>
    public Action<string>? Submit;

    public TextInput() => Sound = "";

    private string Allowed(string text)
    {
        if (text.AsSpan().IndexOfAnyInRange('\0', '\u001F') >= 0)
            text = new([.. text.Where(c => c >= ' ')]);
        if (CharacterLimit <= 0 || text.Length <= CharacterLimit)
            return text;
        // A surrogate pair is not split: with a limit of 3, two letters and an emoji are cut to
        // the two letters.
        int end = char.IsHighSurrogate(text[CharacterLimit - 1]) ? CharacterLimit - 1 : CharacterLimit;
        return text[..end];
    }

    private void Reread()
    {
        _unread = true;
        Redraw();
    }

    private void Read()
    {
        if (!_unread)
            return;
        _unread = false;
        string shown =
            Text != "" ? Text
            : Placeholder != "" ? Texts.Get(Placeholder)
            : "";
        // Without tags and capitals, letter i of the block is Text[i], which the width sums rely
        // on. While Text is empty the block holds the hint, so those sums stop at Text.Length.
        _block.Set(shown, Style.Size, Style.Weight, Style.Spacing, rich: false, capitals: false);
        _block.Break(float.MaxValue);
    }

    internal override void Reword() => Reread();

    // ---- editing

    private int From => Math.Min(_caret, _anchor);
    private int To => Math.Max(_caret, _anchor);
    public string Selected => Text[From..To];

    public void SelectAll()
    {
        _anchor = 0;
        _caret = Text.Length;
        Redraw();
    }

    private void ReplaceSelection(string written)
    {
        int from = From;
        // With a limit of 10, a text of 8 and 2 letters selected, 10 - (8 - 2) = 4 new letters
        // fit.
        int room = CharacterLimit - (Text.Length - (To - from));
        if (CharacterLimit > 0 && written.Length > room)
            written = written[..Math.Max(0, room)];
        string text = Text[..from] + written + Text[To..];
        // From and To derive from these fields, so the new text is built first. The caret is set
        // before Text, so that Changed already sees it in its final place.
        _caret = _anchor = from + written.Length;
        Text = text;
        _since = Clock.RealTime;
        Redraw();
    }

    private void Move(int to, bool select)
    {
        _caret = Math.Clamp(to, 0, Text.Length);
        if (!select)
            _anchor = _caret;
        _since = Clock.RealTime;
        Redraw();
    }

    /// <summary>One letter or one word further.</summary>
    private int Step(int at, int by, bool word)
    {
        // Moves at least once, then on to the next stop. The ends are not tested, as there is no
        // letter to look at there. In "ab cd", a word step left from 5 stops at 3, where c follows
        // a space.
        do at += by;
        while (at > 0 && at < Text.Length && !IsCaretStop(at, word));
        return Math.Clamp(at, 0, Text.Length);
    }

    private bool IsCaretStop(int at, bool word) => !char.IsLowSurrogate(Text[at]) && (!word || StartsWord(at));

    private bool StartsWord(int at) => char.IsWhiteSpace(Text[at - 1]) && !char.IsWhiteSpace(Text[at]);

    internal override void OnFocused(bool focused)
    {
        base.OnFocused(focused);
        _since = Clock.RealTime;
        if (!focused)
            _anchor = _caret;
        else if (UiSystem.FocusShown)
            Move(Text.Length, select: false);
    }

    /// <summary>On macOS, the command key does what Ctrl does elsewhere.</summary>
    private static bool IsCommandHeld =>
        OperatingSystem.IsMacOS() && (Keys.Held(Key.LeftSuper) || Keys.Held(Key.RightSuper));

    internal override void OnKeys()
    {
        bool control = Keys.Held(Key.LeftControl) || Keys.Held(Key.RightControl) || IsCommandHeld,
            shift = Keys.Held(Key.LeftShift) || Keys.Held(Key.RightShift);
        if (control)
        {
            Key cut = KeyLayout.KeyOf('X');
            if (Keys.Pressed(KeyLayout.KeyOf('A')))
                SelectAll();
            // Copying has to come before the cut below, which removes the selection.
            if ((Keys.Pressed(KeyLayout.KeyOf('C')) || Keys.Pressed(cut)) && From < To)
                Machine.Clipboard = Selected;
            if (Keys.Pressed(cut) && From < To)
                ReplaceSelection("");
            if (Keys.Repeated(KeyLayout.KeyOf('V')))
                ReplaceSelection(Allowed(Machine.Clipboard ?? ""));
        }
        else if (Keys.Typed != "")
            ReplaceSelection(Allowed(Keys.Typed));
        foreach (Key key in Moves)
            if (Keys.Repeated(key))
                Move(
                    key switch
                    {
                        Key.Left => From < To && !shift ? From : Step(_caret, -1, control),
                        Key.Right => From < To && !shift ? To : Step(_caret, 1, control),
                        Key.Home => 0,
                        _ => Text.Length,
                    },
                    shift
                );
        if (Keys.Repeated(Key.Backspace) && (From < To || _caret > 0))
        {
            // With nothing selected, the letter, or the word if control is held, is selected
            // first, so one path deletes both cases.
            if (From == To)
                _anchor = Step(_caret, -1, control);
            ReplaceSelection("");
        }
        if (Keys.Repeated(Key.Delete) && (From < To || _caret < Text.Length))
        {
            if (From == To)
                _anchor = Step(_caret, 1, control);
            ReplaceSelection("");
        }
        if (Keys.Pressed(Key.Enter))
            Submit?.Invoke(Text);
        // Asks for a redraw just when the blink phase differs from what Draw last painted. At 0.7
        // seconds after the last move the caret is hidden, at 1.2 it shows again.
        if (((Clock.RealTime - _since) % (Blink * 2) < Blink) != _caretShown)
            Redraw();
    }

    private bool _caretShown;

    protected override void OnPress(Pointer pointer)
    {
        bool twice = Clock.RealTime - _lastPress < 0.35;
        _lastPress = Clock.RealTime;
        if (twice)
            SelectAll();
        else
            Move(LetterAt(pointer), Keys.Held(Key.LeftShift));
    }

    void IBeginDrag.OnBeginDrag(Pointer pointer) { }

    void IDrag.OnDrag(Pointer pointer)
    {
        if (CanBeUsed)
            Move(LetterAt(pointer), select: true);
    }

    private int LetterAt(Pointer pointer)
    {
        Read();
        float x = ToLocal(pointer.Position).X + Pivot.X * Width - Padding + _shift,
            at = 0;
        for (int i = 0; i < Text.Length; i++)
        {
            float width = _block.WidthOf(i);
            // Picks the nearer side of a letter: with letters 10 wide, an x of 14 gives position 1
            // and 16 gives 2.
            if (x < at + width / 2)
                return i;
            at += width;
        }
        return Text.Length;
    }

    private float Before(int letter)
    {
        float sum = 0;
        for (int i = 0; i < Math.Min(letter, Text.Length); i++)
            sum += _block.WidthOf(i);
        return sum;
    }

    // ---- look

    internal override float MeasureWidth() => 240;

    internal override float MeasureHeight(float width) => 40;

    protected override void Draw(Brush brush)
    {
        Read();
        Styles styles = Styles.All;
        float scale = brush.Scale,
            room = Width - Padding * 2,
            caret = Before(_caret);
        Color line = IsFocused ? styles.Accent : Shade(styles.Paper.WithAlpha(0.2f + 0.2f * Lit));
        Panel.Plate(brush, Shade(styles.Ink.WithAlpha(0.6f)), Shade(styles.Ink.WithAlpha(0.6f)), line, 1, 8, false);
        // Moves the text no further than needed to keep the caret visible, and leaves no gap after
        // its end. With a room of 100, a caret at 150 and a text of 200, the shift stays between
        // 50 and 100. Without focus the start is shown.
        _shift = IsFocused
            ? Math.Clamp(_shift, Math.Max(0, caret - room), Math.Max(0, Math.Min(caret, _block.LongestLine - room)))
            : 0;
        // The clip is a pixel wider on both sides, which leaves some room for a caret at the edge.
        // Widen restores the former box at the end, so do not return in between.
        Box before = brush.Narrow(Padding * scale - 1, 0, room * scale + 2, brush.Size.Y);
        float high = MathF.Round(Style.Size * 1.4f * scale),
            y = MathF.Round((brush.Size.Y - high) / 2);
        if (From < To && IsFocused)
            brush.Fill(
                (Padding - _shift + Before(From)) * scale,
                y,
                (Before(To) - Before(From)) * scale,
                high,
                styles.Accent.WithAlpha(0.35f)
            );
        _block.Draw(
            brush,
            Padding - _shift,
            brush.Size.Y - (Height - _block.Height) / 2 * scale,
            _block.LongestLine,
            0,
            Shade(Text == "" ? styles.Muted : Style.Color)
        );
        _caretShown = (Clock.RealTime - _since) % (Blink * 2) < Blink;
        if (IsFocused && _caretShown)
            brush.Fill(
                MathF.Round((Padding - _shift + caret) * scale),
                y,
                MathF.Max(1, MathF.Round(1.5f * scale)),
                high,
                styles.Accent
            );
        brush.Widen(before);
    }
}
