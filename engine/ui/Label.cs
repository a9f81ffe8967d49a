/*
 * Feeds its text and font settings into one TextBlock, which both measuring and drawing use.
 * Setters that affect the text's size go through Reread, which marks the block as out of date,
 * asks for a redraw and reports changed content; those that affect just the look only ask for a
 * redraw. Read then refills the block when it is next needed. Each user calls Read first and Break
 * second, because the block keeps the line breaks of whoever used it last.
 */
namespace Engine;

/// <summary>Draws text, on one line or wrapped to its width.</summary>
public class Label : Graphic
{
    private readonly TextBlock _block = new();
    /// <summary>
    /// Whether _block has to be filled again before the next use at normal size.
    /// </summary>
    private bool _unread = true;

    private string _text = "";
    /// <summary>
    /// Empty when the text was set directly, which makes Reword leave it alone.
    /// </summary>
    private string _key = "";

    /// <summary>Applies a named text style. Set it before any properties that should override it.</summary>
    public TextStyle? Style
    {
        get;
        set
        {
            field = value;
            // Clearing the style keeps the values that the last one set.
            if (value is null)
                return;
            FontSize = value.Size;
            Weight = value.Weight;
            Spacing = value.Spacing;
            Capitals = value.Capitals;
            Color = value.Color;
            Shadow = value.Shadow;
        }
    }
    public string Text
    {
        get => _text;
        set
        {
            // Forgets the key first, or the next change of language would replace this text.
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
        // Showing the same text again costs no new layout.
        if (_text == text)
            return;
        _text = text;
        Reread();
    }

    public float FontSize
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            Reread();
        }
    } = 15;
    public Weight Weight
    {
        get;
        set
        {
            field = value;
            Reread();
        }
    } = Weight.Medium;

    /// <summary>Extra space between letters, as a fraction of the font size.</summary>
    public float Spacing
    {
        get;
        set
        {
            field = value;
            Reread();
        }
    }
    public bool Capitals
    {
        get;
        set
        {
            field = value;
            Reread();
        }
    }

    /// <summary>Whether rich-text tags are interpreted. Turn it off for text that players typed.</summary>
    public bool Rich
    {
        get;
        set
        {
            field = value;
            Reread();
        }
    } = true;

    /// <summary>
    /// Whether inline sprites are drawn in the text's colour, for backgrounds that would hide their own.
    /// </summary>
    public bool Flat
    {
        get;
        set
        {
            field = value;
            Redraw();
        }
    }
    public bool Wrap
    {
        get;
        set
        {
            field = value;
            Reread();
        }
    } = true;

    /// <summary>Whether the font shrinks to fit the text into the label's width.</summary>
    public bool Fit
    {
        get;
        set
        {
            field = value;
            Reread();
        }
    }
    public Anchor Align
    {
        get;
        set
        {
            // Alignment moves the text but doesn't change its measured size, so no Reread is
            // needed.
            field = value;
            Redraw();
        }
    } = Anchor.Left;

    /// <summary>The colour of the drop shadow, for text over a picture.</summary>
    public Color Shadow
    {
        get;
        set
        {
            field = value;
            Redraw();
        }
    }

    private void Reread()
    {
        _unread = true;
        Redraw();
        ContentChanged();
    }

    private void Read(float scale = 1)
    {
        if (!_unread && scale == 1)
            return;
        // A scaled fill leaves the block marked as unread, so the next plain Read restores the
        // full font size. Otherwise measuring after a shrunken draw would report too small a size.
        _unread = scale != 1;
        _block.Set(Text, FontSize * scale, Weight, Spacing, Rich, Capitals);
    }

    internal override float MeasureWidth()
    {
        Read();
        _block.Break(float.MaxValue);
        // Rounds up to a quarter unit and adds another, so the label is a little wider than its
        // longest line: 50.1 becomes 50.25 + 0.25 = 50.5.
        return MathF.Ceiling(_block.LongestLine * 4) / 4 + 0.25f;
    }

    internal override float MeasureHeight(float width)
    {
        Read();
        // With Fit the text shrinks instead of wrapping, so it is kept free of width-based breaks.
        _block.Break(Wrap && !Fit ? width : float.MaxValue);
        // Empty text still takes up one line: 15 * 1.25 = 18.75 at the default size.
        return Math.Max(_block.Height, FontSize * FontMetrics.LineHeight);
    }

    /// <summary>
    /// Line breaks, shrinking and alignment all depend on the label's size.
    /// </summary>
    protected override void OnResize() => Redraw();

    protected override void Draw(Brush brush)
    {
        Read();
        _block.Break(Wrap && !Fit ? Width : float.MaxValue);
        if (Fit && _block.LongestLine > Width)
        {
            // A line of 200 in a width of 150 is read again at 0.75, so size 15 becomes 11.25. The
            // lines have to be broken again after that.
            Read(Width / _block.LongestLine);
            _block.Break(float.MaxValue);
        }
        float across = Align switch
        {
            Anchor.Left or Anchor.TopLeft or Anchor.BottomLeft => 0,
            Anchor.Right or Anchor.TopRight or Anchor.BottomRight => 1,
            _ => 0.5f,
        };
        float down = Align switch
        {
            Anchor.TopLeft or Anchor.Top or Anchor.TopRight => 0,
            Anchor.BottomLeft or Anchor.Bottom or Anchor.BottomRight => 1,
            _ => 0.5f,
        };
        // The top edge of the text, in pixels counted up from the bottom. A block 20 high, centred
        // in a height of 40, starts 10 units below the label's top.
        float top = brush.Size.Y - (Height - _block.Height) * down * brush.Scale;
        if (Shadow.A > 0)
        {
            // The shadow is offset by at least one pixel, also at scales below 1.
            float by = Math.Max(1, brush.Scale);
            // The main shadow falls straight down; two copies at half strength to the right and
            // left soften it. Multiplying by Color.A fades them along with the text.
            _block.Draw(brush, 0, top, Width, across, Shadow with { A = Shadow.A * Color.A }, new(0, -by), flat: true);
            _block.Draw(
                brush,
                0,
                top,
                Width,
                across,
                Shadow with
                {
                    A = Shadow.A * Color.A * 0.5f,
                },
                new(by, 0),
                flat: true
            );
            _block.Draw(
                brush,
                0,
                top,
                Width,
                across,
                Shadow with
                {
                    A = Shadow.A * Color.A * 0.5f,
                },
                new(-by, 0),
                flat: true
            );
        }
        // Drawn last, so that the text lies over its shadows.
        _block.Draw(brush, 0, top, Width, across, Color, flatPictures: Flat);
    }
}
