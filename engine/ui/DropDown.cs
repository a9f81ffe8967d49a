/*
 * Keeps a list of option texts and the index of the selected one, and builds the popup from nodes
 * each time it opens. A click and Enter both go through Press, which toggles between Open and
 * Close, while the arrow keys change Selected directly. The popup lives under the topmost element
 * instead of under this control, so _list is the handle by which Close removes it. Choosing a row
 * closes the popup and then goes through the Selected setter, which raises Changed.
 */
using System.Numerics;

namespace Engine;

/// <summary>Shows the selected one of several options and opens a list of them when pressed.</summary>
public class DropDown : Control, IPointerClick
{
    private const int MostRows = 6;
    private const float RowHeight = 36;
    private readonly List<string> _options = [];
    private readonly TextBlock _block = new();
    private Node? _list;

    public TextStyle Style
    {
        get;
        set
        {
            field = value;
            Redraw();
        }
    } = new();

    /// <summary>Called when the selection changes, also from code, but not when the options change.</summary>
    public Action<int>? Changed;

    public IReadOnlyList<string> Options => _options;

    public void Clear()
    {
        _options.Clear();
        // Resets the index through Show instead of the setter, so Changed isn't raised.
        Show(0);
    }

    public void Add(params IEnumerable<string> texts)
    {
        _options.AddRange(texts);
        Redraw();
    }

    /// <summary>
    /// The index can be 0 while there are no options, so it is checked before use.
    /// </summary>
    public string OptionText => Selected < _options.Count ? _options[Selected] : "";

    private int _selected;
    public int Selected
    {
        get => _selected;
        set
        {
            // The inner Max keeps the upper bound at 0 for an empty list; Math.Clamp throws when
            // the maximum is below the minimum.
            value = Math.Clamp(value, 0, Math.Max(0, _options.Count - 1));
            if (_selected == value)
                return;
            Show(value);
            Changed?.Invoke(value);
        }
    }

    private void Show(int selected)
    {
        _selected = selected;
        Redraw();
    }

    public void Press()
    {
        // Open relies on this check: with no options its last step would look for row -1.
        if (!CanBeUsed || _options.Count == 0)
            return;
        UiSystem.PlaySound(Sound);
        if (_list.IsAlive())
            Close();
        else
            Open();
    }

    void IPointerClick.OnPointerClick(Pointer pointer) => Press();

    internal override void OnSubmit() => Press();

    internal override bool Uses(Vector2 way) => way.Y != 0;

    internal override void OnKeys()
    {
        // Up lowers the index. At either end the setter clamps back to the same value and returns
        // without raising Changed.
        if (Keys.Repeated(Key.Up))
            Selected--;
        if (Keys.Repeated(Key.Down))
            Selected++;
    }

    /// <summary>
    /// The popup hangs under the root, so disabling this control wouldn't take it away.
    /// </summary>
    protected override void OnDisable() => Close();

    /// <summary>
    /// Over everything of the same root, so that nothing covers it and a press anywhere else closes it.
    /// </summary>
    private void Open()
    {
        // Climbs to the highest ancestor in an unbroken chain of elements.
        Node root = Node;
        while (root.Parent?.Rect is not null)
            root = root.Parent;
        _list = new Node("Options", root);
        _list.Add<Catcher>(c => c.Pressed = Close);
        Box at = Bounds;
        // Ten options give 6 * 36 + 8 = 224; the 8 is the scroll's margin of 4 above and below.
        // Further rows are reached by scrolling.
        float height = Math.Min(_options.Count, MostRows) * RowHeight + 8;
        // Y counts upwards, so Min.Y is the room under the control. A popup 224 high opens below
        // when Min.Y is over 232, otherwise above.
        bool below = at.Min.Y - height > 8;
        Panel plate = new Node("Plate", _list).Add<Panel>(p =>
        {
            p.Style = "Popup";
            p.Anchor = Anchor.BottomLeft;
            p.Pivot = new(0, below ? 1 : 0);
            p.Size = new(at.Size.X, height);
            p.AnchoredPosition = new(at.Min.X, below ? at.Min.Y - 4 : at.Max.Y + 4);
        });
        Scroll scroll = new Node("Scroll", plate.Node).Add<Scroll>(s => s.Margin = 4);
        Column column = new Node("Column", scroll.Node).Add<Column>();
        for (int i = 0; i < _options.Count; i++)
        {
            // The click handler runs after the loop and would otherwise see the final value of the
            // shared i.
            int option = i;
            new Node("Option", column.Node).Add<Button>(b =>
            {
                b.Style = "Option";
                b.Height = RowHeight;
                b.Chosen = option == Selected;
                b.Text = _options[option];
                b.Click = () =>
                {
                    // Closes first, so handlers of Changed run with the popup already gone.
                    Close();
                    Selected = option;
                };
            });
        }
        // The rows need their places before the scroll position of the selected one can be worked
        // out.
        plate.RebuildLayout();
        scroll.Position = scroll.PositionOf(column.Node.Children[Math.Min(Selected, _options.Count - 1)].Rect!);
    }

    public void Close()
    {
        // Also called when no popup is open or it was already destroyed, hence the Alive check.
        _list.Alive()?.Destroy();
        _list = null;
    }

    private sealed class Catcher : Rect, IPointerDown
    {
        public Action Pressed = delegate { };

        public Catcher() => BlocksPointer = true;

        void IPointerDown.OnPointerDown(Pointer pointer) => Pressed();
    }

    internal override float MeasureWidth() => 220;

    internal override float MeasureHeight(float width) => 40;

    protected override void Draw(Brush brush)
    {
        Styles styles = Styles.All;
        Panel.Plate(
            brush,
            Shade(styles.Paper.WithAlpha(0.1f)),
            Shade(styles.Paper.WithAlpha(0.1f)),
            FocusLine ?? Shade(styles.Paper.WithAlpha(0.15f)),
            FocusLine is null ? 1 : 2,
            8,
            false
        );
        _block.Set(OptionText, Style.Size, Style.Weight, Style.Spacing, rich: true, Style.Capitals);
        _block.Break(float.MaxValue);
        float scale = brush.Scale;
        _block.Draw(
            brush,
            12,
            brush.Size.Y - (Height - _block.Height) / 2 * scale,
            _block.LongestLine,
            0,
            Shade(Style.Color)
        );
        // The arrow's tip lies 3 units below the middle and both arms rise 6 units from it, so it
        // points down.
        Vector2 tip = new(brush.Size.X - 20 * scale, brush.Size.Y / 2 - 3 * scale),
            arm = new Vector2(6, 6) * scale;
        Color color = Shade(styles.Paper);
        brush.Stroke(tip + new Vector2(-arm.X, arm.Y), tip, 2.4f * scale, color);
        brush.Stroke(tip, tip + arm, 2.4f * scale, color);
    }
}
