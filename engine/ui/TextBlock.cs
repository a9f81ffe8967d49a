/*
 * Turns a string into measured letters, styled runs and lines, then paints them. Set must come
 * first and fills the letters, widths and runs; Break groups the letters into lines for one width;
 * Draw walks lines and runs together. The arrays are reused between texts and may be longer than
 * their content, so Length, Runs and Lines say how much of them is valid. Set leaves the old lines
 * in place, so Break has to follow it before lines are read or drawn. From is inclusive and To
 * exclusive, in runs as in lines.
 */
using System.Globalization;
using System.Numerics;

namespace Engine;

/// <summary>
/// Parses rich text, breaks it into lines and draws it. Lengths are in UI units from the upper left corner.
/// </summary>
internal sealed class TextBlock
{
    internal struct Run
    {
        public int From;
        public int To;
        public Color? Color;
        public Color? Mark;
        public float Size;
        public Weight Weight;
        public Sprite? Sprite;
    }

    internal struct Line
    {
        public int From;
        public int To;
        public float Width;
        public float Top;
        public float Height;
    }

    /// <summary>Pictures that texts may show, by the names in <c>&lt;sprite name="..."></c>.</summary>
    internal static Func<string, Sprite?> SpriteNamed = static name => Content.Load<Sprite>("UI/Text/" + name);

    /// <summary>
    /// Stands in the letters for a sprite. Add and Draw also check the run's Sprite, so the same
    /// character in plain text is handled as an ordinary glyph.
    /// </summary>
    private const char Picture = '\uFFFC';
    private char[] _letters = [];
    private float[] _widths = [];
    private Run[] _runs = new Run[1];
    private Line[] _lines = new Line[1];
    /// <summary>
    /// NaN equals nothing, itself included, so the first Break after Set cannot be skipped.
    /// </summary>
    private float _brokenAt = float.NaN;

    public int Length { get; private set; }
    public int Runs { get; private set; }
    public int Lines { get; private set; }
    public float LongestLine { get; private set; }
    public float Height { get; private set; }
    public ref readonly Line this[int line] => ref _lines[line];

    public float WidthOf(int letter) => _widths[letter];

    /// <summary>Parses the text. Without <c>rich</c>, tags are kept as ordinary characters.</summary>
    public void Set(string text, float size, Weight weight, float spacing, bool rich, bool capitals)
    {
        // One slot per character is enough, because a tag is longer than the single letter it may
        // add. Nothing is copied over, since the whole text is read anew; a text of 100 characters
        // allocates 158 slots.
        if (_letters.Length < text.Length)
        {
            _letters = new char[text.Length * 3 / 2 + 8];
            _widths = new float[text.Length * 3 / 2 + 8];
        }
        Length = 0;
        Runs = 0;
        _brokenAt = float.NaN;
        var run = new Run { Size = size, Weight = weight };
        for (int i = 0; i < text.Length; )
        {
            if (rich && text[i] == '<' && Tag(text, i, ref run, size, weight) is > 0 and int length)
            {
                i += length;
                continue;
            }
            Add(capitals ? char.ToUpper(text[i], CultureInfo.InvariantCulture) : text[i], spacing, ref run);
            i++;
        }
        Close(run);
    }

    private void Add(char letter, float spacing, ref Run run)
    {
        _letters[Length] = letter;
        // A picture's width follows from its height: at size 20, a sprite of 32 by 16 takes 20 *
        // 1.15 * 2 = 46. Draw uses the same formula, so change both together.
        _widths[Length] =
            letter == Picture && run.Sprite is { } sprite ? run.Size * PictureHeight * sprite.Size.X / sprite.Size.Y
            : letter == '\n' ? 0
            : run.Size * (FontMetrics.Width(letter, run.Weight) + spacing + FontMetrics.Tracking(run.Size));
        Length++;
    }

    public const float PictureHeight = 1.15f;

    private void Close(Run run)
    {
        // A run starts where the last one ended, so callers need not set From and the runs leave
        // no gaps. Empty runs are dropped, such as the one between two tags in a row.
        run.From = Runs > 0 ? _runs[Runs - 1].To : 0;
        run.To = Length;
        if (run.From == run.To)
            return;
        if (Runs == _runs.Length)
            Array.Resize(ref _runs, Runs * 2);
        _runs[Runs++] = run;
    }

    /// <summary>How many characters the tag takes; 0 when it is none of ours and stands as text.</summary>
    private int Tag(string text, int at, ref Run run, float size, Weight weight)
    {
        int end = text.IndexOf('>', at);
        if (end < 0 || end - at > 64)
            return 0;
        ReadOnlySpan<char> tag = text.AsSpan(at + 1, end - at - 1).Trim();
        // Changes go into a copy, so an unknown tag leaves run untouched and the letters before a
        // known tag are closed with their old look. There is no stack: a closing tag returns to
        // the base look, not to that of an enclosing tag.
        Run next = run;
        if (tag.StartsWith("color=") && NamedColor(tag[6..].Trim('"')) is { } color)
            next.Color = color;
        else if (tag is "/color")
            next.Color = null;
        else if (tag is "b")
            next.Weight = Weight.Bold;
        else if (tag is "/b")
            next.Weight = weight;
        else if (tag.StartsWith("size=") && TryParseSize(tag[5..], out float points))
            next.Size = points;
        else if (tag is "/size")
            next.Size = size;
        else if (tag.StartsWith("mark=") && Color.TryParse(tag[5..].Trim('"'), out Color mark))
            next.Mark = mark;
        else if (tag is "/mark")
            next.Mark = null;
        else if (tag.StartsWith("sprite name=") && SpriteNamed(tag[12..].Trim('"').ToString()) is { } sprite)
        {
            // The picture gets a run of its own with one letter. run itself is not replaced, so
            // the text after the picture goes on with the look it had before.
            Close(run);
            next.Sprite = sprite;
            Add(Picture, 0, ref next);
            Close(next);
            return end - at + 1;
        }
        else
            return 0;
        Close(run);
        run = next;
        return end - at + 1;
    }

    private static bool TryParseSize(ReadOnlySpan<char> text, out float points) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out points) && points is > 0 and < 500;

    private static Color? NamedColor(ReadOnlySpan<char> name) =>
        Color.TryParse(name, out Color color)
            ? color
            : name switch
            {
                "white" => Color.White,
                "black" => Color.Black,
                "red" => (Color)"#FF5454",
                "green" => (Color)"#7FD08A",
                "blue" => (Color)"#1BA8FF",
                "yellow" => (Color)"#FFC931",
                "orange" => (Color)"#FF8A1F",
                "teal" => (Color)"#25C2A0",
                "cyan" => (Color)"#6FE0E8",
                "magenta" or "purple" => (Color)"#C77DFF",
                "grey" or "gray" => (Color)"#A9B4B3",
                _ => (Color?)null,
            };

    /// <summary>Breaks the lines at this width.</summary>
    public void Break(float width)
    {
        if (_brokenAt == width)
            return;
        _brokenAt = width;
        Lines = 0;
        LongestLine = 0;
        Height = 0;
        int from = 0;
        // The body runs at least once, so an empty text still has one line, though with a height
        // of 0 as it has no runs.
        do
        {
            int to = from,
                space = -1;
            float sum = 0,
                atSpace = 0;
            for (; to < Length && _letters[to] != '\n'; to++)
            {
                if (_letters[to] == ' ')
                {
                    space = to;
                    atSpace = sum;
                }
                sum += _widths[to];
                // The first letter is taken even if it is too wide, or the loop would never
                // advance. A space may hang over the edge, because the break then falls on it. The
                // small tolerance absorbs rounding in the sum.
                if (sum <= width + 0.01f || to == from || _letters[to] == ' ')
                    continue;
                if (space > from)
                {
                    to = space;
                    sum = atSpace;
                }
                else
                    sum -= _widths[to];
                break;
            }
            bool endsAtSeparator = to < Length && _letters[to] is '\n' or ' ';
            // The space or newline at the break is skipped and belongs to no line.
            int next = endsAtSeparator ? to + 1 : to;
            Add(from, to, sum);
            from = next;
        } while (from < Length);
        bool endsWithNewline = from == Length && Length > 0 && _letters[Length - 1] == '\n';
        if (endsWithNewline && _lines[Lines - 1].To < Length)
            Add(Length, Length, 0);
    }

    private void Add(int from, int to, float width)
    {
        float size = 0;
        // The tallest run that touches the line sets its height. Runs that end exactly where the
        // line starts count as well, which gives the empty line after a final newline its height.
        for (int i = 0; i < Runs; i++)
            if (_runs[i].From <= Math.Max(from, to - 1) && _runs[i].To >= from)
                size = Math.Max(size, _runs[i].Size);
        if (Lines == _lines.Length)
            Array.Resize(ref _lines, Lines * 2);
        _lines[Lines++] = new()
        {
            From = from,
            To = to,
            Width = width,
            Top = Height,
            Height = size * FontMetrics.LineHeight,
        };
        Height += size * FontMetrics.LineHeight;
        LongestLine = Math.Max(LongestLine, width);
    }

    /// <summary>
    /// Draws the lines from the upper left corner (<c>x</c>, <c>top</c>); <c>across</c> aligns them, from 0 left to 1
    /// right.
    /// </summary>
    public void Draw(
        Brush brush,
        float x,
        float top,
        float width,
        float across,
        Color color,
        Vector2 shift = default,
        bool flat = false,
        bool flatPictures = false
    )
    {
        float scale = brush.Scale;
        // r is not reset per line, because letters and runs both advance in the same order.
        for (int l = 0, r = 0; l < Lines; l++)
        {
            ref readonly Line line = ref _lines[l];
            float at = x + (width - line.Width) * across,
                middle = line.Top + line.Height / 2;
            for (int i = line.From; i < line.To; at += _widths[i++])
            {
                while (r < Runs && _runs[r].To <= i)
                    r++;
                ref readonly Run run = ref _runs[r];
                Color shown =
                    flat ? color
                    : run.Color is { } own ? own with { A = own.A * color.A }
                    : color;
                // x and the line measures are in UI units, but top is in pixels with y growing
                // upwards, hence the scaling and the minus. Runs of different sizes are centred on
                // the line's middle and do not share a baseline.
                float baseline = top - (middle + run.Size * (FontMetrics.Ascent - FontMetrics.Descent) / 2) * scale;
                // A mark is filled once per stretch, before its letters, so that they are painted
                // over it. A run that spans two lines gets one bar on each.
                bool startsStretch = i == line.From || i == run.From;
                if (run.Mark is { } mark && !flat && startsStretch)
                {
                    float marked = 0;
                    for (int j = i; j < Math.Min(run.To, line.To); j++)
                        marked += _widths[j];
                    brush.Fill(
                        at * scale,
                        top - (line.Top + line.Height) * scale,
                        marked * scale,
                        line.Height * scale,
                        mark with
                        {
                            A = mark.A * color.A,
                        }
                    );
                }
                if (run.Sprite is { } sprite && _letters[i] == Picture)
                {
                    float high = run.Size * PictureHeight * scale,
                        wide = high * sprite.Size.X / sprite.Size.Y;
                    if (!flat)
                        brush.Picture(
                            sprite,
                            MathF.Round(at * scale),
                            MathF.Round(top - middle * scale - high / 2),
                            wide,
                            high,
                            flatPictures ? color : Color.White with { A = color.A },
                            flatPictures
                        );
                }
                else if (_letters[i] > ' ')
                    brush.Glyph(
                        _letters[i],
                        run.Weight,
                        run.Size * scale,
                        (at + FontMetrics.Inset(_letters[i], run.Weight) * run.Size) * scale + shift.X,
                        baseline + shift.Y,
                        shown
                    );
            }
        }
    }
}
